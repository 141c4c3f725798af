const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');
const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const RULES = `<?xml version="1.0" encoding="utf-8"?>
<network-security-config>
  <!-- A server on the user's own network may have no certificate. -->
  <base-config cleartextTrafficPermitted="true">
    <trust-anchors>
      <certificates src="system" />
      <certificates src="user" />
    </trust-anchors>
  </base-config>
</network-security-config>
`;

/**
 * Has the app trust the authorities that the phone's user trusts, such as a company's own. Without rules it knows only
 * those that came with the system.
 */
module.exports = (config) => {
  const withRules = withDangerousMod(config, [
    'android',
    (result) => {
      const folder = join(result.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, 'network_security_config.xml'), RULES);
      return result;
    },
  ]);
  return withAndroidManifest(withRules, (result) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(result.modResults);
    application.$['android:networkSecurityConfig'] = '@xml/network_security_config';
    return result;
  });
};
