const {
  AndroidConfig,
  withAndroidManifest,
  withAppBuildGradle,
  withAppDelegate,
  withGradleProperties,
  withMainActivity,
} = require('expo/config-plugins');
const EDITIONS = require('./assets/editions/editions.json');
const { version } = require('./package.json');

const name = process.env.EXPO_PUBLIC_EDITION || EDITIONS.Corvel.name;
const [folder, edition] = Object.entries(EDITIONS).find(([, known]) => known.name === name) ?? [];
if (!edition) {
  const names = Object.values(EDITIONS).map((known) => known.name);
  throw new Error(`EXPO_PUBLIC_EDITION must be one of ${names.join(', ')}.`);
}
const picture = (file) => `./assets/editions/${folder}/${file}.png`;

/** The other editions' WeChat settings begin with their names. */
const editionSetting = (key) =>
  process.env[`EXPO_PUBLIC_${edition === EDITIONS.Corvel ? '' : `${folder.toUpperCase()}_`}${key}`];
const wechatAppId = editionSetting('WECHAT_APP_ID');
const universalLink = editionSetting('UNIVERSAL_LINK');
const pushAppKey = process.env.EXPO_PUBLIC_PUSH_APP_KEY;

/** 3.9.1 gives 3009001: shops take each number once, and only a higher one after it. */
const versionCode = version.split('.').reduce((code, part) => code * 1000 + Number(part), 0);

const LOCATION_USE = '用于确定您所在的城市，查找附近的房源和门店';

/** What libraries ask for and the app has no use for. */
const BLOCKED_PERMISSIONS = [
  'SYSTEM_ALERT_WINDOW',
  'ACCESS_BACKGROUND_LOCATION',
  'READ_PHONE_STATE',
  'GET_TASKS',
  'DOWNLOAD_WITHOUT_NOTIFICATION',
];

/** Script updates are taken only when they are signed for our certificate. Without one there are none. */
function scriptUpdates({ SCRIPT_UPDATE_URL: url, SCRIPT_UPDATE_CERTIFICATE: certificate }) {
  if (!url || !certificate) return { enabled: false };
  return {
    url,
    checkAutomatically: 'NEVER',
    codeSigningCertificate: certificate,
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
  };
}

/** Makes both native shells start the root component under its registered name. */
function withRegisteredName(config) {
  const rename = (shell) => {
    shell.modResults.contents = shell.modResults.contents.replace('"main"', '"CorvelTovrel"');
    return shell;
  };
  return withAppDelegate(withMainActivity(config, rename), rename);
}

/** From Android 11 on, an app that has not declared this is told that the phone has no dialler. */
function withDialler(config) {
  const named = (name) => [{ $: { 'android:name': name } }];
  const dial = { action: named('android.intent.action.VIEW'), data: [{ $: { 'android:scheme': 'tel' } }] };
  return withAndroidManifest(config, (android) => {
    const [queries] = android.modResults.manifest.queries;
    if (!JSON.stringify(queries).includes('"tel"')) queries.intent.push(dial);
    return android;
  });
}

/** What she can change in the phone's settings while a form is open. Undeclared, Android ends all screens and begins anew. */
const SETTINGS_TO_FOLLOW = ['fontScale', 'density', 'locale', 'layoutDirection'];

function withLastingWindow(config) {
  return withAndroidManifest(config, (android) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(android.modResults);
    const declared = activity['android:configChanges'].split('|');
    activity['android:configChanges'] = [...new Set([...declared, ...SETTINGS_TO_FOLLOW])].join('|');
    return android;
  });
}

/** The cities' back offices, whose addresses only the server knows, may speak plain HTTP. */
function withPlainHttp(config) {
  return withAndroidManifest(config, (android) => {
    android.modResults.manifest.application[0].$['android:usesCleartextTraffic'] = 'true';
    return android;
  });
}

/** The service that keeps a call's microphone open while the app is in the background. */
function withCallService(config) {
  const name = 'com.asterinet.react.bgactions.RNBackgroundActionsTask';
  return withAndroidManifest(config, (android) => {
    const [application] = android.modResults.manifest.application;
    const others = (application.service ?? []).filter(({ $ }) => $['android:name'] !== name);
    application.service = [...others, { $: { 'android:name': name, 'android:foregroundServiceType': 'microphone' } }];
    return android;
  });
}

