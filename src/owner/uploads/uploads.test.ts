/*
 * Runs the upload models for certificates, photos and video against a scripted server and checks
 * what is sent, which messages appear and which screens stay open. A test sets the answers, opens
 * a model through `opened`, acts as the owner would, and answers questions by the text of their
 * buttons. Picking and uploading are mocked, so a photo is just the address that the mock returns.
 * The order counts: answers must be set before the model asks for them.
 */
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import * as device from '#/platform/device';
import { getVideoCover, getVideoSize } from '#/services/files/localFiles';
import { pickVideo } from '#/services/files/media';
import { uploadFileQiQiu } from '#/services/upload';
import { pickAndUpload } from '#/ui/form/picture/pickAndUpload';
import { answerAlert, closeAlerts, toasts } from '#test/dialogs';
import { pass, settle } from '#test/scriptedServer';
import { alerts, type OwnerScene, ownerScene } from '../owner.fixture';
import { UploadVideoModel } from '../video/UploadVideo.model';
import { ImageListModel } from './ImageList.model';
import { UploadCertificateModel } from './UploadCertificate.model';

jest.mock('#/ui/form/picture/pickAndUpload');
jest.mock('#/services/files/media');
jest.mock('#/services/files/localFiles');
jest.mock('#/services/upload');

const STORED = { fileName: 'v.mov', serverPath: 'v.webm', serverPathMp4: 'v.mp4' };
let scene: OwnerScene;

beforeEach(() => {
  scene = ownerScene();
  // Without a `VideoSet`, `add` on a video would stop at its message instead of offering a choice.
  scene.server.answer(HttpConfig.QINIU_CONFI, { VideoSet: { AccessKey: 'key' } });
  jest.mocked(pickAndUpload).mockResolvedValue('new');
  jest.mocked(uploadFileQiQiu).mockResolvedValue(STORED);
  // Any code but 0 ends `take` before a cover is uploaded.
  jest.mocked(getVideoCover).mockResolvedValue({ code: 500, result: '' });
});

async function opened<Model>(detailData: object, make: () => Model): Promise<Model> {
  // Making the model starts its loading, so the answer has to be there before `make` runs.
  scene.server.answer(HttpConfig.INTERVIEW_HOUSE_DETAIL, { detailData });
  const page = make();
  await settle();
  // Puts away what opening raises, such as the daily tip, so that later answers reach the right
  // question.
  closeAlerts();
  return page;
}

const photoPage = (detailData = {}, houseGuid = 7) => {
  scene.server.answer(HttpConfig.VERIFY_IMAGE_TYPE, ['客厅']);
  return opened(detailData, () => new ImageListModel(scene.screens.visit('imageList', { houseGuid }), { houseGuid }));
};

// Mode 1 shows the identity card and mode 2 the property certificate, each with its own store of
// unsent photos. `left behind` must therefore be missing from what the second page sends.
test('with one kind of certificate shown, all that is on file goes along, but nothing left on another page', async () => {
  scene.server.answer(HttpConfig.ATTACH_PARAM, [{ FieldName: '身份证', UploadQuantity: 2 }, { FieldName: '房产证' }]);
  scene.server.answer(HttpConfig.VERIFY_UPLOAD_FILES, true);
  const pageFor = (mode: number) =>
    opened(
      { Attachs: [{ Cat: '身份证', Attachs: [{ PhotoUrl: 'filed' }] }] },
      () => new UploadCertificateModel(scene.screens.visit('uploadCertificate'), { houseGuid: 7, mode }),
    );
  jest.mocked(pickAndUpload).mockResolvedValueOnce('left behind');
  const cardPage = await pageFor(1);
  await cardPage.add('身份证', 1);
  await settle(cardPage.goBack);
  await answerAlert('确定');

  const page = await pageFor(2);
  // Only the property certificate counts here, and it is still empty; the filed card does not make
  // up for it.
  await page.submit();
  expect([page.shownSlots.length, toasts()]).toEqual([1, ['请上传产权证~']]);

  await page.add('房产证');
  await settle(page.submit);
  await answerAlert('确定');
  await pass(2000);
  const Attachs = [
    { Name: '身份证', Value: ['filed'] },
    { Name: '房产证', Value: ['new'] },
  ];
  expect([scene.bodies(HttpConfig.VERIFY_UPLOAD_FILES), scene.screens.keys()]).toMatchObject([[{ Attachs }], ['main']]);
});

test('the emblem of an identity card goes in behind its portrait, and never alone', async () => {
  scene.server.answer(HttpConfig.ATTACH_PARAM, [{ FieldName: '身份证', UploadQuantity: 2 }]);
  const page = await opened(
    {},
    () => new UploadCertificateModel(scene.screens.visit('uploadCertificate'), { houseGuid: 7 }),
  );
  const [PORTRAIT, EMBLEM] = [0, 1];
  // Mocked in the order of picking: the emblem comes first, yet its place 1 sorts it behind the
  // portrait at 0.
  jest.mocked(pickAndUpload).mockResolvedValueOnce('emblem').mockResolvedValueOnce('portrait');
  await page.add('身份证', EMBLEM);
  await page.submit();
  expect(toasts()).toEqual(['请添加身份证人像面']);
  await page.add('身份证', PORTRAIT);
  await settle(page.submit);
  await answerAlert('确定');
  expect(scene.bodies(HttpConfig.VERIFY_UPLOAD_FILES)).toMatchObject([
    { Attachs: [{ Name: '身份证', Value: ['portrait', 'emblem'] }] },
  ]);
});

