const { AndroidConfig, CodeGenerator, withMainApplication } = require('expo/config-plugins');

const IMPORTS = [
  'com.facebook.react.modules.network.OkHttpClientProvider',
  'java.util.concurrent.TimeUnit',
  'okhttp3.Dispatcher',
];

/** React Native's own client, without its cache on the disk, which would hold patients' data unencrypted. */
const CLIENT = `    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder()
        // Otherwise a connection that died without a word is used again and again, for minutes.
        .pingInterval(10, TimeUnit.SECONDS)
        // Otherwise five for each server: the others wait until these have an answer or give up.
        .dispatcher(Dispatcher().apply { maxRequestsPerHost = maxRequests })
        .build()
    }`;

/** How the app talks to servers. */
module.exports = config =>
  withMainApplication(config, result => {
    const { contents } = result.modResults;
    result.modResults.contents = CodeGenerator.mergeContents({
      src: AndroidConfig.CodeMod.addImports(contents, IMPORTS, false),
      newSrc: CLIENT,
      tag: 'http-client',
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '    //',
    }).contents;
    return result;
  });
