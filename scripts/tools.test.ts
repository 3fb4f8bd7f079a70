/*
 * Runs `makeOnce` in a new temporary folder, with the file `last` as the proof of a whole build.
 */
import { existsSync, mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { makeOnce } from './tools';

test('a build that was interrupted is neither kept nor served, and the next one takes its place', async () => {
  const folder = join(mkdtempSync(join(tmpdir(), 'corvel-')), 'build');
  const make = (...files: string[]) =>
    makeOnce(folder, 'last', async (unfinished) => {
      for (const file of files) writeFileSync(join(unfinished, file), '');
    });
  await expect(make('first')).rejects.toThrow('interrupted');
  expect(existsSync(folder)).toBe(false);

  // An empty folder has no proof, so it must be replaced.
  mkdirSync(folder);
  await make('first', 'last');
  expect(existsSync(join(folder, 'last'))).toBe(true);
  // This would write no proof and reject if it built again; passing shows that the whole folder is
  // reused.
  await make();
});
