/*
 * Takes a developer's registration from the empty form to the success card. `register` asks for
 * confirmation and runs `apply` through the screen visit; `apply` checks the fields, sends the
 * application and raises `showSuccess`. From the card, `leave` and `openProjects` are the two ways
 * on. The licence picture lives in its own model and joins the rest only in `apply`.
 */
import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { showModal, showToast } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { type Check, passes } from '#/ui/form/checks';
import { PictureFieldModel } from '#/ui/form/picture/PictureField.model';
import { submit } from '#/ui/form/submit';

const DEVELOPER = 1;
/**
 * The toast in `apply` spells this number out, so both have to change together.
 */
const SHORTEST_PASSWORD = 6;
/**
 * Serves as the starting value and as the source of the form's type. `change` copies before it
 * sets, so this object itself stays empty.
 */
const EMPTY_FORM = {
  cityName: '',
  cityCode: '',
  companyName: '',
  name: '',
  mobile: '',
  companyMobile: '',
  pwd: '',
  rePwd: '',
};

export type RegistrationForm = typeof EMPTY_FORM;

export class RegisterDevModel {
  form = EMPTY_FORM;
  /** The agreement is ticked. */
  read = false;
  showSuccess = false;
  readonly licence = new PictureFieldModel();

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    visit.listen('getChooseCity', ({ city, city_code }) => this.change({ cityName: city, cityCode: city_code }));
  }

  change(fields: Partial<RegistrationForm>): void {
    this.form = { ...this.form, ...fields };
  }

  toggleRead(): void {
    this.read = !this.read;
  }

  /**
   * The repeated password is needed already here, because the question shows one asterisk for each
   * of its characters: six characters give "******".
   */
  async register(): Promise<void> {
    if (!this.read || !this.form.rePwd) return void showToast('请确认已阅读开发商注册协议');
    const question = `请确认您的登录密码：${'*'.repeat(this.form.rePwd.length)}`;
    const [, confirmed] = await showModal(question, 2, '温馨提示', { confirmButton: '确定' });
    if (confirmed) await this.visit.onceForGood('register', this.apply);
  }

  leave(): void {
    this.showSuccess = false;
    this.visit.close();
  }

  /**
   * Takes the card down first, then puts the project list in place of this screen, where `leave`
   * closes the screen.
   */
  openProjects(): void {
    this.showSuccess = false;
    this.visit.replace('sellEstateList');
  }

  private async apply(): Promise<boolean> {
    const { form } = this;
    const license = this.licence.address;
    // Each row pairs a condition with the text for its failure. "12345" typed twice is complete
    // and equal but fails the last row, as 5 is less than 6. Testing the length of `pwd` is
    // enough, since the row before requires both to be equal.
    const checks: Check[] = [
      [this.read && [...Object.values(form), license].every(Boolean), '请完善表单信息！'],
      [form.pwd === form.rePwd, '密码输入不一致！'],
      [form.pwd.length >= SHORTEST_PASSWORD, '密码至少需要输入6位！'],
    ];
    if (!passes(checks, 1.5, showToast)) return false;

    const application = {
      applyMobile: form.mobile,
      applyName: form.name,
      city: form.cityName,
      cityCode: form.cityCode,
      companyMobile: form.companyMobile,
      companyName: form.companyName,
      license,
      password: form.rePwd,
      type: DEVELOPER,
      bindCustomer: true,
    };
    // `about` is fixed and names no field of the form, so a corrected application still concerns
    // the same matter. `findOut` takes any truthy `statusCode` as proof that an application exists
    // and answers `{}`, which counts as a reply.
    const request = sendOnce({
      form: this.visit,
      about: ['developer registration'],
      content: application,
      send: () => NewEstateService.registerDev(application),
      findOut: async () => !!(await NewEstateService.verifyDevAccount()).data?.statusCode && {},
    });
    const isFiled = Boolean(await submit('提交中···', request, { visit: this.visit }));
    // After an `await` the code no longer runs inside the action that began it, so this change
    // needs one of its own.
    runInAction(() => (this.showSuccess = isFiled));
    return isFiled;
  }
}
