export type { IconComponent, IconProps } from './drawing';

export * from './actions';
export * from './arrows';
export * from './contacts';
export * from './fields';
export * from './keypad';
export * from './payments';
export * from './qualification';
export * from './reactions';
export * from './tariffs';
