const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

/** The schema library brings its messages in fifty languages, and the client shows none of them. */
const isSchemaMessages = (from, name) => from.includes('/node_modules/zod/') && name.endsWith('/locales/index.js');

config.resolver.resolveRequest = (context, name, platform) =>
  isSchemaMessages(context.originModulePath, name)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

// A module is evaluated when it is first used, not when the client starts.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

module.exports = config;
