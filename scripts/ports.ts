import { type AddressInfo, createServer } from 'node:net';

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
