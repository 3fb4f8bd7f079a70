import { when } from 'mobx';
import { emit } from '#/core/events';
import { currentScene, onNavigation, push } from '#/core/navigation';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { type Failure, to } from '#/core/to';
import type { MediaEnd } from '#/platform/call/MediaSession';
import { NativeCallBridge } from '#/platform/callEngine';
import { cancelSheets, showFail } from '#/platform/dialogs';
import { playClip, soundPlay, soundStop } from '#/platform/sound';
import { isRefusal, NO_ANSWER } from '../client/EventBus';
import type { CallAnswer, IncomingCall } from '../client/SocketClient';
import { CallStatus, CallType, imStore } from '../imStore';
import { myAccountGuid } from '../sessions/askServer';
import { resetLoudspeaker } from './loudspeaker';
import { connectVoice, MEDIA_SERVER } from './media';

export const RING_TONE = `${HttpConfig.IMAGEURL}/raing_ing.mp3`;
const END_TONE = `${HttpConfig.IMAGEURL}/raing_reject.mp3`;
const ENDED = 1;
/** Servers let a call ring for half a minute. One that rings longer has had its outcome lost with the connection. */
const LONGEST_RING_MS = 45_000;

const MEDIA_FAILURES: Record<Exclude<MediaEnd, 'ended'>, string> = {
  noMicrophone: '请打开麦克风权限',
  noCamera: '请打开相机权限',
  unreachable: '无法连接通话服务器，请稍后再试',
  refused: '通话连接失败，请重新拨打',
  lost: '网络连接已断开，通话结束',
};

/** The request of a call that has no outcome yet. `callStatus` is still idle and `callGuid` empty meanwhile. */
let placing: Promise<void> | undefined;

/** The incoming call that the customer has accepted on this device, and not on another of hers. */
let acceptedHere: string | undefined;
/** A call that has ended here while the server could not be told. */
let untoldHangUp: string | undefined;

/** Being placed, ringing or connected. There is one call at a time. */
export function isCallUnderWay(): boolean {
  return placing !== undefined || imStore.callStatus !== CallStatus.idle;
}

/** To be asked before a call is placed. Where the device cannot carry one, the customer is told. */
export function checkCanCall(): boolean {
  if (!canCall()) showFail('当前设备暂不支持通话');
  return canCall();
}

function canCall(): boolean {
  return !!MEDIA_SERVER.ip && NativeCallBridge.isAvailable();
}

/** Places a call. A request that the server refuses changes nothing. */
export function call(
  from: string,
  callee: string,
  houseGuid = '',
  nextAccountGuids = '',
  type: CallType = CallType.voice,
) {
  const client = imStore.imObject;
  if (isCallUnderWay()) return;
  if (!imStore.loginStaus || !client) {
    showFail('尚未链接到IM服务器');
    soundStop();
    emit('TalkExit', {});
    return;
  }

  const isSameCustomer = imStore.watchCustomer();
  imStore.update({ callGuid: '' });
  placing = to(client.callUser(from, callee, houseGuid, nextAccountGuids, type)).then(([, answer]) => {
    if (!isSameCustomer()) return;
    placing = undefined;
    if (answer) {
      ring({ refGuid: answer.msg, fromGuid: from, toGuid: callee, houseGuid, callType: type });
      return;
    }
    // The call screen has been left, and no bubble will come by which to end its ring tone.
    if (imStore.callShowFloat) soundStop();
    resumeHeartbeat();
  });
}

/** Refuses the call or hangs up. It ends when the server says so, or here when the server cannot be told. */
export async function callReject(): Promise<void> {
  if (placing) {
    await placing;
    if (!imStore.callGuid) {
      soundStop();
      emit('TalkExit', {});
    }
  }
  await answerCall(false);
}

export function callAllow(): Promise<void> {
  acceptedHere = imStore.callGuid;
  return answerCall(true);
}

/** The login ends: hangs up without waiting for the server, and leaves nothing for the next customer. */
export function abandonCall(): void {
  untoldHangUp = undefined;
  if (!isCallUnderWay()) return;
  placing = undefined;
  if (imStore.callGuid) void tellHangUp(imStore.callGuid);
  endCall();
  imStore.update({ callGuid: '', callFromGuid: '', callToGuid: '', callHouseGuid: '' });
}

/** After a new connection: the agent must not stay in a call that the customer left while the old one was down. */
export async function repeatHangUp(): Promise<void> {
  const callGuid = untoldHangUp;
  if (callGuid && (await tellHangUp(callGuid)) && untoldHangUp === callGuid) untoldHangUp = undefined;
}

/** Tells whether the server heard it; a refusal means that it knows the call no longer. */
async function tellHangUp(callGuid: string): Promise<boolean> {
  if (!imStore.imObject) return false;
  const [failure] = await to(imStore.imObject.sendCallEventOpt(callGuid, false));
  return !failure || isHeard(failure);
}

