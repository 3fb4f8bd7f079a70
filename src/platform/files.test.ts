/*
 * Takes one file through its whole life, under a name with a space and Chinese characters.
 */
import { files } from './files';

test('a file is written, read and deleted, and one that is not there has no size and no complaint', async () => {
  const path = `${files.cachesFolder}我的 face.png`;
  // Four base64 digits without padding make three bytes.
  await files.writeBase64(path, 'AAEC');
  expect([await files.exists(path), await files.size(path), await files.readBase64(path)]).toEqual([true, 3, 'AAEC']);

  await files.delete(path);
  await files.delete(path);
  expect([await files.exists(path), await files.size(path)]).toEqual([false, 0]);
});
