import type { CallParams } from '#/core/routes';
import { CallType, imStore } from '../imStore';

type CallScreen = 'talkingAgent' | 'talkingAgentNoHouse' | 'talkingAgentVideoAndroid';

/** The screen that shows the connected call. */
export function screenOfCall(): [CallScreen, CallParams] {
  const { callVersion, callHouseGuid: houseGuid, callToGuid: toAccountGuid } = imStore;
  if (callVersion !== CallType.voice) return ['talkingAgentVideoAndroid', { toAccountGuid, load: false }];
  if (houseGuid) return ['talkingAgent', { houseGuid, load: false }];
  return ['talkingAgentNoHouse', { houseGuid, toAccountGuid, load: false }];
}
