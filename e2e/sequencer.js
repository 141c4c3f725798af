const { default: Sequencer } = require('@jest/test-sequencer');

const opensAll = ({ path }) => path.includes('/every-screen/');

/** Begins with the files that take longest. Where jest has no notes of an earlier run it goes by size, and these are short. */
module.exports = class extends Sequencer {
  sort(tests) {
    return super.sort(tests).sort((one, other) => Number(opensAll(other)) - Number(opensAll(one)));
  }
};
