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

/**
 * Bundles evaluate each module at its first use, as `metro.config.js` says. Tests do so with screens, because all of them
 * would take long, and with packages for what a phone can do, because some fail anywhere else.
 */
const WHEN_USED = [
  '@babel/plugin-transform-modules-commonjs',
  { lazy: (path) => /^(#\/containers\/|\.\/PrivateStackScreens$|expo-)/.test(path) },
];

/**
 * The carousel comes with an error for each of its functions, made when that is evaluated. In browsers an error keeps all
 * that was being drawn at that time, such as an investor's alerts, long after they have signed out.
 */
const WITHOUT_ERRORS = () => ({
  visitor: {
    AssignmentExpression(path) {
      if (path.node.left.property?.name === '__stackDetails') {
        path.remove();
      }
    },
  },
});

module.exports = (api) => {
  api.cache.forever();
  return {
    presets: ['babel-preset-expo'],
    overrides: [
      { test: (path) => /\/src\/state\//.test(path), plugins: TASKS_AS_FUNCTIONS },
      {
        test: (path) => /\/src\/(navigation|platform)\/(?!.*\.test\.)/.test(path),
        plugins: [WHEN_USED],
      },
      {
        test: (path) => /\/react-native-reanimated-carousel\//.test(path),
        plugins: [WITHOUT_ERRORS],
      },
    ],
  };
};
