/*
 * Decides whether the owner may go on from the terms to the commission form. The constructor loads
 * the city's terms and reads a stored real-name status; goOn then asks the server and opens the
 * form, starts a wait or sends the owner to the real-name page. The stored status matters only
 * when the server does not confirm the name.
 */
import { alertOn } from '#/core/alertOn';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { CityActivityConfig } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { getPersonalItem } from '#/core/session/personalItems';
import { Constants } from '#/core/settings/Constants';

import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { OwnerService } from '#/services/api/OwnerService';
import { houseOf } from '#/services/orderedHouse';
import { placeOf } from '#/services/place';
import { LOADING } from '../dialogs';

const WAIT_SECONDS = 10;

export class SaleAgreementSurveyModel {
  readonly config: Loader<CityActivityConfig>;
  /** The ticks of the wait so far; missing while no wait runs. */
  private ticks?: number;
  /** The real-name page has sent the owner to the check, as last read. */
  private isBeingChecked = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['saleAgreementSurvey'],
  ) {
    // Three steps, each needing the one before: the house gives its place, the place its city
    // code, and the code the terms.
    const requestTerms = async () => {
      const { cityCode } = await placeOf(await houseOf({ houseGuid: params.houseGuid }));
      return OwnerService.getCitySellActivity(cityCode);
    };
    // Lazy, so that the reload below, which carries the loading sign, makes the first request.
    this.config = new Loader(visit, requestTerms, { lazy: true });
    makeModel(this);
    withLoading(LOADING, this.config.reload(), { seconds: 0, visit });
    this.readStoredStatus();
  }

  /** Shown from the wait's second tick on. */
  get secondsLeft(): number | undefined {
    // Tick 2 gives 11 - 2 = 9 and tick 10 gives 1; ticks 0 and 1 show nothing.
    return this.ticks && this.ticks > 1 ? WAIT_SECONDS + 1 - this.ticks : undefined;
  }

  async goOn(): Promise<void> {
    // Tested against undefined, since the wait begins with tick 0, which is falsy.
    if (this.ticks !== undefined) return;
    // What is read now counts from the next press on.
    const { isBeingChecked, visit } = this;
    this.readStoredStatus();

    await visit.once('status', async () => {
      const [failure, reply] = await to(withLoading(LOADING, AgentCustomerService.loadSignStatus(), { visit }));
      if (!visit.isFront) return;
      if (failure) showFail(failure.msg, 1.5);
      else if (reply.data?.verifyStatus) this.openForm();
      else if (isBeingChecked) alertOn(visit, '认证中,请稍后!', [{ text: '确定', onPress: this.wait }]);
      else
        alertOn(visit, '尊敬的业主，签约须实名，即将前往实名认证', [
          { text: '确定', onPress: () => push('selectDocumentType') },
        ]);
    });
  }

  private openForm(): void {
    const { houseGuid, agent } = this.params;
    push('commissionConfirm', {
      citySellAgreementBrokerageObj: this.config.value?.citySellAgreementBrokerageObj,
      houseGuid,
      agent,
    });
  }

  private async readStoredStatus(): Promise<void> {
    // A failed read or an empty store counts as not being checked.
    const [, stored] = await to(getPersonalItem<{ key?: number }>(Constants.REAL_NAME_STATUS));
    this.setBeingChecked(!!stored?.key);
  }

  private setBeingChecked(isBeingChecked: boolean): void {
    this.isBeingChecked = isBeingChecked;
  }

  /**
   * Calls itself once a second with ticks 0 to 10 and ends at 11, so the wait lasts eleven
   * seconds. Clearing the flag at the end makes the next press offer the real-name page instead of
   * another wait.
   */
  private wait(ticks = 0): void {
    const isOver = ticks > WAIT_SECONDS;
    this.ticks = isOver ? undefined : ticks;
    if (isOver) this.isBeingChecked = false;
    else this.visit.after(1000, () => this.wait(ticks + 1));
  }
}
