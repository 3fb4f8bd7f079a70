import { copyFileSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import EDITIONS from '../assets/editions/editions.json';
import { dependencies } from '../package.json';
import { BUILD_FOLDER, ROOT, runTool } from './tools';

/** All that an Android customer is asked for, the libraries' wishes included. */
const PERMISSIONS = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'ACCESS_NETWORK_STATE',
  'ACCESS_WIFI_STATE',
  'BADGE_ICON',
  'BLUETOOTH',
  'BLUETOOTH_CONNECT',
  'CAMERA',
  'CHANGE_BADGE',
  'DETECT_SCREEN_CAPTURE',
  'FOREGROUND_SERVICE',
  'FOREGROUND_SERVICE_MEDIA_PLAYBACK',
  'FOREGROUND_SERVICE_MICROPHONE',
  'INTERNET',
  'JPUSH_MESSAGE',
  'MODIFY_AUDIO_SETTINGS',
  'POST_NOTIFICATIONS',
  'READ_EXTERNAL_STORAGE',
  'READ_MEDIA_IMAGES',
  'READ_MEDIA_VIDEO',
  'READ_MEDIA_VISUAL_USER_SELECTED',
  'RECORD_AUDIO',
  'REQUEST_INSTALL_PACKAGES',
  'VIBRATE',
  'WAKE_LOCK',
  'WRITE_EXTERNAL_STORAGE',
];

const IOS_USAGES = [
  'Camera',
  'LocationAlwaysAndWhenInUse',
  'LocationWhenInUse',
  'Microphone',
  'Motion',
  'PhotoLibrary',
  'PhotoLibraryAdd',
];

const PUSH_KEY = '0123456789abcdef01234567';

/** Each edition's own, so that taking another's shows. */
const SAMPLE_SETTINGS = {
  EXPO_PUBLIC_PUSH_APP_KEY: PUSH_KEY,
  EXPO_PUBLIC_WECHAT_APP_ID: 'wxcorvel',
  EXPO_PUBLIC_DALVY_WECHAT_APP_ID: 'wxdalvy',
  EXPO_PUBLIC_MERROW_WECHAT_APP_ID: 'wxmerrow',
  EXPO_PUBLIC_UNIVERSAL_LINK: 'https://corvel.example/app/',
  EXPO_PUBLIC_DALVY_UNIVERSAL_LINK: 'https://dalvy.example/app/',
  EXPO_PUBLIC_MERROW_UNIVERSAL_LINK: 'https://merrow.example/app/',
};

const MANIFEST = 'android/app/src/main/AndroidManifest.xml';
const GRADLE = 'android/app/build.gradle';

type Expected = [file: string, text: string][];

/** The push library's manifest names them, so Android builds with them only. */
const PUSH_PLACEHOLDERS: Expected = ['PKGNAME', 'APPKEY', 'CHANNEL'].map((name) => [GRADLE, `JPUSH_${name}:`]);

/** Makes the native projects of every edition and reads what matters in them. It compiles nothing. */
export async function checkNativeProjects(): Promise<string> {
  const [android, ios] = await Promise.all([linkedPackages('android'), linkedPackages('ios')]);
  const faults = [...unlinked('android', android), ...unlinked('ios', ios)];
  const libraries = android.map((name) => textOf(ROOT, 'node_modules', name, 'android/src/main/AndroidManifest.xml'));

  await withNativeProjects((projects) => {
    for (const [folder, { name, id }] of Object.entries(EDITIONS)) {
      const found = faultsOf(join(projects, folder), { id, folder }, libraries);
      faults.push(...found.map((fault) => `${name}: ${fault}`));
    }
    faults.push(...missing(join(projects, WITHOUT_KEYS), PUSH_PLACEHOLDERS).map((fault) => `Without keys: ${fault}`));
  });
  if (faults.length > 0) throw new Error(faults.join('\n'));
  return '';
}

/** Beside the editions' folders: the project of a fresh clone. */
export const WITHOUT_KEYS = 'withoutKeys';

/** Makes the Android and the iOS project of every edition, each in a folder of its name, for as long as they are used. */
export async function withNativeProjects<Found>(use: (projects: string) => Found): Promise<Found> {
  const projects = join(BUILD_FOLDER, `native-${process.pid}`);
  try {
    for (const [folder, { name }] of Object.entries(EDITIONS)) {
      await makeProject(join(projects, folder), { ...SAMPLE_SETTINGS, EXPO_PUBLIC_EDITION: name });
    }
    await makeProject(join(projects, WITHOUT_KEYS), { EXPO_PUBLIC_PUSH_APP_KEY: '' });
    return use(projects);
  } finally {
    rmSync(projects, { recursive: true, force: true });
  }
}

/** Prebuild writes into the project's root and its package.json, so it gets a root of its own. */
async function makeProject(project: string, settings: Record<string, string>): Promise<void> {
  mkdirSync(project, { recursive: true });
  for (const file of ['app.config.js', 'package.json']) copyFileSync(join(ROOT, file), join(project, file));
  for (const folder of ['assets', 'node_modules']) symlinkSync(join(ROOT, folder), join(project, folder), 'junction');
  await runTool('expo', ['prebuild', '--no-install'], settings, project);
}

