/**
 * Turns the generator functions in `src/state` into plain ones, which halves their size: Hermes makes some 600 bytes of
 * each `yield*`. The plugins after the first rewrite newer syntax that it can't handle.
 */
const TASKS_AS_FUNCTIONS = [
  'regenerator',
  'destructuring',
  'for-of',
  'nullish-coalescing-operator',
  'optional-catch-binding',
  'optional-chaining',
].map((name) => `@babel/plugin-transform-${name}`);

/** Screens and windows are evaluated when somebody first opens them, although the routes import them plainly. */
const SCREENS_WHEN_OPENED = [
  '@babel/plugin-transform-modules-commonjs',
  { lazy: (path) => /^#\/containers\/|^\.\/PrivateStackScreens$/.test(path) },
];

/**
 * The packages for what a phone can do, and for dates, are evaluated at their first use, although `src/platform` and
 * `src/utils` import them plainly.
 */
const PACKAGES_WHEN_USED = [
  '@babel/plugin-transform-modules-commonjs',
  { lazy: (path) => /^(expo-|dayjs)/.test(path) },
];

module.exports = (api) => {
  api.cache.forever();
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      { test: (path) => /\/src\/state\//.test(path), plugins: TASKS_AS_FUNCTIONS },
      {
        test: (path) => /\/src\/navigation\/(?!.*\.test\.)/.test(path),
        plugins: [SCREENS_WHEN_OPENED],
      },
      {
        test: (path) => /\/src\/(platform|utils\/format)\/(?!.*\.test\.)/.test(path),
        plugins: [PACKAGES_WHEN_USED],
      },
    ],
  };
};
