const resolve = require('@react-native/jest-preset/jest/resolver');

const { isUnused } = require('../scripts/lib/unused-parts');

const NOTHING = require.resolve('./unused-part');

/** Leaves out what the client is built without: a test file would load it for a second or two. */
module.exports = (name, options) => (isUnused(`${options.basedir}/`, name) ? NOTHING : resolve(name, options));
