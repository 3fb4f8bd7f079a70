import { log } from '#/core/log';
import type { ShareLog } from '#/core/records/logs';
import { VisitShareService } from '#/services/api/VisitShareService';

/** The share goes out whatever becomes of its record. */
export function recordShare(record: ShareLog): void {
  VisitShareService.addShareLog({ agentGuid: '', deep: 1, shareCatalog: 6, shareType: 5, ...record }).catch((error) =>
    log.info('A share was not recorded', error),
  );
}
