import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { homedir } from 'node:os';
import { delimiter, join } from 'node:path';
import { makeOnce, ROOT } from '../tools';

export const MODULES = join(ROOT, 'node_modules');
export const WECHAT = join(MODULES, 'expo-native-wechat');
export const STAND_INS = join(__dirname, 'standIns');
const KOTLIN = 'kotlin/lib/kotlin-compiler.jar';

const CACHE = join(process.env.XDG_CACHE_HOME || join(homedir(), '.cache'), 'corvel');
const SWIFT = 'usr/libexec/swift';
const LIBRARIES = ['usr/lib/x86_64-linux-gnu', `${SWIFT}/lib/swift/linux`, `${SWIFT}/lib/swift/host`];

/** The compilers for both phones' code. Each gives its complaints. A machine's first run fetches them for all that come. */
export async function findCompilers() {
  const versions = readFileSync(join(MODULES, 'react-native/gradle/libs.versions.toml'), 'utf8');
  const kotlin = /^kotlin = "(.*)"/m.exec(versions)?.[1] ?? '';
  const folder = await makeOnce(join(CACHE, `kotlin-${kotlin}-java-21-swift-6`), KOTLIN, async (unfinished) => {
    console.log('Fetching the compilers…');
    const complaints = run('bash', [join(__dirname, 'fetchCompilers.sh'), kotlin], unfinished);
    if (complaints) throw new Error(`${complaints}\nThe compilers could not be fetched. It takes a Debian machine.`);
  });

  /** By the loader that came with it, which also finds its libraries; outside the project, where Kotlin names full paths. */
  const start = (program: string, args: string[]): string => {
    const libraries = LIBRARIES.map((path) => join(folder, path)).join(delimiter);
    const loader = join(folder, 'usr/lib/x86_64-linux-gnu/ld-linux-x86-64.so.2');
    return run(loader, ['--library-path', libraries, join(folder, program), ...args], folder);
  };
  const java = 'usr/lib/jvm/java-21-openjdk-amd64/bin';
  return {
    kotlinc(args: string[]): string {
      const compiler = ['-cp', join(folder, KOTLIN), 'org.jetbrains.kotlin.cli.jvm.K2JVMCompiler'];
      const home = ['-kotlin-home', join(folder, 'kotlin'), '-no-reflect', '-nowarn'];
      return start(`${java}/java`, ['-Xmx2g', ...compiler, ...home, ...args]);
    },
    javac: (args: string[]): string => start(`${java}/javac`, args),
    swiftc(args: string[]): string {
      const language = ['-swift-version', '5', '-enable-objc-interop', '-parse-as-library', '-suppress-warnings'];
      const resources = ['-resource-dir', join(folder, SWIFT, 'lib/swift')];
      return start(`${SWIFT}/bin/swift-frontend`, ['-frontend', ...language, ...resources, ...args]);
    },
  };
}

export type Compilers = Awaited<ReturnType<typeof findCompilers>>;

/** Gives nothing when all went well. */
function run(program: string, args: string[], cwd: string): string {
  const { status, signal, stdout, stderr, error } = spawnSync(program, args, {
    cwd,
    encoding: 'utf8',
    maxBuffer: 2 ** 28,
  });
  if (error) throw error;
  return status === 0 ? '' : stdout + stderr || `${program} ended with ${status ?? signal}.`;
}
