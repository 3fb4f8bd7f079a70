import { observable } from 'mobx';

/** What outlives the login page between its visits. A logout does not clear it. */
export const statusStore = observable({
  /** Whether the customer has ticked "我已阅读并同意". */
  chooseAgreement: false,

  setChooseAgreement(isTicked: boolean): void {
    statusStore.chooseAgreement = isTicked;
  },
});
