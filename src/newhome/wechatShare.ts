import { log } from '#/core/log';
import type { ShareLog } from '#/core/records/logs';
import { Constants } from '#/core/settings/Constants';
import { Setting } from '#/core/settings/config';
import { VisitShareService } from '#/services/api/VisitShareService';
import { getCityCompany } from '#/services/chosenCity';
import { shareCard } from '#/services/share';

interface Link {
  title: string;
  description?: string;
  link: string;
  picture: string | undefined;
}

/** The link is finished: the usual shares would add the company to it once more. */
export function shareLink(target: 'chat' | 'moments', { title, description = title, link, picture }: Link): void {
  shareCard(target, {
    type: 'news',
    title,
    description,
    webpageUrl: link,
    path: link,
    thumbImage: picture || Constants.DEFAULT_HOUSE,
    userName: Setting.APPID,
  });
}

export function companyQuery(): string {
  return `?companyGuid=${getCityCompany().companyGuid ?? ''}`;
}

/** The share goes out whatever becomes of its record. */
export function recordShare(record: ShareLog): void {
  VisitShareService.addShareLog({ agentGuid: '', deep: 1, shareCatalog: 6, shareType: 5, ...record }).catch((error) =>
    log.info('A share was not recorded', error),
  );
}
