export type Os = 'ios' | 'android';

/** In the browser the page's address says which phone to be: "?os=android". */
export const REAL_OS: Os =
  new URLSearchParams(window.location.search).get('os') === 'android' ? 'android' : 'ios';
