import { readFileSync } from 'node:fs';
import { devNull } from 'node:os';
import { join, relative } from 'node:path';
import { OWN_ORIGIN } from '../backend/origin';
import { localValues } from '../src/core/settings/localValues';
import { ROOT, runProgram, runTool } from './tools';
import { buildOnce, EXPORTED, filesIn } from './webBuild';

/** Texts that stand only in switches, stand-ins, example pages and the local settings. */
const DEVELOPMENT_ONLY = [
  'offerRemoteControl',
  'examplePages',
  'wechatStandIn',
  '/test/notifications',
  localValues.uploadSecretKey,
];

/** Those of a deployment whose servers are the local brokerage. */
const SETTINGS = {
  CORVEL_RELEASE: '1',
  EXPO_PUBLIC_API_ROOT: OWN_ORIGIN,
  EXPO_PUBLIC_PRODUCTION_ROOT: OWN_ORIGIN,
  EXPO_PUBLIC_IM_ADDRESS: `${OWN_ORIGIN.replace(/^http/, 'ws')}/im`,
  EXPO_PUBLIC_H5_ROOT: `${OWN_ORIGIN}/h5`,
  EXPO_PUBLIC_RESOURCE_ROOT: `${OWN_ORIGIN}/files`,
  EXPO_PUBLIC_HEAD_COMPANY_GUID: localValues.headCompanyGuid,
};

const HERMES_FOLDERS: Partial<Record<NodeJS.Platform, string>> = { darwin: 'osx-bin', win32: 'win64-bin' };
const HERMES = join(ROOT, 'node_modules/hermes-compiler/hermesc', HERMES_FOLDERS[process.platform] ?? 'linux64-bin');

/** Makes sure that nothing of development is in the app's three scripts as they are released, and that phones take them. */
export async function checkReleaseBuild(): Promise<string> {
  const folder = await buildRelease();
  for (const script of filesIn(folder).filter((file) => file.endsWith('.js'))) {
    const code = readFileSync(script, 'utf8');
    const found = DEVELOPMENT_ONLY.find((text) => code.includes(text));
    if (found)
      throw new Error(`The released ${relative(folder, script)} holds "${found}", which is for development only.`);
  }
  for (const system of ['android', 'ios']) {
    const script = releasedScript(folder, system);
    await runProgram(join(HERMES, 'hermesc'), ['-w', '-O', '-emit-binary', '-out', devNull, script]);
  }
  return '';
}

export function buildRelease(): Promise<string> {
  const build = (folder: string) =>
    runTool('expo', ['export', '--platform', 'all', '--no-bytecode', '--output-dir', folder], SETTINGS);
  return buildOnce('released', EXPORTED, SETTINGS, build);
}

/** The one script that phones of this system run. */
export function releasedScript(folder: string, system: string): string {
  const [script = '', ...others] = filesIn(join(folder, '_expo/static/js', system));
  if (others.length > 0) throw new Error(`${system} would need further scripts: ${others.join(', ')}`);
  return script;
}