/** Only emulators have x86, and `expo run:android` adds what the connected one needs. With it the app is twice as large. */
function withoutEmulators(config) {
  const forPhones = withGradleProperties(config, (gradle) => {
    const types = gradle.modResults.find(({ key }) => key === 'reactNativeArchitectures');
    types.value = 'armeabi-v7a,arm64-v8a';
    return gradle;
  });
  return withAppBuildGradle(forPhones, (gradle) => {
    // The push library's plugin names them once more.
    gradle.modResults.contents = gradle.modResults.contents.replace(", 'x86', 'x86_64'", '');
    return gradle;
  });
}

/** The push library is linked also without a key, and its manifest does not merge while these are not set. */
function withoutPushKey(config) {
  const placeholders = `manifestPlaceholders += [JPUSH_PKGNAME: '${edition.id}', JPUSH_APPKEY: '', JPUSH_CHANNEL: '']`;
  return withAppBuildGradle(config, (gradle) => {
    gradle.modResults.contents = gradle.modResults.contents.replace('defaultConfig {', `$&\n        ${placeholders}`);
    return gradle;
  });
}

const wechatPlugins = wechatAppId ? ['expo-native-wechat'] : [];
const pushPlugins = pushAppKey
  ? [['mx-jpush-expo', { appKey: pushAppKey, channel: 'default', packageName: edition.id, apsForProduction: true }]]
  : [withoutPushKey];

module.exports = {
  name,
  slug: folder.toLowerCase(),
  scheme: folder.toLowerCase(),
  version,
  icon: picture('icon'),
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  runtimeVersion: { policy: 'appVersion' },
  updates: scriptUpdates(process.env),
  orientation: 'portrait',
  ios: {
    buildNumber: version,
    bundleIdentifier: edition.id,
    // WeChat comes back by the one or the other.
    scheme: wechatAppId || undefined,
    associatedDomains: universalLink ? [`applinks:${new URL(universalLink).hostname}`] : undefined,
    entitlements: pushAppKey ? { 'aps-environment': 'production' } : undefined,
    infoPlist: {
      // Else the system's own controls are English: the menu of a text field, the camera.
      CFBundleDevelopmentRegion: 'zh-Hans',
      CFBundleLocalizations: ['zh-Hans'],
      NSAppTransportSecurity: { NSAllowsArbitraryLoads: true },
      LSApplicationQueriesSchemes: ['weixin', 'weixinULAPI', 'weixinURLParamsAPI', 'tel'],
    },
  },
  android: {
    versionCode,
    package: edition.id,
    adaptiveIcon: { foregroundImage: picture('adaptive-icon'), backgroundColor: edition.color },
    permissions: [
      ...(process.env.EXPO_PUBLIC_ANDROID_SHOP === 'on' ? [] : ['REQUEST_INSTALL_PACKAGES']),
      'READ_EXTERNAL_STORAGE',
      'WRITE_EXTERNAL_STORAGE',
      'CAMERA',
      'BLUETOOTH_CONNECT',
      'FOREGROUND_SERVICE_MICROPHONE',
    ],
    blockedPermissions: BLOCKED_PERMISSIONS.map((permission) => `android.permission.${permission}`),
  },
  web: { favicon: picture('favicon'), output: 'single' },
  plugins: [
    withRegisteredName,
    withDialler,
    withLastingWindow,
    withPlainHttp,
    withCallService,
    withoutEmulators,
    ...wechatPlugins,
    ...pushPlugins,
    '@config-plugins/react-native-webrtc',
    'expo-font',
    'expo-image',
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-sqlite',
    'expo-video',
    ['expo-splash-screen', { image: picture('splash'), imageWidth: 120, backgroundColor: '#ffffff' }],
    ['expo-audio', { microphonePermission: '用于发送语音消息、与经纪人通话，以及为房源视频录音' }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: LOCATION_USE,
        locationAlwaysPermission: false,
        // The app asks for neither, but Apple wants a text for whatever the libraries could ask for.
        locationAlwaysAndWhenInUsePermission: LOCATION_USE,
        motionUsagePermission: '本应用不会读取您的运动与健身数据',
      },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: '用于选择要发送或上传的照片',
        cameraPermission: '用于扫描二维码，与经纪人视频通话，以及拍摄要发送或上传的照片和视频',
      },
    ],
    [
      'expo-media-library',
      { savePhotosPermission: '用于把图片和视频保存到您的相册', granularPermissions: ['photo', 'video'] },
    ],
  ],
};
