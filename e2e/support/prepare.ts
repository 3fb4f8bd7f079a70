import { ensureBrowser } from '../../scripts/browser';
import { currentApp } from '../../scripts/serveApp';

/** Once, before the workers start and would each do it. */
export default async function prepare(): Promise<void> {
  await ensureBrowser();
  await currentApp();
}
