const { defineConfig, globalIgnores } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

const message = {
  index: 'Import the declaring file: an index loads everything behind it.',
  platform: 'Only src/device asks which platform it is on.',
  plain: 'The shared packages load in plain Node: no React, React Native or Expo here.',
};

// What a folder of src may import of the others. A folder that is not listed may import any but the routes.
const allowed = {
  core: [],
  api: ['core'],
  'chat-core': ['api', 'core'],
  device: ['core'],
  locales: [],
};

const zones = [
  ...Object.entries(allowed).map(([folder, others]) => ({
    target: `./src/${folder}`,
    from: './src',
    except: [folder, ...others].map((name) => `./${name}`),
    message: `src/${folder} may import only ${['itself', ...others].join(', ')}.`,
  })),
  {
    target: './src/!(routes)/**',
    from: './src/routes',
    message: 'Screens live in their own folders; a route only exports one.',
  },
  { target: './src', from: ['./demo-server', './e2e', './scripts'], message: 'The client does not know its tools.' },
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
      // The compiler sees to it.
      'import/namespace': 'off',
      // The browser's build passes on what an export is when its module has loaded.
      'import/no-mutable-exports': 'error',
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
          paths: [{ name: 'react-native', importNames: ['Platform', 'Alert'], message: message.platform }],
          patterns: [packageIndexes],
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
  { files: ['src/device/**'], rules: { 'no-restricted-imports': ['error', { patterns: [packageIndexes] }] } },
]);
