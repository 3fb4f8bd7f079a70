/*
 * Runs one voice recording at a time, from finger down to finger up, and passes a long enough clip
 * to sendAudio. A take is stored before the microphone has opened, so a release, the two-minute
 * limit or the end of the visit can all find it and wait for it. The recording flag says whether
 * the finger's press still counts, while the take stays until the microphone is closed.
 */
import { makeModel } from '#/core/model';
import { askPermission } from '#/core/permission';
import type { ScreenVisit } from '#/core/screen';
import { type Pair, to } from '#/core/to';
import { ISANDROID } from '#/platform/device';
import { removeLoading, showFail, showInfo } from '#/platform/dialogs';
import { type Recording, recorder } from '#/platform/recorder';

export type SendAudio = (path: string, seconds: number) => unknown;

const SHORTEST_SECONDS = 1;
const WARNING_SECONDS = 110;
const LONGEST_SECONDS = 120;
const FAILED = '语音录制失败';
const TOO_SHORT = '不能发送时间小于1秒的语音';
const RATIONALE = { title: '请求录音权限', message: '需要访问您的麦克风，以便您可以录制音频', buttonPositive: '确认' };

/** One press of the button. The microphone takes a moment to open, and the finger may be gone by then. */
interface Take {
  started: Promise<Pair<Recording>>;
  isRunning: boolean;
  /** The toast that stands while the finger is down. */
  hint: number;
  hasWarned: boolean;
}

export class VoiceRecorderModel {
  recording = false;
  private hasPermission = false;
  private take: Take | undefined;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly sendAudio: SendAudio,
  ) {
    makeModel(this);
    // The function is passed without its receiver and uses this, so it depends on being bound to
    // the model.
    visit.onEnd(this.discard);
    void this.checkRecordingPermission();
  }

  get recordText(): string {
    return this.recording ? '松开 结束' : '按住 说话';
  }

  async startRecord() {
    // The take outlives the recording flag, so a quick second press is refused until the last clip
    // has been closed.
    if (this.take || !this.hasPermission) return;
    const take: Take = {
      started: to(recorder.start((seconds) => this.follow(take, seconds))),
      isRunning: false,
      hint: showInfo('松开发送语音消息,语音录制中...', LONGEST_SECONDS),
      hasWarned: false,
    };
    this.take = take;
    this.recording = true;

    const [error] = await take.started;
    // Turns true only once the microphone is open; endRecord uses it to tell a press that was too
    // quick.
    take.isRunning = !error;
    if (error && this.recording) await this.endRecord();
  }

  async endRecord() {
    const { take } = this;
    if (!take || !this.recording) return;
    removeLoading();
    // Cleared before the first await, so a second call, say a release after the time limit,
    // returns at the guard.
    this.recording = false;

    // Must be read before the await: startRecord may set it to true while this method waits for
    // the microphone.
    const wasRunning = take.isRunning;
    const [notStarted, running] = await take.started;
    const [, clip] = running ? await to(running.stop()) : [];
    this.take = undefined;

    if (notStarted) this.refuse(FAILED);
    else if (!wasRunning) this.refuse(TOO_SHORT);
    else if (clip) this.finishedRecording(clip.path, clip.seconds);
    else if (!ISANDROID) this.refuse(FAILED);
  }

  private finishedRecording(path: string, seconds: number) {
    if (seconds < SHORTEST_SECONDS) this.refuse(TOO_SHORT);
    else this.sendAudio(path, seconds);
  }

  private async checkRecordingPermission() {
    if (!(await askPermission('RECORD_AUDIO', RATIONALE))) return;
    const [, isAllowed = false] = await to(recorder.prepare());
    this.hasPermission = isAllowed;
  }

  private follow(take: Take, seconds: number) {
    // endRecord clears the recording flag at once, so at 120 the next line returns and no warning
    // follows.
    if (seconds >= LONGEST_SECONDS) void this.endRecord();
    if (!this.recording || take.hasWarned || seconds <= WARNING_SECONDS) return;
    removeLoading();
    take.hint = showInfo('请松开录制，已达最大录制时间', 10);
    take.hasWarned = true;
  }

  /** The button goes while the finger is down: the microphone must not stay on. */
  private async discard() {
    // The take is left in place, so no new recording can start once the visit is over. With the
    // flag cleared, a later endRecord returns early and sends nothing.
    if (!this.take || !this.recording) return;
    this.recording = false;
    removeLoading(this.take.hint);
    const [, running] = await this.take.started;
    if (running) await to(running.stop());
  }

  private refuse(reason: string) {
    if (!this.visit.ended) showFail(reason, 1);
  }
}
