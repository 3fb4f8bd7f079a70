/*
 * Drives the voice recorder model against a mocked microphone and checks what the user sees and
 * what is sent. Each test gets a fresh visit and model from openRecorder, then calls the start and
 * end methods as a finger would. The progress callback given to the mocked start is called by
 * hand, so the limits are reached without waiting.
 */
import { ScreenVisit } from '#/core/screen';
import { removeLoading } from '#/platform/dialogs';
import { recorder } from '#/platform/recorder';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { VoiceRecorderModel } from './VoiceRecorder.model';

jest.mock('#/platform/recorder', () => ({ recorder: { prepare: jest.fn(), start: jest.fn() } }));

const TOO_SHORT = '不能发送时间小于1秒的语音';
const start = jest.mocked(recorder.start);

/**
 * The reported length comes from the stop mock, apart from the progress values a test passes in
 * itself.
 */
async function openRecorder({ allowed = true, seconds = 5 } = {}) {
  const stop = jest.fn(async () => ({ path: 'voice.aac', seconds }));
  jest.mocked(recorder.prepare).mockResolvedValue(allowed);
  // The reset also drops the calls of earlier tests, so calls[0] is this test's first recording.
  start.mockReset().mockResolvedValue({ stop });
  const visit = new ScreenVisit();
  const sendAudio = jest.fn();
  const voice = new VoiceRecorderModel(visit, sendAudio);
  // The model asks for permission in its constructor, and a touch before the answer is ignored, so
  // the check has to finish first.
  await settle();
  return { visit, voice, stop, sendAudio };
}

afterEach(() => removeLoading());

test.each([
  [0.99, [TOO_SHORT]],
  [1, []],
  [120.5, []],
])('a recording of %d seconds ends with %j', async (seconds, shown) => {
  const { voice, sendAudio } = await openRecorder({ seconds });
  await voice.startRecord();
  // A second start during a recording must be ignored; it would otherwise add a second toast to
  // the list below.
  await voice.startRecord();
  expect([voice.recordText, toasts()]).toEqual(['松开 结束', ['松开发送语音消息,语音录制中...']]);

  await voice.endRecord();
  expect([voice.recordText, toasts()]).toEqual(['按住 说话', shown]);
  // A refusal and a sent clip exclude each other: 0.99 gives the toast and no call, 1 gives the
  // call and no toast.
  expect(sendAudio.mock.calls).toEqual(shown.length ? [] : [['voice.aac', seconds]]);
});

test('each recording warns once that it is getting long', async () => {
  const { voice } = await openRecorder();
  for (const take of [0, 1]) {
    await voice.startRecord();
    // The callback belongs to one take, so the second round needs the second call's callback.
    const report = start.mock.calls[take]?.[0];
    report?.(110.2);
    expect(toasts()).toEqual(['请松开录制，已达最大录制时间']);
    removeLoading();
    // 111 is past the warning mark too, but this take has warned already, so the cleared list
    // stays empty.
    report?.(111);
    expect(toasts()).toEqual([]);
    await voice.endRecord();
  }
});

test('at two minutes a recording ends by itself and is sent, with the finger still down', async () => {
  const { voice, sendAudio } = await openRecorder({ seconds: 120.2 });
  await voice.startRecord();
  start.mock.calls[0]?.[0](120.1);
  await settle();
  // The finger lifts after the automatic end; no take is left by then, so the clip is not sent
  // twice.
  await voice.endRecord();
  expect(sendAudio.mock.calls).toEqual([['voice.aac', 120.2]]);
});

test('a finger lifted before the microphone is open still closes it', async () => {
  const { voice, stop, sendAudio } = await openRecorder();
  // Both calls run before the promise of start resolves, so the end sees a take that is not
  // running yet.
  await Promise.all([voice.startRecord(), voice.endRecord()]);
  expect(stop).toHaveBeenCalledTimes(1);
  expect([toasts(), sendAudio.mock.calls]).toEqual([[TOO_SHORT], []]);
});

test('a recorder that fails at its start or its end says so, and works the next time', async () => {
  const { voice, stop, sendAudio } = await openRecorder();
  start.mockRejectedValueOnce(new Error('no microphone'));
  await voice.startRecord();
  expect([voice.recording, toasts()]).toEqual([false, ['语音录制失败']]);

  // Here the microphone opens but the clip is lost on closing, which must free the model for the
  // third attempt just as the failed start did.
  stop.mockRejectedValueOnce(new Error('no file'));
  await voice.startRecord();
  await voice.endRecord();
  expect(toasts()).toEqual(['语音录制失败']);

  await voice.startRecord();
  await voice.endRecord();
  expect(sendAudio).toHaveBeenCalledTimes(1);
});

test('without the permission a touch does nothing', async () => {
  const { voice } = await openRecorder({ allowed: false });
  await voice.startRecord();
  expect([voice.recording, toasts(), start.mock.calls]).toEqual([false, [], []]);
});

test('a chat that closes during a recording closes the microphone in silence', async () => {
  const { visit, voice, stop, sendAudio } = await openRecorder();
  void voice.startRecord();
  visit.end();
  await voice.endRecord();
  // Ending the visit stops the microphone in the background, after start has resolved, so the test
  // waits for that.
  await settle();
  expect(stop).toHaveBeenCalledTimes(1);
  expect([toasts(), sendAudio.mock.calls]).toEqual([[], []]);
});
