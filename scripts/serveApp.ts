import { readFileSync } from 'node:fs';
import { extname, relative, sep } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { FastifyPluginAsync } from 'fastify';
import { buildWeb, filesIn } from './webBuild';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

/** The app for a brokerage to serve: that of the bundler running at `APP_BUNDLER`, else a build of the sources. */
export async function currentApp(settings?: Record<string, string>, onBuild?: () => void): Promise<FastifyPluginAsync> {
  const bundler = process.env.APP_BUNDLER;
  return bundler ? serveFromBundler(bundler) : serveBuild(await buildWeb(settings, onBuild));
}

/** Serves a finished build, compressed, as a web server would. */
export function serveBuild(folder: string): FastifyPluginAsync {
  const files = new Map(filesIn(folder).map((file) => [relative(folder, file).replaceAll(sep, '/'), file]));
  const compressed = new Map<string, Buffer>();

  return async (server) => {
    server.get<{ Params: { '*': string } }>('/*', (request, reply) => {
      const name = request.params['*'] || 'index.html';
      const file = files.get(name);
      if (!file) return reply.callNotFound();

      // Every name but that of the page holds a hash of its content.
      reply.header('cache-control', name === 'index.html' ? 'no-cache' : 'public, max-age=31536000, immutable');
      reply.type(TYPES[extname(name)] ?? 'application/octet-stream').header('vary', 'accept-encoding');
      if (name.endsWith('.png') || !request.headers['accept-encoding']?.includes('gzip')) return readFileSync(file);

      if (!compressed.has(name)) compressed.set(name, gzipSync(readFileSync(file)));
      return reply.header('content-encoding', 'gzip').send(compressed.get(name));
    });
  };
}

/** Hands on what a running bundler makes, without its reloads: an edit does not disturb a test under way. */
function serveFromBundler(bundler: string): FastifyPluginAsync {
  return async (server) => {
    server.get('/*', async (request, reply) => {
      // The bundler would answer any address with the app's page.
      if (!/^\/(\?|$|assets\b|favicon|_expo\/)|\.(bundle|map)\b/.test(request.url)) return reply.callNotFound();
      const answer = await fetch(bundler + request.url, { headers: { accept: request.headers.accept ?? '*/*' } });
      reply.code(answer.status).type(answer.headers.get('content-type') ?? 'application/octet-stream');
      return Buffer.from(await answer.arrayBuffer());
    });
  };
}