function faultsOf(project: string, { id, folder }: { id: string; folder: string }, libraries: string[]): string[] {
  const sample = folder.toLowerCase();
  const app = readdirSync(join(project, 'ios')).find((name) => existsSync(join(project, 'ios', name, 'Info.plist')));
  const plist = `ios/${app}/Info.plist`;
  const entitlements = `ios/${app}/${app}.entitlements`;

  const expected: Expected = [
    ...PUSH_PLACEHOLDERS,
    ...['WXEntryActivity', 'WXPayEntryActivity'].flatMap((activity): Expected => {
      const source = `android/app/src/main/java/${id.replaceAll('.', '/')}/wxapi/${activity}.java`;
      return [
        [MANIFEST, `".wxapi.${activity}"`],
        [source, `package ${id}.wxapi;`],
        // Our patch: without it any app can hear a login code.
        [source, '.setPackage(getPackageName())'],
      ];
    }),
    [MANIFEST, 'android:foregroundServiceType="microphone"'],
    [MANIFEST, '|fontScale|density|locale|layoutDirection"'],
    // Else dark mode writes white letters on white.
    ['android/app/src/main/res/values/strings.xml', 'expo_system_ui_user_interface_style" translatable="false">light<'],
    [MANIFEST, 'JPUSH_APPKEY'],
    [GRADLE, `applicationId '${id}'`],
    [GRADLE, PUSH_KEY],
    [GRADLE, "abiFilters 'arm64-v8a', 'armeabi-v7a'\n"],
    ['android/gradle.properties', '\nreactNativeArchitectures=armeabi-v7a,arm64-v8a\n'],
    [plist, '<string>zh-Hans</string>\n    <key>CFBundleDisplayName</key>'],
    [plist, '<key>CFBundleLocalizations</key>\n    <array>\n      <string>zh-Hans</string>'],
    [plist, `<string>wx${sample}</string>`],
    [plist, `<string>${sample}</string>`],
    [plist, '<string>weixinULAPI</string>'],
    [plist, PUSH_KEY],
    [entitlements, `applinks:${sample}.example`],
    [entitlements, 'aps-environment'],
    // Our patch: without it a tap on a notification that starts the app leads nowhere.
    [`ios/${app}/AppDelegate.swift`, '_notificationQueue?.add(userInfo)'],
  ];

  const usages = [...textOf(project, plist).matchAll(/NS(\w+)UsageDescription/g)].map(([, name = '']) => name);
  return [
    ...missing(project, expected),
    ...differences('Android', PERMISSIONS, permissionsIn([textOf(project, MANIFEST), ...libraries])),
    ...differences('iOS', IOS_USAGES, usages),
  ];
}

function missing(project: string, expected: Expected): string[] {
  return expected.filter(([file, text]) => !textOf(project, file).includes(text)).map((pair) => pair.join(' lacks '));
}

/** What is left when the build has merged these manifests. */
function permissionsIn(manifests: string[]): string[] {
  const tags = manifests.flatMap((manifest) => manifest.match(/<uses-permission[^>]*>/g) ?? []);
  const nameOf = (tag: string) => /android:name="[^"]*\.(\w+)"/.exec(tag)?.[1] ?? tag;
  const removed = tags.filter((tag) => tag.includes('tools:node="remove"')).map(nameOf);
  return [...new Set(tags.map(nameOf))].filter((name) => !removed.includes(name));
}

function differences(system: string, wanted: string[], found: string[]): string[] {
  return [
    ...wanted.filter((name) => !found.includes(name)).map((name) => `${system} lacks the permission ${name}`),
    ...found.filter((name) => !wanted.includes(name)).map((name) => `${system} asks for ${name}, which is not listed`),
  ];
}

/** Expo's modules and React Native's, as the native builds will find them. */
async function linkedPackages(platform: 'android' | 'ios'): Promise<string[]> {
  const ask = async (command: string, platform: string) =>
    JSON.parse(await runTool('expo-modules-autolinking', [command, '--platform', platform, '--json']));
  const [expo, reactNative] = await Promise.all([
    ask('resolve', platform === 'ios' ? 'apple' : platform),
    ask('react-native-config', platform),
  ]);
  return [
    ...expo.modules.map(({ packageName }: { packageName: string }) => packageName),
    ...Object.keys(reactNative.dependencies),
  ];
}

function unlinked(platform: string, linked: string[]): string[] {
  return Object.keys(dependencies)
    .filter((name) => existsSync(join(ROOT, 'node_modules', name, platform)) && !linked.includes(name))
    .map((name) => `${name} has native code for ${platform} that is not linked`);
}

function textOf(...path: string[]): string {
  const file = join(...path);
  return existsSync(file) ? readFileSync(file, 'utf8') : '';
}
