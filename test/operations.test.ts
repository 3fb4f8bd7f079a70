/*
 * Compares what the app calls with what the local brokerage declares. One side is a list of
 * patterns made from the server's operations; the other is found by searching the app's source for
 * service calls. Each called operation is then run against a scripted server, and the request it
 * makes must fit a pattern.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { scriptServer, settle } from './scriptedServer';

const SRC = join(__dirname, '../src');
const API = join(SRC, 'services/api');

type Service = Record<string, (...values: unknown[]) => Promise<unknown>>;

/** As "GET /api/real/house/:guid". Asked of a process of its own, because the server's code does not run on a phone. */
function declaredOperations(): RegExp[] {
  // The relative path is resolved from the working directory, so the tests must be started in the
  // folder that holds `backend`.
  const script = `for (const { method, path } of require('./backend/operations').operations) console.log(method, '/api' + path)`;
  const lines = execFileSync(process.execPath, ['--import', 'tsx', '-e', script], { encoding: 'utf8' });
  return lines
    .trim()
    .split('\n')
    .map((line) => new RegExp(`^${line.replace(/:\w+/g, '[^/]*').replace(/\/$/, '')}/?$`));
}

/** The operations that the app names outside its tests, as `Service.name` or `{ name } = Service`. */
function calledOperations() {
  const code = readdirSync(SRC, { recursive: true, encoding: 'utf8' })
    .map((name) => join(SRC, name))
    .filter((file) => /(?<!\.test|\.fixture)\.tsx?$/.test(file) && !file.startsWith(API))
    .map((file) => readFileSync(file, 'utf8'))
    .join('');
  // A set, since the same operation may be named in many places.
  const named = new Set(code.match(/\w+Service\.\w+/g));
  // Adds names taken out of a service by destructuring, which the search above cannot see.
  for (const [, names = '', service] of code.matchAll(/const \{([^}]*)\} = (\w+Service);/g)) {
    for (const name of names.split(',')) named.add(`${service}.${name.trim()}`);
  }

  return readdirSync(API)
    .flatMap((file) => Object.entries<Service>(require(join(API, file))))
    .filter(([service]) => service !== 'MapService')
    .flatMap(([service, operations]) =>
      Object.entries(operations).map(([name, run]) => ({ name: `${service}.${name}`, run })),
    )
    .filter(({ name }) => named.has(name));
}

test('the local brokerage declares every operation that the app calls', async () => {
  const declared = declaredOperations();
  const called = calledOperations();
  const { requests } = scriptServer();
  const missing: string[] = [];

  for (const { name, run } of called) {
    // Only the request matters here, so a rejected result is ignored.
    await settle(() => run({}).catch(() => {}));
    // Empties the record, so the next operation is not judged by this one's requests. Only the
    // first request counts; with none, `no request` fits no pattern and is reported.
    const [request] = requests.splice(0);
    const asked = request ? `${request.method} ${request.path}` : 'no request';
    if (!declared.some((operation) => operation.test(asked))) missing.push(`${name}: ${asked}`);
  }

  // Guards against a search that finds nothing and so passes.
  expect(called.length).toBeGreaterThan(0);
  expect(missing).toEqual([]);
}, 120_000);
