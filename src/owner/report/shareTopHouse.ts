/*
 * Shares one house to WeChat with the same card for both targets: moments get the web link that
 * `recordHouseShare` returns, a chat gets the path of the mini program.
 */
import { RENT, SALE } from '#/core/records/house';
import type { HouseWeekReport } from '#/core/records/owner';
import { Constants } from '#/core/settings/Constants';
import { miniProgramPath, recordHouseShare } from '#/services/houseShare';
import { shareMiniToWeChat, shareToTimeline } from '#/services/share';

/** Shares the house of a report, and posts the record of that without waiting. Nothing happens without the house. */
export function shareTopHouse({ detail: house, agent }: HouseWeekReport, target: 'chat' | 'moments'): void {
  if (!house) return;
  // Without a first agent the guid becomes '0', and a trade other than `RENT` counts as `SALE`, so
  // both ways of sharing receive complete values.
  const shared = { house, agentGuid: agent?.[0]?.guid ?? '0', tradeType: house.tradeType === RENT ? RENT : SALE };
  const link = recordHouseShare(shared);
  const { title } = house;
  const card = { about: house, title, description: title, img_small: house.coverImage || Constants.DEFAULT_HOUSE };
  const page = miniProgramPath(shared);
  if (target === 'moments') void shareToTimeline({ ...card, webpageUrl: link, path: link });
  else void shareMiniToWeChat({ ...card, webpageUrl: page, path: page });
}
