import { mkdirSync, symlinkSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import EDITIONS from '../../assets/editions/editions.json';
import { WITHOUT_KEYS } from '../nativeProjects';
import { filesIn } from '../webBuild';
import { type Compilers, MODULES, STAND_INS, WECHAT } from './compilers';

/** The compiler itself reads the Objective-C headers, so a library's true names and nullability count. */
export function iosFaults(projects: string, { swiftc }: Compilers): string[] {
  const headers = join(STAND_INS, 'ios');
  const built = join(projects, 'modules');
  const folders = [headers, built, join(MODULES, 'jpush-react-native/ios/RCTJPushModule')];
  const options = [
    ...['-module-cache-path', join(built, 'cache'), '-Xcc', '-fblocks'],
    ...folders.flatMap((folder) => ['-I', folder, '-Xcc', `-I${folder}`]),
  ];
  const faults: string[] = [];
  const compile = (name: string, ...args: string[]) => {
    faults.push(swiftc(['-module-name', name, ...options, ...args]));
  };

  mkdirSync(built);
  for (const name of ['ObjectiveC', 'Foundation', 'ReactAppDependencyProvider', 'Expo', 'ExpoModulesCore']) {
    compile(name, '-emit-module', '-o', join(built, `${name}.swiftmodule`), join(headers, `${name}.swift`));
  }

  // The headers name their own library's folder.
  symlinkSync(join(WECHAT, 'ios'), join(built, 'ExpoNativeWechat'));
  const library = filesIn(join(WECHAT, 'ios'));
  const umbrella = join(built, 'umbrella.h');
  writeFileSync(umbrella, library.flatMap((file) => (file.endsWith('.h') ? `#import "${file}"\n` : [])).join(''));
  const sources = library.filter((file) => file.endsWith('.swift'));
  compile('ExpoNativeWechat', '-typecheck', '-import-objc-header', umbrella, ...sources);

  for (const project of [...Object.keys(EDITIONS), WITHOUT_KEYS]) {
    const delegates = filesIn(join(projects, project, 'ios')).filter((file) => file.endsWith('/AppDelegate.swift'));
    for (const file of delegates) {
      const name = basename(dirname(file));
      const check = ['-typecheck', '-import-objc-header', join(dirname(file), `${name}-Bridging-Header.h`), file];
      compile(name, ...check);
      compile(name, '-DDEBUG', ...check);
    }
  }
  return faults;
}