// With mode 1 the property photo stays unseen. The first submission stops because no shown slot
// has a photo to send, the second because the card has place 0 but not 1; neither reaches the
// server.
test('coins for the identity card take both of its sides, whatever else waits unseen', async () => {
  nimStore.update({ appExtention: { isEnterWelfareAllowanceForUploadCertificate: true } });
  scene.server.answer(HttpConfig.ATTACH_PARAM, [{ FieldName: '身份证', UploadQuantity: 2 }, { FieldName: '房产证' }]);
  const page = await opened(
    {},
    () => new UploadCertificateModel(scene.screens.visit('uploadCertificate'), { houseGuid: 7, mode: 1 }),
  );
  await page.add('房产证');
  await page.submit();
  await page.add('身份证', 0);
  await page.submit();
  expect(toasts()).toEqual(['请添加身份证人像面', '请添加身份证国徽面']);
  expect(scene.bodies(HttpConfig.VERIFY_UPLOAD_FILES)).toEqual([]);
});

test('a certificate whose answer got lost is known to be on file, and is not sent again', async () => {
  scene.server.answer(HttpConfig.ATTACH_PARAM, [{ FieldName: '房产证' }]);
  const page = await opened(
    {},
    () => new UploadCertificateModel(scene.screens.visit('uploadCertificate'), { houseGuid: 7 }),
  );
  await page.add('房产证');
  // Both the answer to the upload and the look at what is on file get lost, so the page can't know
  // the outcome and reports an error.
  scene.server.drop(HttpConfig.VERIFY_UPLOAD_FILES);
  scene.server.drop(HttpConfig.INTERVIEW_HOUSE_DETAIL);
  await settle(page.submit);
  await answerAlert('确定');
  expect(toasts()).toEqual(['请求错误']);

  const Attachs = [{ Cat: '房产证', Attachs: [{ PhotoUrl: 'new' }] }];
  scene.server.answer(HttpConfig.INTERVIEW_HOUSE_DETAIL, { detailData: { Attachs } });
  // Now the house shows `new` on file, which settles the earlier upload: the count stays at one
  // request.
  await settle(page.submit);
  await answerAlert('确定');
  await pass(2000);
  expect([scene.bodies(HttpConfig.VERIFY_UPLOAD_FILES).length, scene.screens.keys()]).toEqual([1, ['main']]);
});

// `v.mp4` is the MP4 address of `STORED`, so the video on file is the one just sent and the page
// closes. With `other.mp4` the submission fails, but the other video takes the clip's place, so
// nothing is unsent while the page stays open.
test.each([
  ['this one', 'v.mp4', ['main']],
  ['another', 'other.mp4', ['main', 'uploadVideo']],
])('when a house has its video without an answer, and it is %s, the page knows', async (_, MediaUrl, screens) => {
  const { video } = await opened({}, () => new UploadVideoModel(scene.screens.visit('uploadVideo'), { houseGuid: 7 }));
  emit('getVideoUrl', STORED);
  scene.server.drop(HttpConfig.UPLOAD_VIDEOS);
  scene.server.answer(HttpConfig.INTERVIEW_HOUSE_DETAIL, { detailData: { Video: { MediaUrl } } });
  await settle(video.submit);
  await answerAlert('确定');
  await pass(2000);
  expect([video.isUnsent, scene.screens.keys()]).toEqual([false, screens]);
});

test('photos go in by group, and the screen does not close over an unsent video', async () => {
  scene.server.answer(HttpConfig.VERIFY_IMAGE_TYPE, ['客厅', '厨房']);
  scene.server.answer(HttpConfig.UPLOAD_VERIFY_IMAGE, true);
  const page = await photoPage({
    Photos: [
      { Desc: '厨房', PhotoUrl: 'fixed' },
      { Desc: '厨房', PhotoUrl: 'own', CanDelete: true },
      { Desc: '厨房', PhotoUrl: 'deleted', CanDelete: true },
    ],
  });
  // The kind that has photos on file comes before the empty one, though the server names it
  // second.
  expect(page.groups.map(({ name }) => name)).toEqual(['厨房', '客厅']);
  await page.add('客厅');
  // The kitchen's three photos come first, so the third of all is `deleted`.
  const [, , deleted] = page.groups.flatMap(({ photos }) => photos);
  await settle(() => deleted && page.remove(deleted));
  await answerAlert('确认');
  emit('getVideoUrl', STORED);

  await settle(page.submit);
  await answerAlert('确定');
  await pass(2000);
  // `fixed` is left out for want of `CanDelete`, `deleted` because it was removed.
  const ImgList = [
    { ImgType: '厨房', ImgUrl: 'own' },
    { ImgType: '客厅', ImgUrl: 'new' },
  ];
  expect([scene.bodies(HttpConfig.UPLOAD_VERIFY_IMAGE), alerts()]).toMatchObject([
    [{ ImgList }],
    ['您还未保存，是否退出?'],
  ]);
  await answerAlert('取消');
  await page.submit();
  expect([toasts(), page.video.isUnsent]).toEqual([['请上传图片~'], true]);
});

