import { readFileSync, rmSync } from 'node:fs';
import { join, relative } from 'node:path';
import { localValues } from '../src/core/settings/localValues';
import { BUILD_FOLDER, runTool } from './tools';
import { filesIn } from './webBuild';

/** Texts that stand only in switches, stand-ins, example pages and the local settings. */
const DEVELOPMENT_ONLY = [
  'offerRemoteControl',
  'examplePages',
  'wechatStandIn',
  '/test/notifications',
  localValues.uploadSecretKey,
];

/** Compiles the three bundles as they are released, and makes sure that nothing of development is in them. */
export async function checkReleaseBuild(): Promise<string> {
  const folder = join(BUILD_FOLDER, `release-${process.pid}`);
  try {
    await runTool('expo', ['export', '--platform', 'all', '--output-dir', folder], { CORVEL_RELEASE: '1' });
    const bundles = filesIn(folder).filter((file) => /\.(js|hbc)$/.test(file));
    for (const bundle of bundles) {
      const code = readFileSync(bundle);
      const found = DEVELOPMENT_ONLY.find((text) => code.includes(text));
      if (found)
        throw new Error(`The released ${relative(folder, bundle)} holds "${found}", which is for development only.`);
    }
    const compiled = bundles.filter((file) => file.endsWith('.hbc'));
    if (compiled.length !== 2) throw new Error(`Expected bytecode for two phones, found ${compiled.length} files.`);
    return '';
  } finally {
    rmSync(folder, { recursive: true, force: true });
  }
}
