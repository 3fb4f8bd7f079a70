import { Setting } from '#/core/settings/config';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { guid } from '#/services/guid';
import { shareCard } from '#/services/share';
import { doUploadQiQiu } from '#/services/upload';
import { screenshotSheet } from './screenshotSheet';

/** Uploads the screenshot and hands it to WeChat. The sheet closes after two seconds, however far that has come. */
export async function shareScreenshot(target: 'chat' | 'moments'): Promise<void> {
  setTimeout(screenshotSheet.close, 2000);
  const upload = () => doUploadQiQiu(`${guid()}.jpg`, screenshotSheet.screenShot);
  // The upload shows its own failure.
  const [, uploaded] = await to(withLoading('分享中', upload, { seconds: 5, mask: true }));
  if (!uploaded) return;

  shareCard(target, {
    type: 'imageUrl',
    title: '分享朋友圈',
    description: '分享朋友圈',
    imageUrl: uploaded.serverPath,
    userName: Setting.APPID,
  });
}
