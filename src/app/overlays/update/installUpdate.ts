import { log } from '#/core/log';
import { nimStore } from '#/core/nimStore';
import { requestPermission } from '#/core/permission';
import type { AppVersion } from '#/core/records/version';
import { getCompanyConfig } from '#/core/settings/editions';
import { setting } from '#/core/settings/environment';
import { ISANDROID } from '#/platform/device';
import { showInfo } from '#/platform/dialogs';
import { links } from '#/platform/links';
import { packages } from '#/platform/packages';

const PACKAGE_TYPE = 'application/vnd.android.package-archive';

/** A file of the right name may be half a download, so only what this run has finished is trusted. */
const finished = new Set<string>();
let isDownloading = false;

/** Opens the shop's page. An Android app that comes from no shop downloads the package and hands it to the installer. */
export async function installUpdate({ version = '', path }: AppVersion): Promise<void> {
  if (!path) return;
  try {
    if (!ISANDROID || setting('androidShop') === 'on') await links.open(path);
    else if (await requestPermission('WRITE_EXTERNAL_STORAGE')) await installPackage(path, version);
    else showInfo('您未授权存储访问权限, 无法下载更新文件');
  } catch (error) {
    log.warn('The update did not start', error);
  }
}

async function installPackage(address: string, version: string): Promise<void> {
  const file = packageFile(version);
  if (finished.has(file) && (await packages.exists(file))) return packages.install(file, PACKAGE_TYPE);

  showInfo('正在后台下载中，请勿关闭应用', 3);
  if (isDownloading) return;
  isDownloading = true;
  finished.delete(file);
  const downloaded = await download(address, file, version).finally(() => {
    isDownloading = false;
  });
  finished.add(file);
  await packages.install(downloaded, PACKAGE_TYPE);
}

async function download(address: string, file: string, version: string): Promise<string> {
  if (await packages.exists(file)) await packages.remove(file);
  const { appName } = nimStore;
  return packages.download(address, file, { title: appName + version, description: appName, type: PACKAGE_TYPE });
}

function packageFile(version: string): string {
  if (!nimStore.downAPKRundomNum) nimStore.update({ downAPKRundomNum: Math.floor(Math.random() * 100) + 1 });
  // The version is the server's text: it must not be able to name another folder.
  const digits = String(version).replace(/[^\d.]/g, '');
  return `${packages.folder()}/${getCompanyConfig().versionKey}-customer-${digits}${nimStore.downAPKRundomNum}.apk`;
}
