import type { FastifyInstance } from 'fastify';
import { type BrokerageOptions, state } from '../brokerage';
import { originOf } from '../origin';
import { bucketOf } from './bucket';
import { type HostedFile, sendFile } from './hostedFile';
import { rememberLatest } from './rememberLatest';
import { readSizeSuffix } from './sizeSuffix';

/** The paths that were asked for in vain. A missing picture is a fault of the app or of its tables. */
export const missingFilesOf = state(() => new Set<string>());

/** Loaded with the first picture: the drawing tools take longer to load than the whole server to start. */
const studio = (): typeof import('./studio') => require('./studio');

const remembered = rememberLatest<Promise<HostedFile | undefined>>(1500);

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
