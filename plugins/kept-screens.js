const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** Other sizes and weights of what is shown, and a keyboard that connects. */
const TAKEN = ['fontScale', 'fontWeightAdjustment', 'density', 'navigation'];

/**
 * Has the screens take these changes as they take a turn of the phone. The system would make them anew otherwise: the user
 * would be back on the home, and what was open and half written would be gone.
 */
module.exports = (config) =>
  withAndroidManifest(config, (result) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(result.modResults);
    const changes = activity['android:configChanges'].split('|');
    activity['android:configChanges'] = [...new Set([...changes, ...TAKEN])].join('|');
    return result;
  });
