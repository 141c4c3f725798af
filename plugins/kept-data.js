const withRules = require('./with-rules');

/** Each kind of storage has to be excluded on its own: `root`, the folder of the app, does not include the folders in it. */
const PLACES = ['root', 'file', 'database', 'sharedpref', 'external'];

const nothing = PLACES.map((place) => `<exclude domain="${place}" path="." />`).join('\n    ');

const RULES = `<data-extraction-rules>
  <cloud-backup>
    ${nothing}
  </cloud-backup>
  <device-transfer>
    ${nothing}
  </device-transfer>
</data-extraction-rules>
`;

/**
 * Keeps the session and the user's texts on this device. Since Android 12, an app that allows no backup may still be copied
 * when its user moves to another phone, unless these rules forbid that.
 */
module.exports = (config) => withRules(config, 'dataExtractionRules', 'data_extraction_rules', RULES);
