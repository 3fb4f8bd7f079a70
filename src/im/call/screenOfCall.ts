/*
 * Picks the screen and its parameters for a connected call from the call fields of imStore, with
 * the call type decided before anything about a house.
 */
import type { CallParams } from '#/core/routes';
import { CallType, imStore } from '../imStore';

type CallScreen = 'talkingAgent' | 'talkingAgentNoHouse' | 'talkingAgentVideoAndroid';

/** The screen that shows the connected call. */
export function screenOfCall(): [CallScreen, CallParams & { vrUrl?: string }] {
  const { callVersion, callHouseGuid: houseGuid, callToGuid: toAccountGuid, callTour: vrUrl } = imStore;
  if (callVersion !== CallType.voice) return ['talkingAgentVideoAndroid', { toAccountGuid, load: false }];
  // A house takes precedence over a tour: with both set, vrUrl is not passed on.
  if (houseGuid) return ['talkingAgent', { houseGuid, load: false }];
  if (vrUrl) return ['talkingAgent', { vrUrl, toAccountGuid, load: false }];
  return ['talkingAgentNoHouse', { houseGuid, toAccountGuid, load: false }];
}