test('whoever asks to leave while photos are being sent is answered by the outcome', async () => {
  scene.server.answer(HttpConfig.VERIFY_IMAGE_TYPE, ['客厅']);
  const sending = scene.server.hold(HttpConfig.UPLOAD_VERIFY_IMAGE);
  const page = await photoPage();
  await page.add('客厅');
  await settle(page.submit);
  await answerAlert('确定');

  await settle(page.goBack);
  expect(alerts()).toEqual(['您还未保存，是否退出?']);
  // The refusal takes the open question away and shows the server's message; the photo is still
  // unsent, so leaving asks again.
  await sending[0]?.refuse(500, '图片太模糊');
  expect([alerts(), toasts()]).toEqual([[], ['图片太模糊']]);
  await settle(page.goBack);
  expect(alerts()).toEqual(['您还未保存，是否退出?']);
});

test('a recording goes only to the house that opened the recorder', async () => {
  // The page of house 2 is opened last and lies on top, where alone `listenOnTop` hears the event.
  const [beneath, opener] = [await photoPage({ Video: { MediaUrl: 'old' } }, 1), await photoPage({}, 2)];
  emit('getVideoUrl', STORED);
  expect([beneath, opener].map(({ video }) => video.clip?.serverPath)).toEqual(['old', 'v.webm']);
});

test.each([
  [true, 'old.mp4'],
  [false, 'old.webm'],
])('a filed video (on an iPhone: %s) plays as %s', async (isIPhone, played) => {
  // One mocked answer is enough: the copy is chosen when the filed video is shown, and `play` only
  // reads it.
  jest.spyOn(device, 'isIOS').mockReturnValueOnce(isIPhone);
  const { video } = await photoPage({ Video: { MediaUrl: 'old.webm' } });
  video.play();
  expect(scene.screens.front().params).toEqual({ videoUrl: played });
});

test('whatever is uploaded waits for its house after she has left, until it is handed in or deleted', async () => {
  scene.server.answer(HttpConfig.ATTACH_PARAM, [{ FieldName: '身份证', UploadQuantity: 2 }]);
  const certificates = () =>
    opened({}, () => new UploadCertificateModel(scene.screens.visit('uploadCertificate'), { houseGuid: 7 }));
  await (await certificates()).add('身份证', 1);
  const page = await photoPage();
  await page.add('客厅');
  emit('getVideoUrl', STORED);
  await settle(page.goBack);
  await answerAlert('确定');

  // The same house, then another: what waits is kept by house, so house 8 finds nothing.
  const [again, other] = [await photoPage(), await photoPage({}, 8)];
  const photosOf = ({ groups }: ImageListModel) =>
    groups.flatMap(({ photos }) => photos.map(({ PhotoUrl }) => PhotoUrl));
  expect([again, other].map((one) => [photosOf(one), one.video.isUnsent])).toEqual([
    [['new'], true],
    [[], false],
  ]);
  // The saved place 1 survives; a mere index would have made this lone photo 0.
  expect((await certificates()).slots[0]?.photos).toMatchObject([{ PhotoUrl: 'new', place: 1 }]);

  await settle(() => again.video.remove());
  await answerAlert('确定');
  // The photo `new` is now both waiting and on file, and shows once.
  expect([(await photoPage()).video.isUnsent, photosOf(await photoPage({ Photos: [{ PhotoUrl: 'new' }] }))]).toEqual([
    false,
    ['new'],
  ]);
});

// Both limits are compared after cutting off decimals: 60.9 s and 300.9 MB pass, 61 s and 301 MB
// do not. The player's length counts when the picker gives none, and with neither the video
// passes.
test.each([
  [60.9, undefined, 300.9, []],
  [61, undefined, 1, ['文件时长最大60s，请重新上传']],
  [undefined, 75, 1, ['文件时长最大60s，请重新上传']],
  [undefined, undefined, 1, []],
  [10, undefined, 301, ['文件超过最大300MB限制，请压缩视频后上传']],
])('a picked video of %s s, by the player %s s, and %s MB gets %j', async (seconds, played, megabytes, told) => {
  jest
    .mocked(pickVideo)
    .mockResolvedValue([undefined, { uri: 'file', fileName: '', width: 0, height: 0, data: '', seconds }]);
  jest.mocked(getVideoSize).mockResolvedValue(megabytes * 2 ** 20);
  const { video } = await photoPage();
  video.add();
  await answerAlert('本地上传');
  // Does nothing when the picker told the length, since `measuring` is not set then.
  await settle(() => video.measuring?.report(played));
  expect([toasts(), video.isUnsent]).toEqual([told, told.length === 0]);
});
