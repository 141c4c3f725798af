const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

/** Writes the rules into the XML file `name`, and names this file in the `attribute` of the application in the manifest. */
module.exports = function withRules(config, attribute, name, rules) {
  const withFile = withDangerousMod(config, [
    'android',
    (result) => {
      const folder = join(result.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, `${name}.xml`), `<?xml version="1.0" encoding="utf-8"?>\n${rules}`);
      return result;
    },
  ]);
  return withAndroidManifest(withFile, (result) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults);
    application.$[`android:${attribute}`] = `@xml/${name}`;
    return result;
  });
};
