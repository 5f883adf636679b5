export type Os = 'ios' | 'android';

/** The system that the browser stands in for: iOS, unless the page's address has "?os=android". */
export const REAL_OS: Os =
  new URLSearchParams(window.location.search).get('os') === 'android' ? 'android' : 'ios';
