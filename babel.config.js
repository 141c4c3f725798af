// A browser runs animations where they are written: the copies of their code for the display thread are dead weight.
const browserWorklets = () => ({ plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] });

module.exports = (api) => {
  const isBrowser = api.caller((caller) => caller?.platform === 'web');
  return {
    // Tests load modules in plain Node, where nothing else provides for them.
    env: { test: { plugins: ['@babel/plugin-transform-dynamic-import'] } },
    // Presets run from last to first, and worklets have to come last.
    presets: [
      ...(isBrowser ? [browserWorklets] : []),
      ['babel-preset-expo', { web: { worklets: false, reanimated: false } }],
    ],
  };
};
