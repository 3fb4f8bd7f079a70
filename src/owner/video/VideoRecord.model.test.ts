/*
 * Drives the recording model with a fake camera whose record promise is settled by hand. Each test
 * starts from a fresh scene, and recording() brings a page to the point where a clip is running.
 * From there the tests follow an interruption, the time limit, a failed upload, the restored draft
 * and the hand-over.
 */
import { on } from '#/core/events';
import { ScreenVisit } from '#/core/screen';
import { files } from '#/platform/files';
import { uploadFileQiQiu } from '#/services/upload';
import { toasts } from '#test/dialogs';
import { pass, settle } from '#test/scriptedServer';
import { type OwnerScene, ownerScene } from '../owner.fixture';
import { VideoRecordModel } from './VideoRecord.model';

jest.mock('#/services/upload');

let scene: OwnerScene;
/**
 * Ends the latest record call: with an address like a stopped camera, with nothing like an
 * interrupted one.
 */
let endRecording: (uri?: string) => void;

beforeEach(() => {
  scene = ownerScene();
});

async function recording() {
  const page = new VideoRecordModel(new ScreenVisit(), { houseId: 1 });
  page.attach({ record: () => new Promise((resolve) => (endRecording = resolve)), stop: () => endRecording('clip') });
  await settle();
  await settle(page.toggleRecording);
  return page;
}

test('an interrupted recording resets the button, and the next one gets its own 50 seconds', async () => {
  const page = await recording();
  page.toggleFacing();
  await pass(30_000);
  await settle(() => endRecording());
  expect([page.isRecording, page.uri, page.facing]).toEqual([false, undefined, 'back']);

  await settle(page.toggleRecording);
  // The first countdown, 30 seconds old at the interruption, would have fired 20 seconds into this
  // recording had it not been cancelled.
  await pass(49_000);
  expect(page.isRecording).toBe(true);
  await pass(1000);
  expect([page.isRecording, page.uri]).toEqual([false, 'clip']);
});

test('a recording survives a failed upload and a closed app, and is handed over when the screen has closed', async () => {
  const first = await recording();
  await settle(first.toggleRecording);
  jest.mocked(uploadFileQiQiu).mockRejectedValueOnce('上传失败~');
  await first.send();
  expect([toasts(), first.upload.percent, first.uri]).toEqual([['上传失败~'], undefined, 'clip']);

  // An app that is closed ends no visit.
  jest.spyOn(files, 'exists').mockResolvedValue(true);
  // The draft's key contains the house id, so house 2 finds nothing while house 1 gets its clip
  // back.
  const ofAnotherHouse = new VideoRecordModel(new ScreenVisit(), { houseId: 2 });
  const page = new VideoRecordModel(scene.screens.visit('videoRecord'), { houseId: 1, params: { mark: 1 } });
  await settle();
  expect([ofAnotherHouse.uri, page.uri]).toEqual([undefined, 'clip']);
  const stored = { fileName: 'v', serverPath: 'v.webm', serverPathMp4: 'v.mp4' };
  jest.mocked(uploadFileQiQiu).mockResolvedValueOnce(stored);
  const heard: unknown[] = [];
  // Noting the front screen at the moment of the event shows that the visit was closed first.
  const stop = on('getVideoUrl', (video) => heard.push(video, scene.screens.front().key));
  await page.send();
  stop();
  expect(heard).toEqual([{ ...stored, mark: 1 }, 'homePage']);
});
