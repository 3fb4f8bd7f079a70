import type { Agent } from '#/core/records/agent';
import { Setting } from '#/core/settings/config';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { RealHouseService } from './api/RealHouseService';
import { uuidV4 } from './guid';
import { companyGuidOf } from './place';
import { shareCard, shareMiniToWeChat } from './share';

type Target = 'chat' | 'moments';

/** What differs between the pages that share an agent. */
interface CardFace {
  title: string;
  picture: string;
}

const SHARE_TYPES = { moments: 1, chat: 2 };

/** Shares the link to an agent's card on the H5 site. */
export function shareAgentLink(agent: Agent, target: Target, { title, picture }: CardFace): void {
  const query = recordShare(agent, target, title);
  const company = companyGuidOf(agent);
  const link = `${HttpConfig.CORVEL_TO_WEIXIN}/#/agentDetail/${agent.guid || 0}${query}&companyGuid=${company}`;
  shareCard(target, {
    type: 'news',
    title,
    description: descriptionOf(agent),
    webpageUrl: link,
    path: link,
    thumbImage: picture,
    userName: Setting.APPID,
  });
}

/** Shares the agent's page of the mini program to a chat. Its path carries no share ids. */
export async function shareAgentMiniCard(agent: Agent, { title, picture }: CardFace): Promise<void> {
  recordShare(agent, 'chat', title);
  const path = `/pages/setting/agentDetail?agentGuid=${agent.guid ?? ''}`;
  const description = descriptionOf(agent);
  await to(
    shareMiniToWeChat({
      about: agent,
      title,
      description,
      webpageUrl: path,
      path,
      img_small: picture,
      isCompress: false,
    }),
  );
}

/** Posts the record without waiting, and gives the query that ties a visitor to it. */
function recordShare({ guid }: Agent, target: Target, title: string): string {
  const [sessionGuid, parentGuid, shareGuid] = [uuidV4(true), uuidV4(true), uuidV4(true)];
  const sharePath = `?sessionGuid=${sessionGuid}&deep=0&shareGuid=${shareGuid}`;
  void to(
    RealHouseService.doShareRecord({
      sessionGuid,
      agentGuid: guid,
      deep: 0,
      refGuid: guid,
      refName: title,
      houseNo: guid,
      parentGuid,
      shareGuid,
      sharePath,
      terminal: 1,
      shareCatalog: SHARE_TYPES[target],
      shareType: SHARE_TYPES[target],
    }),
  );
  return sharePath;
}

function descriptionOf({ name }: Agent): string {
  return `${name || '我'}的名片`;
}
