import {
  CodeGenerator,
  withAppDelegate,
  withMainApplication,
  type ConfigPlugin,
} from 'expo/config-plugins';

/**
 * Android's HTTP library sends a request again by itself if the connection breaks before the answer, and after some
 * answers. Money would then move twice, while the app hears of one success. So every body counts as one that can be
 * sent only once, which also means that it isn't sent on after a redirect (307 or 308). Requests without a body merely
 * load something, and may still be repeated.
 *
 * `createClientBuilder` keeps answers on the disk only if it gets the context. The last line removes what earlier
 * versions of the app have left there.
 */
const ANDROID_CLIENT = `\
    com.facebook.react.modules.network.OkHttpClientProvider.run {
      setOkHttpClientFactory {
        createClientBuilder().addInterceptor { chain ->
          val request = chain.request()
          val sentOnce = request.body?.let { body ->
            object : okhttp3.RequestBody() {
              override fun contentType() = body.contentType()
              override fun contentLength() = body.contentLength()
              override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
              override fun isOneShot() = true
            }
          }
          chain.proceed(request.newBuilder().method(request.method, sentOnce).build())
        }.build()
      }
    }
    cacheDir.resolve("http-cache").deleteRecursively()`;

/**
 * iPhones keep the answers to `fetch` on the disk, too. These are the settings that it has anyway, but without a cache.
 * The last lines remove what earlier versions of the app have left there. They do so only once, because pictures are
 * still kept in the same place.
 */
const IOS_SESSION = `\
    ExpoFetchCustomExtension.setCustomURLSessionConfigurationProvider { @Sendable in
      let configuration = URLSessionConfiguration.default
      configuration.httpShouldSetCookies = true
      configuration.httpCookieAcceptPolicy = .always
      configuration.httpCookieStorage = HTTPCookieStorage.shared
      configuration.urlCache = nil
      return configuration
    }
    if !UserDefaults.standard.bool(forKey: "hasRemovedAnswers") {
      URLCache.shared.removeAllCachedResponses()
      UserDefaults.standard.set(true, forKey: "hasRemovedAnswers")
    }`;

/** Inserts code above the line with this pattern. If a new template lacks that line, the build stops. */
const insertBefore = (line: RegExp, newSrc: string, src: string) =>
  CodeGenerator.mergeContents({
    tag: 'http-client',
    src,
    newSrc,
    anchor: line,
    offset: 0,
    comment: '    //',
  }).contents;

/** Sets up what sends the app's requests: each body leaves the phone once, and no answer stays on it. */
export const withOwnHttpClients: ConfigPlugin = (project) => {
  const withClient = withMainApplication(project, (file) => {
    const { modResults } = file;
    modResults.contents = insertBefore(
      /loadReactNative\(this\)/,
      ANDROID_CLIENT,
      modResults.contents,
    );
    return file;
  });
  return withAppDelegate(withClient, (file) => {
    const { modResults } = file;
    // React Native starts later than this line, be it from here or from the first scene.
    modResults.contents = insertBefore(
      /let delegate = ReactNativeDelegate\(\)/,
      IOS_SESSION,
      modResults.contents,
    );
    return file;
  });
};
