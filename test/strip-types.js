// Code that plain Node can run needs only its types taken out, which this does in a small part of the time that Babel takes.
const { transformSync } = require('esbuild');

const OPTIONS = { loader: 'ts', format: 'cjs', sourcemap: 'inline', supported: { 'dynamic-import': false } };

module.exports = { process: (source, sourcefile) => transformSync(source, { ...OPTIONS, sourcefile }) };
