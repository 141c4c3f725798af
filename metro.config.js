const { getDefaultConfig } = require('expo/metro-config');
const { join } = require('node:path');

const config = getDefaultConfig(__dirname);

/** What libraries bring along for things that the client does not do, each with the library that asks for it. */
const UNUSED = [
  // Messages in fifty languages.
  ['zod', /\/locales\/index\.js$/],
  // Schemas of the last generation.
  ['@ai-sdk/provider-utils', /^zod\/v3$/],
  // Talking to a model without our server, and measuring that.
  ['ai', /^(@ai-sdk\/gateway|@opentelemetry\/api)$/],
  // Recording the screen.
  ['@sentry/browser', /^@sentry-internal\/replay/],
  // A font of icons for the system's own tabs.
  ['expo-router', /^expo-symbols$/],
];

const isUnused = (from, name) =>
  UNUSED.some(([library, part]) => from.includes(`/node_modules/${library}/`) && part.test(name));

const BROWSER_SHAPES = join(__dirname, 'src/device/views/svg.web.tsx');

config.resolver.resolveRequest = (context, name, platform) => {
  const from = context.originModulePath;
  if (isUnused(from, name)) return { type: 'empty' };
  if (platform === 'web' && name === 'react-native-svg' && from !== BROWSER_SHAPES) {
    return { type: 'sourceFile', filePath: BROWSER_SHAPES };
  }
  // Both names stand for the same schemas, and would load them twice.
  return context.resolveRequest(context, name === 'zod/v4' ? 'zod' : name, platform);
};

// A module is evaluated when it is first used, not when the client starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
