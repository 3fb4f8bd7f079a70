import { type ChildProcess, type SpawnOptions, spawn } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';

export const ROOT = join(__dirname, '..');
export const BUILD_FOLDER = join(ROOT, '.build');

const PACKAGE_OF = {
  biome: '@biomejs/biome',
  expo: 'expo',
  'expo-modules-autolinking': 'expo-modules-autolinking',
  jest: 'jest',
  knip: 'knip',
  playwright: '@playwright/test',
  tsc: 'typescript',
  tsx: 'tsx',
};

type Tool = keyof typeof PACKAGE_OF;

/** Starts an installed tool, by Node itself so that no shell of any system reads the arguments. */
export function startTool(tool: Tool, args: string[], { env, ...options }: SpawnOptions = {}) {
  const folder = join(ROOT, 'node_modules', PACKAGE_OF[tool]);
  const { bin } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  return spawn(process.execPath, [join(folder, bin[tool] ?? bin), ...args], {
    cwd: ROOT,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...env },
    ...options,
  });
}

/** Runs a tool to its end and gives what it printed; when it fails, that text is the error. */
export function runTool(tool: Tool, args: string[], env: Record<string, string> = {}, cwd = ROOT): Promise<string> {
  return outputOf(startTool(tool, args, { cwd, env: { ...process.env, CI: '1', ...env }, stdio: PIPED }));
}

/** The same with any other program. */
export function runProgram(path: string, args: string[]): Promise<string> {
  return outputOf(spawn(path, args, { stdio: PIPED }));
}

const PIPED: SpawnOptions['stdio'] = ['ignore', 'pipe', 'pipe'];

function outputOf(child: ChildProcess): Promise<string> {
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream?.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  return new Promise((resolve, reject) => {
    child.on('error', reject);
    child.on('close', (status) => (status === 0 ? resolve(output) : reject(new Error(output.trim()))));
  });
}

/**
 * Makes a folder and gives it, unless it stands. A half-made one never takes its place, also when two runs make it:
 * only a whole one has the file `proof`. Expo reports success also when it is ended.
 */
export async function makeOnce(
  folder: string,
  proof: string,
  make: (unfinished: string) => Promise<unknown>,
): Promise<string> {
  const isWhole = (made: string) => existsSync(join(made, proof));
  if (isWhole(folder)) return folder;
  const unfinished = `${folder}-${process.pid}`;
  try {
    mkdirSync(unfinished, { recursive: true });
    await make(unfinished);
    if (!isWhole(unfinished)) throw new Error(`The build was interrupted: it has no ${proof}.`);
    if (isWhole(folder)) return folder;
    rmSync(folder, { recursive: true, force: true });
    renameSync(unfinished, folder);
  } finally {
    rmSync(unfinished, { recursive: true, force: true });
  }
  return folder;
}

/** Runs a command's work; a failure ends it with its message as the last lines. */
export function command(work: () => Promise<void>): void {
  work().catch((error) => {
    console.error(`\n${error instanceof Error ? error.message : error}`);
    process.exit(1);
  });
}
