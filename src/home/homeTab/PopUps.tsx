/*
 * Gathers the dialogs that can cover the home tab, each opened by its own state in the consent or
 * offers model and closed through a callback. HomePage mounts them only while consent is asking or
 * an offer has a pop-up.
 */
import { observer } from 'mobx-react-lite';
import { dismissCoinReminder } from '#/core/coinReminder';
import { CorvelCoin } from '#/ui/layout/coins/CorvelCoin';
import { GetWelfareAllowance } from '#/ui/layout/coins/GetWelfareAllowance';
import { PromotionCode } from '#/ui/layout/coins/PromotionCode';
import { ConsentDialog } from './consent/ConsentDialog';
import type { HomePageModel } from './HomePage.model';

export default observer(function PopUps({ home }: { home: HomePageModel }) {
  const { offers, consent, chooseLocation } = home;
  // The allowance dialog tests for exactly 0, so any other count opens it.
  return (
    <>
      <ConsentDialog consent={consent} />
      <CorvelCoin isShow={offers.isShowCoinInvitation} onClose={dismissCoinReminder} />
      <PromotionCode
        isShow={offers.isShowPromotionCode}
        chooseLocation={chooseLocation}
        onClose={offers.closePromotionCode}
      />
      <GetWelfareAllowance
        isShow={offers.welfareAllowanceCount !== 0}
        data={offers.welfareAllowanceCount}
        closeModal={offers.closeWelfareAllowance}
      />
    </>
  );
});
