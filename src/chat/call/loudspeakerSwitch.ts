import { chooseLoudspeaker, chosenLoudspeaker } from '#/im/call/loudspeaker';
import { ISIOS } from '#/platform/device';
import { showInfo } from '#/platform/dialogs';

/** The switch of a screen on which it stands at `atFirst`. On iOS it can only be turned on. */
export function loudspeakerSwitch(atFirst: boolean) {
  const isOn = chosenLoudspeaker() ?? atFirst;
  if (ISIOS) return { isOn, label: '放大声音', onPress: turnOnLoudspeaker };
  return isOn
    ? { isOn, label: '扬声器', onPress: turnOffLoudspeaker }
    : { isOn, label: '听筒', onPress: turnOnLoudspeaker };
}

export function turnOnLoudspeaker(): void {
  chooseLoudspeaker(true);
  showInfo('使用扬声器播放');
}

function turnOffLoudspeaker(): void {
  chooseLoudspeaker(false);
  showInfo('使用听筒模式');
}
