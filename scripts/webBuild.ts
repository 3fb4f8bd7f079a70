import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { BUILD_FOLDER, makeOnce, ROOT, runTool } from './tools';

const SOURCES =
  /^(src|assets|public|scripts|bench|index\.ts|package(-lock)?\.json|(app|babel|metro)\.config\.js|\.env.*)$/;

/** An older build stays this long, since a command that runs beside this one may be serving it. */
const KEEP_MS = 24 * 3600_000;

/** `expo export` writes it with the scripts, long after it has copied `public/`. */
export const EXPORTED = 'metadata.json';

type Settings = Record<string, string>;

/** Builds the app for the browser. Gives the folder. */
export function buildWeb(settings: Settings = {}, onBuild?: () => void): Promise<string> {
  const build = (folder: string) => runTool('expo', ['export', '--platform', 'web', '--output-dir', folder], settings);
  return buildOnce('web', EXPORTED, settings, build, onBuild);
}

/** Builds into a folder and gives it, unless these sources were built with these settings before. */
export function buildOnce(
  kind: string,
  proof: string,
  settings: Settings,
  build: (folder: string) => Promise<unknown>,
  onBuild?: () => void,
): Promise<string> {
  const builds = join(BUILD_FOLDER, kind);
  return makeOnce(join(builds, fingerprint(settings)), proof, (unfinished) => {
    onBuild?.();
    dropOldBuilds(builds);
    return build(unfinished);
  });
}

function fingerprint(settings: Settings): string {
  const environment = Object.entries({ ...process.env, ...settings }).filter(([name]) =>
    /^(EXPO_PUBLIC|CORVEL)_/.test(name),
  );
  const hash = createHash('sha1').update(JSON.stringify(environment.sort()));
  const sources = readdirSync(ROOT).filter((name) => SOURCES.test(name));
  for (const file of sources.flatMap((name) => filesIn(join(ROOT, name)))) {
    if (!/\.test\.tsx?$|[\\/]scripts[\\/](phone|native)[\\/]/.test(file)) hash.update(file).update(readFileSync(file));
  }
  return hash.digest('hex').slice(0, 12);
}

/** Every file at or below a path, in a fixed order. */
export function filesIn(path: string): string[] {
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path)
    .sort()
    .flatMap((name) => filesIn(join(path, name)));
}

function dropOldBuilds(builds: string): void {
  for (const name of existsSync(builds) ? readdirSync(builds) : []) {
    const folder = join(builds, name);
    const madeAt = statSync(folder, { throwIfNoEntry: false })?.mtimeMs ?? 0;
    if (Date.now() - madeAt > KEEP_MS) rmSync(folder, { recursive: true, force: true });
  }
}
