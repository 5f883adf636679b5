import {
  withAndroidManifest,
  withGradleProperties,
  type AndroidConfig,
  type ConfigPlugin,
} from 'expo/config-plugins';

type Manifest = AndroidConfig.Manifest.AndroidManifest['manifest'];

/** Names mail and phone apps in Android's manifest. Otherwise links to e-mail addresses and phones wouldn't open. */
function nameLinkedApps(manifest: Manifest) {
  const intents = ['mailto', 'tel'].map((scheme) => ({
    action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
    data: [{ $: { 'android:scheme': scheme } }],
  }));
  manifest.queries.push({ intent: intents });
}

const WRITE_STORAGE = 'android.permission.WRITE_EXTERNAL_STORAGE';

/** Lets the app save pictures on Android 10 and older. Later versions need no permission for that. */
function limitWriting(manifest: Manifest) {
  const all = manifest['uses-permission'] ?? [];
  const permission = {
    'android:name': WRITE_STORAGE,
    'android:maxSdkVersion': '29',
    // Packages ask for it on more versions.
    'tools:replace': 'android:maxSdkVersion',
  };
  manifest['uses-permission'] = [
    ...all.filter(({ $ }) => $['android:name'] !== WRITE_STORAGE),
    { $: permission },
  ];
}

const CAMERA_FEATURES = ['android.hardware.camera', 'android.hardware.camera.autofocus'];

/**
 * Lets devices without a camera have the app. Google Play would hide it from them, because whoever asks for the
 * permission to take photos is taken to need a camera with autofocus.
 */
function leaveCameraOptional(manifest: Manifest) {
  const others = (manifest['uses-feature'] ?? []).filter(
    ({ $ }) => !CAMERA_FEATURES.includes($['android:name'] ?? ''),
  );
  const features = CAMERA_FEATURES.map((name) => ({
    $: { 'android:name': name, 'android:required': 'false' as const },
  }));
  manifest['uses-feature'] = [...others, ...features];
}

const withOwnManifest: ConfigPlugin = (project) =>
  withAndroidManifest(project, (file) => {
    const { manifest } = file.modResults;
    nameLinkedApps(manifest);
    limitWriting(manifest);
    leaveCameraOptional(manifest);
    return file;
  });

const GRADLE_MEMORY = 'org.gradle.jvmargs';

/** Gives Gradle more memory than usual, because the checks of a release build go through all packages. */
const withEnoughMemory: ConfigPlugin = (project) =>
  withGradleProperties(project, (file) => {
    file.modResults = [
      ...file.modResults.filter((line) => line.type !== 'property' || line.key !== GRADLE_MEMORY),
      { type: 'property', key: GRADLE_MEMORY, value: '-Xmx4096m -XX:MaxMetaspaceSize=1536m' },
    ];
    return file;
  });

/** Adapts the generated Android project to what the app needs, and to Google Play. */
export const withOwnAndroidProject: ConfigPlugin = (project) =>
  withEnoughMemory(withOwnManifest(project));
