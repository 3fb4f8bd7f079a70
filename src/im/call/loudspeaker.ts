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
  NativeCallBridge.routeThroughEarpiece(!isOn);
}

/** At the end of a call; otherwise voice messages would go on playing through the earpiece. */
export function resetLoudspeaker(): void {
  if (choice.get() === false) NativeCallBridge.routeThroughEarpiece(false);
  runInAction(() => choice.set(undefined));
}
