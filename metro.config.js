const { template, types } = require('@babel/core');
const {
  environmentVariableSerializerPlugin,
  serverPreludeSerializerPlugin,
} = require('@expo/metro-config/build/serializer/environmentVariableSerializerPlugin');
const {
  reconcileTransformSerializerPlugin,
} = require('@expo/metro-config/build/serializer/reconcileTransformSerializerPlugin');
const { treeShakeSerializer } = require('@expo/metro-config/build/serializer/treeShakeSerializerPlugin');
const { withSerializerPlugins } = require('@expo/metro-config/build/serializer/withExpoSerializers');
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

/** Modules that do something on loading are kept by now. They can wait for their first use like all others. */
const forgetSideEffects = (...bundle) => {
  const [, , graph] = bundle;
  for (const module of graph.dependencies.values()) module.sideEffects = false;
  return bundle;
};

/** What a module only passes on from another is looked up there when it is used, so that the other can wait. */
const passOnWhenUsed = ({ program }) => {
  let count = 0;
  program.body = program.body.flatMap((statement) => {
    const { specifiers, source, loc } = statement;
    if (statement.type !== 'ExportNamedDeclaration' || !source) return statement;
    const passedOn = specifiers.flatMap(({ type, local, exported }) => {
      const name = `_passedOn${count++}`;
      const id = types.identifier(name);
      const all = type === 'ExportNamespaceSpecifier';
      const specifier = all ? types.importNamespaceSpecifier(id) : types.importSpecifier(id, local);
      return [
        { ...types.importDeclaration([specifier], source), loc },
        template.statement
          .ast`Object.defineProperty(exports, '${exported.name}', { enumerable: true, get: () => ${name} });`,
      ];
    });
    return [...passedOn, template.statement.ast`Object.defineProperty(exports, '__esModule', { value: true });`];
  });
};

/**
 * Exports that may still change make a browser load every module that another takes the default of. Ours and those of the
 * libraries stay what they are, and so a module loads when its default is first used.
 */
const loadWhenUsed = (...bundle) => {
  const [, , { dependencies, transformOptions }] = bundle;
  if (transformOptions.platform !== 'web') return bundle;
  transformOptions.customTransformOptions.liveBindings = 'false';
  for (const { output } of dependencies.values()) {
    for (const { data } of output) if (data.ast) passOnWhenUsed(data.ast);
  }
  return bundle;
};

// Expo's own steps, with two more before the last.
config.serializer.customSerializer = null;
module.exports = withSerializerPlugins(config, [
  serverPreludeSerializerPlugin,
  environmentVariableSerializerPlugin,
  treeShakeSerializer,
  forgetSideEffects,
  loadWhenUsed,
  reconcileTransformSerializerPlugin,
]);
