import { join } from 'node:path';
import { compileFunction } from 'node:vm';
import { build, type Plugin } from 'esbuild';
import { WebSocket } from 'ws';
import { ROOT } from '../../scripts/tools';

export type Phone = typeof import('./phone');

const withoutADevice: Plugin = {
  name: 'without a device',
  setup({ onResolve }) {
    onResolve({ filter: /^#\/platform\// }, ({ path }) => {
      if (path.endsWith('/socket')) return undefined;
      return {
        path: path.endsWith('/database') ? join(ROOT, 'test/memoryDatabase.ts') : join(__dirname, 'facilities.ts'),
      };
    });
  },
};

/** Gives a maker of phones: each has the app's own modules to itself, a real socket and a real SQLite. */
export async function phoneFactory(origin: string): Promise<() => Phone> {
  const { outputFiles } = await build({
    entryPoints: [join(__dirname, 'phone.ts')],
    bundle: true,
    platform: 'node',
    external: ['mobx', 'sql.js', '@bufbuild/protobuf'],
    define: { __LOCAL__: 'true', __DEV__: 'false', 'process.env.EXPO_PUBLIC_LOCAL_BROKERAGE': JSON.stringify(origin) },
    plugins: [withoutADevice],
    write: false,
  });
  const run = compileFunction(outputFiles[0]?.text ?? '', ['module', 'require', 'WebSocket'], {
    filename: 'phone.js',
  });
  return () => {
    const module = { exports: {} };
    run(module, require, WebSocket);
    return module.exports as Phone;
  };
}
