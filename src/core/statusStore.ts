import { observable } from 'mobx';
import { onLoginEnd } from './session/logout';

/** What outlives the login page between its visits. The next customer agrees for herself. */
export const statusStore = observable({
  /** Whether the customer has ticked "我已阅读并同意". */
  chooseAgreement: false,

  setChooseAgreement(isTicked: boolean): void {
    statusStore.chooseAgreement = isTicked;
  },
});

onLoginEnd(() => statusStore.setChooseAgreement(false));
