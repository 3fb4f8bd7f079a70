import { join } from 'node:path';
import { compileFunction } from 'node:vm';
import { build, type Plugin } from 'esbuild';
import { WebSocket } from 'ws';
import { ROOT } from '../../scripts/tools';

export type Phone = typeof import('./phone');

/** Gives a maker of phones: each has the app's own modules to itself, a real socket and a real SQLite. */
export function phoneFactory(origin: string): Promise<() => Phone> {
  return bundlePhone(origin, join(__dirname, 'phone.ts'), join(__dirname, 'facilities.ts'));
}

/** The same for any part of the app. `facilities` stands for `src/platform`; each phone may get globals of its own. */
export async function bundlePhone<Exports>(origin: string, entry: string, facilities: string) {
  const { outputFiles } = await build({
    entryPoints: [entry],
    bundle: true,
    platform: 'node',
    external: ['mobx', 'sql.js', '@bufbuild/protobuf'],
    define: { __LOCAL__: 'true', __DEV__: 'false', 'process.env.EXPO_PUBLIC_LOCAL_BROKERAGE': JSON.stringify(origin) },
    plugins: [withoutADevice(facilities)],
    write: false,
  });
  return (own: Record<string, unknown> = {}) => {
    const module = { exports: {} };
    const globals = { module, require, WebSocket, ...own };
    const run = compileFunction(outputFiles[0]?.text ?? '', Object.keys(globals), { filename: 'phone.js' });
    run(...Object.values(globals));
    return module.exports as Exports;
  };
}

function withoutADevice(facilities: string): Plugin {
  return {
    name: 'without a device',
    setup({ onResolve }) {
      onResolve({ filter: /^#\/platform\// }, ({ path }) => {
        if (path.endsWith('/socket')) return undefined;
        return { path: path.endsWith('/database') ? join(ROOT, 'test/memoryDatabase.ts') : facilities };
      });
    },
  };
}
