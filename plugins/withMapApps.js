const { withAndroidManifest } = require('expo/config-plugins');

const isWaze = ({ data }) => data?.some(({ $ }) => $['android:scheme'] === 'waze');

/** Android speaks only of apps that the manifest asks about: without this, none for the way counts as installed. */
module.exports = config =>
  withAndroidManifest(config, result => {
    const [queries] = result.modResults.manifest.queries;
    queries.intent ??= [];
    if (!queries.intent.some(isWaze)) {
      queries.intent.push({
        action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
        data: [{ $: { 'android:scheme': 'waze' } }],
      });
    }
    return result;
  });
