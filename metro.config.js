// Lets this file require the TypeScript source below.
require('tsx/cjs');
const { readdirSync } = require('node:fs');
const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const { writeChartPage } = require('./scripts/chartPage');

/**
 * Parts of the crash report SDK that the app never calls, such as recorders of the screen, a form for feedback and
 * watchers of AI clients. The SDK imports them all, so that phones would load them at every start.
 */
const UNUSED = [
  /@sentry-internal\/(replay|replay-canvas|feedback)\//,
  /@sentry-internal\/browser-utils\/.*\/metrics\/(browserMetrics|elementTiming|inp)\.js$/,
  /@sentry-internal\/browser-utils\/.*\/metrics\/web-vitals\/(get|on)\w+\.js$/,
  /@sentry\/browser\/.*\/(feedback(Async|Sync)|browserTracingIntegration|lazyLoadIntegration|offline|sdk)\.js$/,
  /@sentry\/browser\/.*\/(featureFlags|profiling)\//,
  /@sentry\/browser\/.*\/(contextlines|graphqlClient|httpclient|reportingobserver|spotlight|webWorker)\.js$/,
  /@sentry\/core\/.*\/tracing\/(openai|anthropic-ai|google-genai|langchain|langgraph|vercel-ai)\//,
  /@sentry\/core\/.*\/integrations\/(mcp-server|supabase|featureFlags|consola|requestdata|third-party|zod)/,
  /@sentry\/core\/.*\/(getIpAddress|multiplexed|node-stack-trace|offline|server-runtime-client|trpc)\.js$/,
  /@sentry\/react\/.*\/((react|tanstack)router|errorboundary|redux)/,
  /@sentry\/react-native\/.*\/(feedback|profiling|replay)\//,
  /@sentry\/react-native\/.*\/(gesturetracing|logEnricherIntegration|reactnativenavigation|screenshot|viewhierarchy)\.js$/,
];

/** The crash report SDK wraps the whole app in this component of its feedback form, so that it can't be left out. */
const FEEDBACK_PROVIDER = /@sentry\/react-native\/.*\/FeedbackWidgetProvider\.js$/;

/** The ready-made animations of views that come, go and move. The app has its own, and phones would load these, too. */
const UNUSED_ANIMATIONS =
  /react-native-reanimated\/.*\/layoutReanimation\/default(Animations|Transitions)\/index\./;

/** Code that runs in browsers only: the showcase of components, and animations without native code. */
const FOR_BROWSERS = [
  /\/src\/(containers\/app\/Showcase|state\/showcase)\//,
  /react-native-reanimated\/.*\/layoutReanimation\/web\//,
];

/** Code that warns developers if the versions of two packages don't fit together. */
const FOR_DEVELOPERS = [/react-native-reanimated\/.*\/workletsVersion\./];

const config = getDefaultConfig(__dirname);

/** Replaces the code that a build never runs by an empty module. */
config.resolver.resolveRequest = (context, name, platform) => {
  const unused = [
    ...UNUSED,
    UNUSED_ANIMATIONS,
    ...(platform === 'web' ? [] : FOR_BROWSERS),
    ...(context.dev ? [] : FOR_DEVELOPERS),
  ];
  const found = context.resolveRequest(context, name, platform);
  if (found.type !== 'sourceFile') {
    return found;
  }
  if (FEEDBACK_PROVIDER.test(found.filePath)) {
    return { ...found, filePath: join(__dirname, 'src/platform/noFeedbackForm.ts') };
  }
  return unused.some((path) => path.test(found.filePath)) ? { type: 'empty' } : found;
};

/**
 * Starts a browser's bundle from a small function of its own. Whenever something asks for the stack, Chromium looks up
 * the lines of all calls that are running. If one of them stood in the bundle's own code, the whole bundle would be
 * parsed a second time for it. Phones know no `document`, and keep the plain call.
 */
config.serializer.getRunModuleStatement = (id) =>
  `typeof document === 'undefined' ? __r(${id}) : queueMicrotask(() => __r(${id}));`;

/** Screens, and what they are made of. */
const PARTS_OF_SCREENS = ['src/containers', 'src/components', 'bench/entries'].flatMap((folder) =>
  readdirSync(join(__dirname, folder), { recursive: true }).map((name) =>
    join(__dirname, folder, name),
  ),
);

/**
 * Evaluates a module when its first export is used, although others import it plainly. So the start takes no time for what
 * it doesn't need. A screen evaluates all that it is made of when it opens, and then answers each press at once.
 */
config.transformer.getTransformOptions = async () => ({
  transform: {
    experimentalImportSupport: false,
    inlineRequires: {
      blockList: Object.fromEntries(PARTS_OF_SCREENS.map((path) => [path, true])),
    },
  },
});

module.exports = writeChartPage().then(() => config);
