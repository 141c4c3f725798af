const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

/** Writes rules for the system into the file `name`, which the app's manifest then gives as its `attribute`. */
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
