import { makeModel } from '#/core/model';
import { Draft } from '#/core/session/drafts';
import { showInfo } from '#/platform/dialogs';
import { isMobile } from '#/ui/form/checks';

const NAME_LENGTH = 10;
export const MOBILE_LENGTH = 11;

/** Or nothing, so that a wrong name can be deleted before the right one is typed. */
const CHINESE = /^[\u4e00-\u9fa5]*$/;
/** Pinyin among the characters, as iOS and browsers report it while it is being composed. */
const BEING_COMPOSED = /^[\u4e00-\u9fa5]*[a-z][a-z'\s]*[\u4e00-\u9fa5]*$/i;

const NOT_CHINESE = '业主姓名只支持中文';
const NO_MOBILE = '请输入正确的电话号码~';

/** Name and number of the real owner of an ordered house. */
export class OwnerForm {
  name = '';
  /** What the field shows: the name, or a text that may yet become one. */
  nameInField = '';
  mobile = '';
  /** Until the correction has been accepted. */
  private readonly draft: Draft<Pick<OwnerForm, 'name' | 'mobile'>>;

  constructor(orderGuid: string | undefined) {
    this.draft = new Draft(`orderOwner/${orderGuid}`);
    makeModel(this);
    this.draft.read().then((typed) => typed && this.restore(typed));
  }

  typeName(text: string): void {
    this.nameInField = text;
    if (!BEING_COMPOSED.test(text)) this.judgeName();
  }

  /** Takes the text of the field, or puts the former name back. Tells which. */
  judgeName(): boolean {
    const isTaken = CHINESE.test(this.nameInField);
    if (isTaken) this.name = this.nameInField.slice(0, NAME_LENGTH);
    else showInfo(NOT_CHINESE);
    this.nameInField = this.name;
    this.keep();
    return isTaken;
  }

  typeMobile(text: string): void {
    if (text.length >= MOBILE_LENGTH && !isMobile(text)) showInfo(NO_MOBILE);
    else this.mobile = text;
    this.keep();
  }

  discard(): void {
    this.draft.discard();
  }

  passesChecks(): boolean {
    if (!this.judgeName()) return false;
    if (!this.name || !this.mobile) showInfo('请输入业主信息');
    else if (!isMobile(this.mobile)) showInfo(NO_MOBILE);
    else return true;
    return false;
  }

  private keep(): void {
    const { name, mobile } = this;
    this.draft.save({ name, mobile });
  }

  private restore({ name, mobile }: Pick<OwnerForm, 'name' | 'mobile'>): void {
    Object.assign(this, { name, nameInField: name, mobile });
  }
}
