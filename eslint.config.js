const { defineConfig, globalIgnores } = require('eslint/config');
const expo = require('eslint-config-expo/flat');
const { readdirSync } = require('node:fs');

const message = {
  index: 'Import the declaring file: an index loads everything behind it.',
  platform: 'Only src/device asks which platform it is on.',
  press: 'Take the one of src/device/views: it knows the second tap of a double tap.',
  image: 'Take the one of expo-image: what the system keeps of other pictures outlasts a sign-out.',
  plain: 'The shared packages load in plain Node: no React, React Native or Expo here.',
  olderName: 'A phone ignores this here. It knows accessibilityLiveRegion, and accessibilityLabel.',
  missing: 'The engine of a phone lacks it.',
  collapsed: 'A phone leaves out a view that draws nothing, and reads out no change in it: add collapsable={false}.',
};

// The rooms of src, as ARCHITECTURE.md has them: what stands on nothing, and what that is used by, up to the routes.
const foundations = { core: [], api: ['core'], device: ['core'], locales: [], 'chat-core': ['api', 'core'] };
const shell = [...Object.keys(foundations), 'shell'];
const agent = ['content', 'connectors', 'composer', 'chat', 'new-chat'];
const screens = [...agent, 'web-shell', 'app-builder', 'onboarding', 'home', 'notifications', 'workspace', 'sign-in'];
const floors = [...shell, 'ui', 'data', ...screens, 'root', 'routes'];
const allowed = {
  ...Object.fromEntries(floors.map((room, index) => [room, floors.slice(0, index)])),
  ...foundations,
  shell: ['api', 'core', 'device', 'locales'],
  // The design system knows nothing of Orvane: only the texts and the preferences.
  ui: ['core', 'device', 'shell'],
  // What the client knows has no look.
  data: shell,
  routes: ['root', ...screens],
};

const zones = [
  ...readdirSync('src').map((room) => {
    if (!allowed[room]) throw new Error(`src/${room} has no place in eslint.config.js and ARCHITECTURE.md yet.`);
    return {
      target: `./src/${room}`,
      from: './src',
      except: [room, ...allowed[room]].map((name) => `./${name}`),
      message: `src/${room} may import only ${['itself', ...allowed[room]].join(', ')}.`,
    };
  }),
  {
    target: './src',
    from: ['./demo-server', './e2e', './phone', './scripts'],
    message: 'The client does not know its tools.',
  },
  {
    target: './demo-server',
    from: './src',
    except: ['./api', './core'],
    message: 'The demo server knows the contracts only.',
  },
];

const packageIndexes = {
  regex: '^@/(core|api)(/(index|root))?$',
  message: message.index,
};

module.exports = defineConfig([
  globalIgnores(['dist', 'android', '.expo', '**/generated']),
  expo,
  {
    settings: { 'import/resolver': { typescript: { project: './tsconfig.json' } } },
    rules: {
      'import/no-named-as-default-member': 'off',
      'import/order': [
        'error',
        {
          groups: [['builtin', 'external'], 'internal', ['parent', 'sibling', 'index']],
          pathGroups: [{ pattern: '@/**', group: 'internal' }],
          'newlines-between': 'always',
          alphabetize: { order: 'asc', caseInsensitive: true },
        },
      ],
      'import/no-restricted-paths': ['error', { basePath: __dirname, zones }],
      'no-restricted-imports': [
        'error',
        {
          paths: [
            { name: 'react-native', importNames: ['Platform', 'Alert'], message: message.platform },
            { name: 'react-native', importNames: ['Image'], message: message.image },
            { name: 'react-native', importNames: ['Pressable'], message: message.press },
          ],
          patterns: [packageIndexes],
        },
      ],
      'no-restricted-syntax': [
        'error',
        // The `lib` of tsconfig.json has these.
        { selector: '[property.name="toSorted"]', message: message.missing },
        {
          selector:
            '[object.name="Intl"][property.name=/^(DisplayNames|ListFormat|Locale|RelativeTimeFormat|Segmenter)$/]',
          message: message.missing,
        },
        { selector: '[name.name="Text"] > JSXAttribute[name.name="aria-live"]', message: message.olderName },
        {
          selector: '[name.name=/^(ActivityIndicator|Image|Switch)$/] > JSXAttribute[name.name="aria-label"]',
          message: message.olderName,
        },
        {
          selector:
            '[name.name="View"]:has([name.name="aria-live"]):not(:has([name.name=/^(accessible|collapsable)$/]))',
          message: message.collapsed,
        },
      ],
    },
  },
  {
    files: ['{demo-server,e2e,scripts,gallery}/**'],
    rules: { 'expo/no-env-var-destructuring': 'off' },
  },
  { files: ['*.config.js'], languageOptions: { globals: { __dirname: 'readonly' } } },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      '@typescript-eslint/no-require-imports': 'off',
      // The compiler sees to these.
      '@typescript-eslint/no-redeclare': 'off',
      'import/export': 'off',
      'import/namespace': 'off',
      'import/no-unresolved': 'off',
    },
  },
  {
    files: ['src/{core,api,chat-core}/**/*.ts'],
    ignores: ['src/chat-core/**/use-*.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            packageIndexes,
            { group: ['react', 'react-native*', 'expo', 'expo-*', '@react-native*'], message: message.plain },
          ],
        },
      ],
    },
  },
  {
    // A build may leave out what is imported for its effect alone, and no test would notice: call a function of it instead.
    files: ['src/**'],
    ignores: ['**/*.test.*'],
    rules: { 'import/no-unassigned-import': ['error', { allow: ['@formatjs/**'] }] },
  },
  { files: ['src/device/**'], rules: { 'no-restricted-imports': ['error', { patterns: [packageIndexes] }] } },
]);
