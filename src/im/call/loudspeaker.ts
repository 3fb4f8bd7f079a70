import { observable, runInAction } from 'mobx';
import { NativeCallBridge } from '#/platform/callEngine';

const choice = observable.box<boolean | undefined>();

/** What the customer has chosen in this call, if anything. It outlives the screen on which they chose. */
export function chosenLoudspeaker(): boolean | undefined {
  return choice.get();
}

export function chooseLoudspeaker(isOn: boolean): void {
  runInAction(() => choice.set(isOn));
  if (isOn) NativeCallBridge.useSpeaker();
  else NativeCallBridge.useNoSpeaker();
}

/** At the end of a call: the next one begins with its screen's own setting. */
export function resetLoudspeaker(): void {
  runInAction(() => choice.set(undefined));
}
