// A browser runs animations where they are written: the copies of their code for the display thread are dead weight.
const browserWorklets = () => ({ plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] });

const LARGE_INDEXES = /\/node_modules\/(react-native-web\/dist|react-native-screens\/lib\/module)\/index\.js$/;

/** Whoever wants one part of these libraries would have to wait for all: here each is evaluated when it is first used. */
const lazyExports = ({ template }) => ({
  visitor: {
    Program({ node }, { filename }) {
      if (!LARGE_INDEXES.test(filename)) return;
      node.body = node.body.flatMap((statement) =>
        statement.type === 'ExportNamedDeclaration'
          ? statement.specifiers.map(
              ({ local, exported }) => template.statement.ast`
                Object.defineProperty(exports, '${exported.name}', {
                  enumerable: true,
                  get: () => require('${statement.source.value}').${local},
                });`,
            )
          : statement,
      );
      node.body.unshift(template.statement.ast`Object.defineProperty(exports, '__esModule', { value: true });`);
    },
  },
});

module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  return {
    plugins: [lazyExports],
    // Presets run from last to first, and worklets have to come last.
    presets: [
      ...(isBrowser ? [browserWorklets] : []),
      ['babel-preset-expo', { web: { worklets: false, reanimated: false } }],
    ],
  };
};
