const { withAndroidManifest } = require('expo/config-plugins');

const OPTIONAL = ['camera', 'camera.autofocus', 'microphone'];

/**
 * Offers the app to devices without these, too, such as a Chromebook. A permission to use them counts as a need for them
 * otherwise, and the store hides the app there.
 */
module.exports = (config) =>
  withAndroidManifest(config, (result) => {
    const { manifest } = result.modResults;
    const features = OPTIONAL.map((name) => ({
      $: { 'android:name': `android.hardware.${name}`, 'android:required': 'false' },
    }));
    manifest['uses-feature'] = [...(manifest['uses-feature'] ?? []), ...features];
    return result;
  });
