/**
 * Writes a Kotlin block into MainApplication while the Android project is generated, which makes
 * React Native build its HTTP client from our factory. The block reads the time limit of each call
 * and sets a shorter one for reading: a call of 10 s gets 9 s, so a silent connection is noticed
 * before the call itself ends.
 */
const { AndroidConfig, CodeGenerator, withMainApplication } = require('expo/config-plugins');

/**
 * The classes that the Kotlin block names; a new one there needs its import here, or the Android
 * build fails.
 */
const IMPORTS = [
  'com.facebook.react.modules.network.OkHttpClientProvider',
  'java.net.SocketTimeoutException',
  'java.util.concurrent.TimeUnit',
  'okhttp3.Dispatcher',
];

/** React Native's own client, without its cache on the disk, which would hold patients' data unencrypted. */
const CLIENT = `    OkHttpClientProvider.setOkHttpClientFactory {
      OkHttpClientProvider.createClientBuilder()
        // Only after a read limit does OkHttp test a connection, for 1 s, and give a dead one to no new request.
        .addInterceptor { chain ->
          val limit = TimeUnit.NANOSECONDS.toMillis(chain.call().timeout().timeoutNanos()).toInt()
          try {
            chain.withReadTimeout(limit * 9 / 10, TimeUnit.MILLISECONDS).proceed(chain.request())
          } catch (error: SocketTimeoutException) {
            Thread.sleep(1100)
            throw error
          }
        }
        // Otherwise the phone takes up to 1 MB of a file at once, and all other requests wait until it is sent.
        .addNetworkInterceptor { chain ->
          chain.connection()?.socket()?.sendBufferSize = 65536
          chain.proceed(chain.request())
        }
        // Otherwise five for each server: the others wait until these have an answer or give up.
        .dispatcher(Dispatcher().apply { maxRequestsPerHost = maxRequests })
        .build()
    }`;

/** How the app talks to servers. */
module.exports = config =>
  withMainApplication(config, result => {
    const { contents } = result.modResults;
    // Puts the block on the line after super.onCreate(), and throws if there is no such line. The
    // tag marks the block in the generated file, so that a second run replaces it and doesn't add
    // another.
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
