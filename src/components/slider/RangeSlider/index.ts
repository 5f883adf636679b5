export * from './parts';
export * from './rangeConfigs';
export * from './RangeSlider';
