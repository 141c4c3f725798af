// Node can run this code once its types are removed. That takes far less time than a translation by Babel.
const { transformSync } = require('esbuild');

const OPTIONS = { loader: 'ts', format: 'cjs', sourcemap: 'inline', supported: { 'dynamic-import': false } };

module.exports = { process: (source, sourcefile) => transformSync(source, { ...OPTIONS, sourcefile }) };
