const { getDefaultConfig } = require('expo/metro-config');

/**
 * Parts of the crash report SDK that the app never calls, such as recorders of web pages and watchers of AI clients.
 * The SDK imports them all, so that phones would load them at every start.
 */
const UNUSED = [
  /@sentry-internal\/(replay|replay-canvas|feedback)\//,
  /@sentry-internal\/browser-utils\/.*\/metrics\/(browserMetrics|elementTiming|inp)\.js$/,
  /@sentry\/browser\/.*\/(feedback(Async|Sync)|browserTracingIntegration|profiling\/integration)\.js$/,
  /@sentry\/core\/.*\/tracing\/(openai|anthropic-ai|google-genai|langchain|langgraph|vercel-ai)\//,
  /@sentry\/core\/.*\/integrations\/(mcp-server|supabase)\b/,
  /@sentry\/react\/.*\/(react|tanstack)router/,
];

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
    ...(platform === 'web' ? [] : FOR_BROWSERS),
    ...(context.dev ? [] : FOR_DEVELOPERS),
  ];
  const found = context.resolveRequest(context, name, platform);
  const isUnused = found.type === 'sourceFile' && unused.some((path) => path.test(found.filePath));
  return isUnused ? { type: 'empty' } : found;
};

module.exports = config;
