const { default: Sequencer } = require('@jest/test-sequencer');

const opensAll = ({ path }) => path.includes('/every-screen/');

/**
 * Runs the slowest files first. Without the times of an earlier run, jest goes by the size of the files, and these are short.
 */
module.exports = class extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((one, other) => Number(opensAll(other)) - Number(opensAll(one)));
  }
};
