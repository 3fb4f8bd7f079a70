/*
 * Turns the JSON text that a page posts into navigation. Known commands push a fixed screen, and
 * any other command with a `pageParams` record goes to `openPage`. The sender's address is not
 * looked at here: `BridgeWebView` checks it before it calls.
 */
import { isRecord } from '#/core/isRecord';
import { canOpenFromOutside, jump, openFromOutside, push } from '#/core/navigation';
import { readJson } from '#/core/readJson';
import type { ScreenVisit } from '#/core/screen';
import { companion } from '#/services/herAgents';

/** Does what a page asks for. A message that is unreadable, or lacks what its command needs, does nothing. */
export function analyzePostMsg(text: string, visit: ScreenVisit): void {
  const message = readJson(text);
  if (!isRecord(message)) return;
  const command = message.command || message.type;
  const guid = asText(message.houseGuid) ?? asText(isRecord(message.data) && message.data.guid);
  const articleGuid = asText(message.articleguid);

  switch (command) {
    case 'push_new_house':
      if (guid) push('newEstateDetail', { estateGuid: guid, ...companion() });
      break;
    case 'push_rent_house':
    case 'push_sell_house':
      if (guid) push('houseDetail', { guid, ...companion() });
      break;
    case 'push_article_detail':
      if (articleGuid) push('articleView', { guid: articleGuid });
      break;
    case 'push_home_page':
      jump('homePage');
      break;
    default:
      if (command && isRecord(message.pageParams)) openPage(message.pageParams, visit);
  }
}

function openPage({ page, ...params }: Record<string, unknown>, visit: ScreenVisit): void {
  // Comes before the close, so that a refused page does not cost the customer the current screen.
  // The close in turn comes before the opening, so that the new screen takes the old one's place.
  if (!canOpenFromOutside(page, params)) return;
  if (params.isPopPage) visit.close();
  openFromOutside(page, params);
}

function asText(value: unknown): string | undefined {
  return typeof value === 'string' && value ? value : undefined;
}
