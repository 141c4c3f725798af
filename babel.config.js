// A browser runs animations where they are written: the copies of their code for the display thread are dead weight.
const browserWorklets = () => ({ plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] });

/** Whoever wants one part of a library that lists them in an object would have to wait for all. */
const listWhenUsed = (program, template) =>
  program.traverse({
    ObjectProperty(property) {
      const { key, value } = property.node;
      const part = property.scope.getBinding(value.name)?.path;
      if (!part?.isImportDefaultSpecifier()) return;
      const list = template.expression
        .ast`{ get ${key.name}() { return require('${part.parent.source.value}').default; } }`;
      property.replaceWith(list.properties[0]);
      part.parentPath.remove();
    },
  });

/** Routes are compared by the rules of the user's language, which take long to load and make no difference. */
const compareAsTheyAre = (program) =>
  program.traverse({
    BinaryExpression({ node }) {
      if (node.left.callee?.property?.name !== 'localeCompare') return;
      [node.left, node.right] = [node.left.callee.object, node.left.arguments[0]];
    },
  });

/** An animation may end after its element has gone, which must not throw. */
const removeIfThere = (program, template) =>
  program.traverse({
    CallExpression(call) {
      if (call.node.callee.property?.name !== 'removeChild') return;
      call.replaceWith(template.expression.ast`${call.node.arguments[0]}.remove()`);
    },
  });

/** The router draws the first screen in slices, and lets the browser do other things between them. */
const drawAtOnce = (program) =>
  program.traverse({
    CallExpression({ node }) {
      if (node.callee.property?.name === 'startTransition') node.callee = node.arguments.pop();
    },
  });

/** The router begins with a window of no size in a browser, and would draw every screen again when it is measured. */
const measureFirst = (program, template) =>
  program.traverse({
    ObjectProperty({ node }) {
      if (node.key.name !== 'frame') return;
      node.value = template.expression.ast`{ ...require('react-native').Dimensions.get('window'), x: 0, y: 0 }`;
    },
  });

/** The router would remember the first page of a visit by its address alone, and build it anew for whoever comes back. */
const rememberFirstPage = (program, template) =>
  program.traverse({
    VariableDeclarator(declarator) {
      const { id, init } = declarator.node;
      const isFirst =
        id.name === 'state' && init?.object?.name === 'store' && declarator.findParent((p) => p.isIfStatement());
      if (isFirst) declarator.node.init = template.expression.ast`rootState?.routes[0].state ? rootState : store.state`;
    },
  });

/** No drawing here is animated by its style, and a table of all that could be takes time. */
const forgetDrawings = (program) => {
  for (const { declaration } of program.node.body) if (declaration) declaration.body.body = [];
};

/** Not every style that a component has is drawn at once. Each becomes a rule of the page when it is. */
const addStyleWhenDrawn = (program, template) => {
  program.traverse({
    CallExpression(call) {
      const { name, object, property } = call.node.callee;
      if (name === 'compileAndInsertAtomic') call.replaceWith(template.expression.ast`null`);
      if (object?.name === 'staticStyleMap' && property.name === 'get') {
        call.replaceWith(template.expression.ast`addedStyle(style)`);
      }
    },
  });
  program.pushContainer(
    'body',
    template.statement.ast`function addedStyle(style) {
      if (staticStyleMap.get(style) === null) staticStyleMap.set(style, compileAndInsertAtomic(style));
      return staticStyleMap.get(style);
    }`,
  );
};

/** Every module that takes all of React would get a copy of its own, unless React says that it has a default export. */
const exportAsModule = (program, template) =>
  program.node.body.push(
    template.statement.ast`Object.defineProperties(module.exports, {
      __esModule: { value: true },
      default: { value: module.exports },
    });`,
  );

/** What has to be otherwise in the files of libraries, for most of them to start sooner. */
const CHANGED = [
  [/\/react\/index\.js$/, exportAsModule],
  [
    /\/(react-native-web\/.+\/Animated\/Animated|react-native-gesture-handler\/lib\/module\/web\/Gestures)\.js$/,
    listWhenUsed,
  ],
  [/\/react-native-web\/dist\/exports\/StyleSheet\/index\.js$/, addStyleWhenDrawn],
  [/\/expo-router\/build\/fork\/getStateFromPath\.js$/, compareAsTheyAre],
  [/\/expo-router\/build\/fork\/useLinking\.js$/, rememberFirstPage],
  [/\/expo-router\/build\/renderRootComponent\.js$/, drawAtOnce],
  [/\/expo-router\/build\/ExpoRoot\.js$/, measureFirst],
  [/\/react-native-reanimated\/lib\/module\/css\/svg\/init\.web\.js$/, forgetDrawings],
  [/\/react-native-reanimated\/lib\/module\/layoutReanimation\/web\/domUtils\.js$/, removeIfThere],
];

const changeLibraries = ({ template }) => ({
  visitor: {
    Program(program, { filename }) {
      for (const [file, change] of CHANGED) if (file.test(filename)) change(program, template);
    },
  },
});

module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  return {
    plugins: [changeLibraries],
    // Tests load modules in plain Node, where nothing else provides for them.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
    // Presets run from last to first, and worklets have to come last.
    presets: [
      ...(isBrowser ? [browserWorklets] : []),
      ['babel-preset-expo', { web: { worklets: false, reanimated: false } }],
    ],
  };
};
