export const PREFIX = 'tq_profile';
