/*
 * Pages through a city's new estates and keeps the state of the account card shown over them. The
 * first page is asked for on construction, and again whenever refreshPutEstateList is emitted. The
 * account is fetched afresh at each opening, and a successful copy of its address closes the card.
 */
import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import type { DeveloperAccount, NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { showFail, showToast } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { copyContent } from '#/services/text/copy';
import { Paging } from '#/ui/paging';
import { loadDeveloperAccount } from './enterPortal';

export class SellEstateListModel {
  account: DeveloperAccount = {};
  showAccount = false;
  readonly paging: Paging<NewEstate>;

  constructor(
    private readonly visit: ScreenVisit,
    { cityCode = '' }: RouteParams['sellEstateList'],
  ) {
    this.paging = new Paging(visit, {
      request: (page) => withLoading('加载中···', NewEstateService.putEstateList({ ...page, cityCode }), { visit }),
    });
    makeModel(this);
    void this.paging.refresh();
    visit.listen('refreshPutEstateList', () => this.paging.refresh());
  }

  async openAccount(): Promise<void> {
    const account = await loadDeveloperAccount(this.visit);
    // An undefined account was overtaken or refused, and loadDeveloperAccount has told of a
    // refusal. The isFront check keeps a late reply from opening the card on a screen that is no
    // longer in front.
    if (!account || !this.visit.isFront) return;
    runInAction(() => {
      this.account = account;
      this.showAccount = true;
    });
  }

  closeAccount(): void {
    this.showAccount = false;
  }

  async copy(address: string): Promise<void> {
    const [error] = await copyContent(address);
    // After a failed copy the card stays open, with the address still in view.
    if (error) return void showFail(error);
    showToast('复制成功！');
    this.closeAccount();
  }
}
