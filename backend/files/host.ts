import type { FastifyInstance } from 'fastify';
import { type BrokerageOptions, state } from '../brokerage';
import { originOf } from '../origin';
import { bucketOf } from './bucket';
import { type HostedFile, sendFile } from './hostedFile';
import { readSizeSuffix } from './sizeSuffix';

/** The paths that were asked for in vain. A missing picture is a fault of the app or of its tables. */
export const missingFilesOf = state(() => new Set<string>());

/** Loaded with the first picture: the drawing tools take longer to load than the whole server to start. */
const studio = (): typeof import('./studio') => require('./studio');

const KEPT_FILES = 1500;
const made = new Map<string, Promise<HostedFile | undefined>>();

/** The resource root: the app's pictures by name, the pictures of the seed, and what has been uploaded. */
export async function fileHost(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  server.get<{ Params: { '*': string } }>('/*', async (request, reply) => {
    const path = request.params['*'];
    const size = readSizeSuffix(request.url.split('?')[1] ?? '');

    const uploaded = bucketOf(brokerage).get(path);
    if (uploaded) {
      const shrinks = size && /^image\/(png|jpeg|webp)$/.test(uploaded.type);
      return sendFile(
        request,
        reply,
        shrinks
          ? await studio()
              .resize(uploaded, size)
              .catch(() => uploaded)
          : uploaded,
      );
    }

    const origin = originOf(request);
    let cause = '';
    const file = await remembered(origin + request.url, () => studio().make(path, size, origin)).catch((error) => {
      cause = ` (${error})`;
    });
    if (file) return sendFile(request, reply, file);

    missingFilesOf(brokerage).add(path);
    brokerage.log(`!!! MISSING FILE ${JSON.stringify(path)}${cause}: see backend/files/pictures`);
    return reply.code(404).send({ error: 'Document not found' });
  });
}

/** Makes each file once, also when many ask at the same moment. The one unused for longest makes room. */
function remembered(key: string, make: () => Promise<HostedFile | undefined>) {
  const file = made.get(key) ?? make();
  made.delete(key);
  made.set(key, file);
  const [oldest] = made.keys();
  if (made.size > KEPT_FILES && oldest) made.delete(oldest);
  return file;
}
