const { withAndroidManifest } = require('expo/config-plugins');

const OPTIONAL = ['camera', 'camera.autofocus', 'microphone'];

/**
 * Says that the app also works without a camera and a microphone. Otherwise the permission to use them would count as a need
 * for them, and the store would hide the app from devices that lack them, such as a Chromebook.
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
