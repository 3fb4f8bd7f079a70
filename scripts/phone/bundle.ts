import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { OWN_ORIGIN } from '../../backend/origin';
import { buildRelease, releasedScript } from '../releaseBuild';
import { runTool } from '../tools';
import { buildOnce } from '../webBuild';

export type System = 'android' | 'ios';

const SCRIPT = 'main.jsbundle';

export interface Bundle {
  code: string;
  /** The bundle's own file. The app looks for its pictures and fonts beside it. */
  path: string;
}

/** The script that this phone would run. Its brokerage has the address that only this run knows. */
export async function bundleFor(system: System, brokerage: string, isReleased = false): Promise<Bundle> {
  const path = isReleased ? releasedScript(await buildRelease(), system) : join(await buildScript(system), SCRIPT);
  const code = readFileSync(path, 'utf8').replaceAll(new URL(OWN_ORIGIN).host, new URL(brokerage).host);
  return { code, path };
}

/** Builds it with the name that the brokerage's own records have for their host. Gives the folder. */
export function buildScript(system: System): Promise<string> {
  const settings = { EXPO_PUBLIC_LOCAL_BROKERAGE: OWN_ORIGIN };
  const build = (folder: string) => {
    const output = ['--bundle-output', join(folder, SCRIPT), '--assets-dest', folder];
    const kind = ['--platform', system, '--entry-file', 'index.ts', '--dev', 'false', '--minify', 'false'];
    return runTool('expo', ['export:embed', ...kind, ...output], settings);
  };
  return buildOnce(system, SCRIPT, settings, build, () => console.log(`Building the script for ${system}…`));
}
