const withRules = require('./with-rules');

/** The system asks for each of them on its own: the app's folder does not stand for those in it. */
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
 * Keeps the session and what the user wrote on the device. Since Android 12 an app that allows no backup may still be
 * copied when its user moves to another phone; before, that was enough.
 */
module.exports = (config) => withRules(config, 'dataExtractionRules', 'data_extraction_rules', RULES);
