// A browser runs animations where they are written: the copies of their code for the display thread are dead weight.
const browserWorklets = () => ({ plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] });

/** Whoever wants one part of a large library would have to wait for all: here each is evaluated when it is first used. */
const exportWhenUsed = (program, template) => {
  const exportOf = (source, { local, exported }) => template.statement.ast`
    Object.defineProperty(exports, '${exported.name}', {
      enumerable: true,
      get: () => require('${source.value}').${local},
    });`;
  program.node.body = [
    template.statement.ast`Object.defineProperty(exports, '__esModule', { value: true });`,
    ...program.node.body.flatMap((statement) =>
      statement.type === 'ExportNamedDeclaration'
        ? statement.specifiers.map((specifier) => exportOf(statement.source, specifier))
        : statement,
    ),
  ];
};

/** Routes are compared by the rules of the user's language, which take long to load and make no difference. */
const compareAsTheyAre = (program) =>
  program.traverse({
    BinaryExpression({ node }) {
      if (node.left.callee?.property?.name !== 'localeCompare') return;
      [node.left, node.right] = [node.left.callee.object, node.left.arguments[0]];
    },
  });

/** What holds up the start in the files of libraries. */
const QUICKER = [
  [/\/(react-native-web\/dist|react-native-screens\/lib\/module)\/index\.js$/, exportWhenUsed],
  [/\/expo-router\/build\/fork\/getStateFromPath\.js$/, compareAsTheyAre],
];

const quickerStart = ({ template }) => ({
  visitor: {
    Program(program, { filename }) {
      for (const [file, change] of QUICKER) if (file.test(filename)) change(program, template);
    },
  },
});

module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  return {
    plugins: [quickerStart],
    // Presets run from last to first, and worklets have to come last.
    presets: [
      ...(isBrowser ? [browserWorklets] : []),
      ['babel-preset-expo', { web: { worklets: false, reanimated: false } }],
    ],
  };
};