/** A line that is still logging in refuses whatever it is told, and nobody hears of it. */
function isHeard(failure: Failure): boolean {
  return imStore.loginStaus && isRefusal(failure);
}

/** The bubble leads back to the call from wherever no call screen is in front: it can always be answered and ended. */
onNavigation(() => imStore.update({ callShowFloat: !currentScene()?.startsWith('talking') }));

/** An agent calls. Who is talking already, or has no engine, refuses without being disturbed. */
export function oncall(incoming: IncomingCall): void {
  if (incoming.refGuid === imStore.callGuid) return;
  if (isCallUnderWay() || !canCall()) {
    void tellHangUp(incoming.refGuid);
    return;
  }
  ring(incoming);
  playClip(RING_TONE, { kind: 'ring' });
  // One would cover the buttons that take the call.
  cancelSheets();
  push('talkingView', { callHouseGuid: incoming.houseGuid });
}

function isIncoming(): boolean {
  return imStore.callFromGuid !== myAccountGuid();
}

/** The call was accepted, refused or ended, by either side. */
export async function oncallopt({ refGuid, opt, fromGuid, toGuid }: CallAnswer): Promise<void> {
  // A busy agent's refusal follows the answer to the request at once.
  if (placing) await placing;
  if (!refGuid || refGuid !== imStore.callGuid) return;
  if (opt === ENDED) {
    // The media server may have said so first.
    if (isCallUnderWay()) endedByServer();
    return;
  }

  soundStop();
  if (imStore.callStatus !== CallStatus.ringing) return;
  if (isIncoming() && acceptedHere !== refGuid) {
    endCall({ quietly: true });
    return;
  }
  const callStatus = CallStatus.connected;
  imStore.update({ callStatus, callStartTime: new Date(), callFromGuid: fromGuid, callToGuid: toGuid });
  watchMedia(refGuid);
  void connectVoice();
  emit('TalkChangeShow', callStatus);
  emit('TalkChangeBegin', toGuid);
}

function ring({ refGuid, fromGuid, toGuid, houseGuid, callType }: IncomingCall): void {
  imStore.update({
    callStatus: CallStatus.ringing,
    callGuid: refGuid,
    callFromGuid: fromGuid,
    callToGuid: toGuid,
    callHouseGuid: houseGuid,
    callVersion: callType === CallType.video ? CallType.video : CallType.voice,
  });
  NativeCallBridge.prepare();

  const limit = setTimeout(giveUp, LONGEST_RING_MS, refGuid);
  when(
    () => imStore.callStatus !== CallStatus.ringing,
    () => clearTimeout(limit),
  );
}

/** A call without its voice or its camera is over. The media server also tells an end that messaging has missed. */
function watchMedia(callGuid: string): void {
  const stopListening = NativeCallBridge.addMediaEndListener((why) => {
    if (why === 'ended') return endedByServer();
    showFail(MEDIA_FAILURES[why]);
    giveUp(callGuid);
  });
  when(
    () => imStore.callStatus !== CallStatus.connected,
    () => stopListening(),
  );
}

function endedByServer(): void {
  if (imStore.callStatus === CallStatus.connected) imStore.update({ callHouseGuid: '' });
  endCall();
}

function giveUp(callGuid: string): void {
  untoldHangUp = callGuid;
  endCall();
  void repeatHangUp();
}

async function answerCall(allow: boolean): Promise<void> {
  const { imObject: client, callGuid } = imStore;
  if (!callGuid || !client) return;
  if (isIncoming()) soundStop();

  const [failure] = await to(client.callOpt(callGuid, allow));
  if (failure && callGuid === imStore.callGuid && isCallUnderWay()) {
    // Without a line there is no message, but who has accepted waits for a voice.
    const told = (isHeard(failure) && failure.msg) || (allow && '网络连接已断开，未能接听');
    if (told) showFail(told);
    if (!isHeard(failure)) untoldHangUp = callGuid;
    // It is repeated after the next login, which must not wait for a heartbeat to find the line dead.
    if (failure.code === NO_ANSWER) client.giveUp();
    endCall();
  }
  resumeHeartbeat();
}

function endCall({ quietly = false } = {}): void {
  if (imStore.callStatus === CallStatus.connected) NativeCallBridge.stop();
  imStore.update({ callStatus: CallStatus.idle, callTour: '' });
  resetLoudspeaker();
  if (!quietly) soundPlay(END_TONE);
  resumeHeartbeat();
  emit('TalkExit', {});
}

/** The client stops its heartbeat for a call. Without it a line that dies later would go unnoticed. */
function resumeHeartbeat(): void {
  if (imStore.loginStaus && !isCallUnderWay()) imStore.imObject?.startTimerHeart(myAccountGuid());
}
