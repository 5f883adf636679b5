type Members = Record<string | symbol, unknown>;

const SCREEN = { width: 390, height: 844, scale: 3, fontScale: 1 };
const ONLINE = { type: 'wifi', isConnected: true, isInternetReachable: true, details: {} };

/** What React Native tells the phone of an error. */
export type ReportedError = {
  message: string;
  isFatal: boolean;
  stack: readonly { methodName: string; lineNumber: number }[];
};

/** Returns an object whose members are made when somebody first asks for them. */
const madeOf = (known: Members, make: (name: string) => unknown) =>
  new Proxy(known, {
    get(members, name) {
      if (!(name in members) && typeof name === 'string') {
        members[name] = make(name);
      }
      return members[name];
    },
  });

/** Returns a native module that has every function. */
const moduleOf = (known: Members, answer?: () => unknown) =>
  madeOf(
    known,
    (name) =>
      // This is no arrow function, because some packages extend such a member as a class.
      function call() {
        if (name === 'getConstants') {
          return {};
        }
        return name.endsWith('Async') ? Promise.resolve(null) : answer?.();
      },
  );

class NativeObject {
  addListener() {
    return { remove() {} };
  }
}

/** The platform's answer to every request at the start: it is up, and it supports this version of the app. */
const ANSWER = { status: 'OK', data: { min_supported: '1.0', deprecating: '1.0', latest: '1.0' } };

/** A file or folder that doesn't exist. */
class NativeFile {
  exists = false;

  constructor(readonly uri: string) {}

  validatePath() {}

  create() {}
}

class NativeRequest extends NativeObject {
  async start() {}
}

class NativeResponse extends NativeObject {
  get status() {
    return 200;
  }

  get url() {
    return '';
  }

  get _rawHeaders() {
    return [];
  }

  async text() {
    return JSON.stringify(ANSWER);
  }
}

/**
 * Returns the globals by which packages find their native code. It does nothing and answers nothing, except for what the
 * start depends on. `config` is the app's configuration as a release contains it. `sendCrashReport` gets what the phone
 * would send to the service for crash reports.
 */
export function nativeModules(
  config: string,
  report: (error: ReportedError) => void,
  sendCrashReport: (content: string) => void,
) {
  /** Modules that give answers, and with `null` those that a release doesn't have. */
  const known: Record<string, Members | null> = {
    DeviceInfo: { getConstants: () => ({ Dimensions: { window: SCREEN, screen: SCREEN } }) },
    ExceptionsManager: { reportException: report },
    ExponentConstants: { manifest: config, executionEnvironment: 'bare' },
    ExpoUpdates: { manifest: undefined, manifestString: undefined },
    EXDevLauncher: null,
    ExpoGo: null,
    ExpoFetchModule: { NativeRequest, NativeResponse },
    FileSystem: {
      FileSystemFile: NativeFile,
      FileSystemDirectory: NativeFile,
      documentDirectory: 'file:///app/files/',
      cacheDirectory: 'file:///app/cache/',
    },
    IntentAndroid: { getInitialURL: async () => null },
    NativeMicrotasksCxx: { queueMicrotask },
    PlatformConstants: { getConstants: () => ({ Version: 35, reactNativeVersion: {} }) },
    RNSentry: {
      initNativeSdk: async () => true,
      captureEnvelope: async (content: string) =>
        sendCrashReport(Buffer.from(content, 'base64').toString()),
    },
    RNCNetInfo: { getCurrentState: async () => ONLINE },
  };
  const modules = madeOf({}, (name) => (known[name] === null ? null : moduleOf(known[name] ?? {})));
  const animations = moduleOf({}, () => ({}));
  return {
    nativeModuleProxy: modules,
    expo: {
      EventEmitter: NativeObject,
      NativeModule: NativeObject,
      SharedObject: NativeObject,
      SharedRef: NativeObject,
      modules,
    },
    __workletsModuleProxy: animations,
    __reanimatedModuleProxy: animations,
  };
}
