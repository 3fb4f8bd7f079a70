import { type AddressInfo, createServer } from 'node:net';
import { join } from 'node:path';
import { BUILD_FOLDER } from './tools';

/** Where a brokerage for people listens, and the file in which the one of that port remembers its customers. */
export async function brokeragePlace(host = '127.0.0.1') {
  const port = await freePort(4600, host);
  return { host, port, memoryFile: join(BUILD_FOLDER, `brokerage-${port}.json`) };
}

/** The wished port when it is free, since a browser keeps its login per address; else any free one. */
export function freePort(wished: number, host?: string): Promise<number> {
  return new Promise((resolve, reject) => {
    const probe = createServer();
    probe.on('error', (error) => (wished === 0 ? reject(error) : resolve(freePort(0, host))));
    probe.listen(wished, host, () => {
      const { port } = probe.address() as AddressInfo;
      probe.close(() => resolve(port));
    });
  });
}
