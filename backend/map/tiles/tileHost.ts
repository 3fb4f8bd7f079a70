import type { FastifyInstance } from 'fastify';
import { rememberLatest } from '../../files/rememberLatest';

const ZOOMS = { least: 9, most: 20 };

/** Loaded with the first tile, like the drawing tools of the file host. */
const painter = (): typeof import('./drawTile') => require('./drawTile');

const remembered = rememberLatest<Promise<Buffer>>(2000);

/** The ground of the map in GCJ-02, drawn from the seed. */
export async function tileHost(server: FastifyInstance) {
  server.get<{ Params: Record<'zoom' | 'x' | 'y', string> }>('/:zoom/:x/:y.png', async ({ params }, reply) => {
    const tile = { zoom: Number(params.zoom), x: Number(params.x), y: Number(params.y) };
    const { zoom, x, y } = tile;
    const isOnEarth = [x, y].every((index) => index >= 0 && index < 2 ** zoom);
    if (![zoom, x, y].every(Number.isInteger) || zoom < ZOOMS.least || zoom > ZOOMS.most || !isOnEarth) {
      return reply.code(404).send({ error: 'No such tile' });
    }
    const picture = await remembered(`${zoom}/${x}/${y}`, () => painter().drawTile(tile));
    return reply.type('image/png').header('cache-control', 'max-age=3600').send(picture);
  });
}
