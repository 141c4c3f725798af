const { withAppBuildGradle } = require('expo/config-plugins');

// The build reads the key and its passwords from the environment, so that no password stands in a file.
const SIGNING = `
if (System.getenv('ORVANE_KEYSTORE')) {
    android.signingConfigs.create('own') {
        storeFile file(System.getenv('ORVANE_KEYSTORE'))
        storePassword System.getenv('ORVANE_KEYSTORE_PASSWORD')
        keyAlias System.getenv('ORVANE_KEY_ALIAS') ?: 'orvane'
        keyPassword System.getenv('ORVANE_KEY_PASSWORD') ?: System.getenv('ORVANE_KEYSTORE_PASSWORD')
    }
    android.buildTypes.release.signingConfig = android.signingConfigs.own
}
`;

/**
 * Signs releases with the key that the environment names. Without one they are signed with the debug key, which everybody has.
 */
module.exports = (config) =>
  withAppBuildGradle(config, (result) => {
    result.modResults.contents += SIGNING;
    return result;
  });
