const { getDefaultConfig } = require('expo/metro-config');

/**
 * The crash reports' SDK names all it can do, and so a phone would read it at every start: recorders of web pages and
 * their speed, watchers of AI clients and servers, routers of websites. Nothing here calls any of it.
 */
const UNUSED = [
  /@sentry-internal\/(replay|replay-canvas|feedback)\//,
  /@sentry-internal\/browser-utils\/.*\/metrics\/(browserMetrics|elementTiming|inp)\.js$/,
  /@sentry\/browser\/.*\/(feedback(Async|Sync)|browserTracingIntegration|profiling\/integration)\.js$/,
  /@sentry\/core\/.*\/tracing\/(openai|anthropic-ai|google-genai|langchain|langgraph|vercel-ai)\//,
  /@sentry\/core\/.*\/integrations\/(mcp-server|supabase)\b/,
  /@sentry\/react\/.*\/(react|tanstack)router/,
];

/** The components' page for developers, and how animations are done without a phone. */
const FOR_BROWSERS = [
  /\/src\/(containers\/Showcase|state\/showcase)\//,
  /react-native-reanimated\/.*\/layoutReanimation\/web\//,
];

/** Compares the versions of two packages, by a third one. */
const FOR_DEVELOPERS = [/react-native-reanimated\/.*\/workletsVersion\./];

const config = getDefaultConfig(__dirname);

/** What a build never runs becomes an empty module there, wherever it's imported. */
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
