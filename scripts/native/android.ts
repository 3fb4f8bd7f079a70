import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import EDITIONS from '../../assets/editions/editions.json';
import { filesIn } from '../webBuild';
import { type Compilers, MODULES, STAND_INS, WECHAT } from './compilers';

/**
 * React Native and Expo are read from their sources, so their true signatures count. Their bodies need more of Android
 * than the stand-ins hold, so what is said about them is no fault.
 */
export function androidFaults(projects: string, { kotlinc, javac }: Compilers): string[] {
  const classes = join(projects, 'classes');
  const standIns = writeJavaStandIns(join(projects, 'standIns'));
  const javaSources = [join(MODULES, REACT), standIns];
  const own = [
    STAND_INS,
    join(WECHAT, 'android/src/main/java'),
    ...Object.keys(EDITIONS).map((edition) => join(projects, edition, 'android/app/src/main/java')),
  ];
  const complaints = kotlinc(['-d', classes, `-Xjava-source-roots=${javaSources}`, ...own, ...LIBRARY_SOURCES]);
  const java = own.flatMap(filesIn).filter((file) => file.endsWith('.java'));
  return [
    ...complaints.split(/^(?=\/)/m).filter((text) => !LIBRARY_SOURCES.some((path) => text.startsWith(path))),
    javac(['-proc:none', '-d', classes, '-sourcepath', standIns, ...java]),
  ];
}

const REACT = 'react-native/ReactAndroid/src/main/java';

/** What our files are compiled against. */
const LIBRARY_SOURCES = [
  'expo-modules-core/android/src/main/java/expo/modules/kotlin',
  'expo-modules-core/android/src/withoutCompose',
  'expo-splash-screen/android/src/main/java',
  'expo/android/src/main/java',
  `${REACT}/com/facebook/react/ReactApplication.kt`,
  `${REACT}/com/facebook/react/ReactHost.kt`,
  `${REACT}/com/facebook/react/ReactPackage.kt`,
  `${REACT}/com/facebook/react/common/ReleaseLevel.kt`,
  `${REACT}/com/facebook/react/defaults`,
  `${REACT}/com/facebook/react/modules/core`,
].map((path) => join(MODULES, path));

/** Java wants a file for each class, below the folder of its package. */
function writeJavaStandIns(folder: string): string {
  const [, ...classes] = readFileSync(join(STAND_INS, 'android.java.txt'), 'utf8').split(/^(?=package )/m);
  for (const { id } of Object.values(EDITIONS)) {
    for (const source of classes.map((text) => text.replace('APPLICATION_ID', id))) {
      const [, path = '', name] = /^package (\S+);.*?(?:class|interface) (\w+)/s.exec(source) ?? [];
      const place = join(folder, ...path.split('.'));
      mkdirSync(place, { recursive: true });
      writeFileSync(join(place, `${name}.java`), source);
    }
  }
  return folder;
}
