/*
 * Carries one visit through registering as an agent. The city's configuration fills in the
 * company, while a check of the mobile number moves `stage` from `checking` to the form or to the
 * notice of an existing account. Input gathers in `form`, which changes through `fill`. An agent
 * who referred the customer settles the department; otherwise it is chosen on a second screen and
 * comes back as an event. A submitted form has to pass the checks before it is sent, and an
 * accepted one moves `stage` to `registered`.
 */
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { CityConfig } from '#/core/records/city';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showAlert, showFail, showInfo } from '#/platform/dialogs';
import { links } from '#/platform/links';
import { AccountService } from '#/services/api/AccountService';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { getAgentDepartment } from '#/services/backOffice';
import type { Check } from '#/ui/form/checks';
import { submit } from '#/ui/form/submit';

/**
 * Six characters such as `secret` pass, the five of `short` do not. The message in `checks` spells
 * out the 6, so the two have to change together.
 */
const SHORTEST_PASSWORD = 6;

const EMPTY_FORM = {
  name: '',
  mobile: '',
  pwd: '',
  rePwd: '',
  companyGuid: '',
  companyName: '',
  departmentGuid: '',
  departmentName: '',
  /** The agreement is ticked. */
  read: false,
};

export class RegisterAgentModel {
  /** `existing`: the number had an agent's account before. */
  stage: 'checking' | 'form' | 'registered' | 'existing' = 'checking';
  form = { ...EMPTY_FORM, mobile: nimStore.currentUserInfo.phone ?? '' };
  readonly proxyAgent: Loader<Agent>;
  /** Names the company that she joins. */
  readonly city: Loader<CityConfig>;
  /** The customer's own agent, whose department she joins. */
  private readonly referrer = nimStore.recommendAgentInfo;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly cityCode: string | undefined,
  ) {
    this.city = new Loader(visit, () => AccountService.loadCityConfig({ cityCode }), {
      required: true,
      onValue: (config) => this.takeCity(config),
    });
    // Lazy, because the request needs `proxyAgentGuid` from the city: `takeCity` reloads it once
    // the configuration is there.
    this.proxyAgent = new Loader(visit, () => this.requestProxyAgent(), { lazy: true });
    makeModel(this);
    this.checkAccount();
    // Sent by the picker when a row is tapped. A referrer's department must not be overwritten, so
    // the choice is ignored then.
    visit.listen('selectDeptByName', ({ id = '', name = '' }) => {
      if (!this.referrer?.guid) this.fill({ departmentGuid: id, departmentName: name });
    });
    visit.onBackKey(() => {
      this.leave();
      return true;
    });
  }

  fill(fields: Partial<typeof EMPTY_FORM>): void {
    this.form = { ...this.form, ...fields };
  }

  pickDepartment(): void {
    const erpIp = this.city.value?.erpIp;
    if (this.referrer?.guid || !erpIp) return;
    push('searchPageByType', { type: 1, title: '部门选择', placeholder: '请输入关键词或者门店名', params: { erpIp } });
  }

  doSubmit(): Promise<void> {
    // A second tap while the first is still running sends nothing more. The callback returns true
    // only once the registration stands, and false after a complaint or without a reply.
    return this.visit.onceForGood('register', async () => {
      const complaint = this.checks.find(([holds]) => !holds)?.[1];
      if (complaint) {
        showInfo(complaint);
        return false;
      }
      const { mobile, pwd, companyGuid, departmentGuid, name } = this.form;
      const application = {
        mobile,
        password: pwd,
        companyGuid,
        departmentGuid,
        parentGuid: this.referrer?.guid ?? '',
        trueName: name,
        cityCode: this.cityCode,
      };
      const request = sendOnce({
        form: this.visit,
        about: ['agent registration', mobile],
        content: application,
        send: () => AccountService.registerCorvel(application),
        // Settles what happened when the answer to the registration got lost. An account for the
        // number gives `{}`, which is truthy and so counts as a reply below; no account gives
        // false.
        findOut: async () => !!(await AccountService.verifyCorvel({ mobile })).data && {},
      });
      const reply = await submit('提交中···', request, {
        visit: this.visit,
        onEarlier: this.checkAccount,
        onRefused: ({ msg = '' }) => showInfo(`注册失败!${msg}`),
      });
      if (!reply) return false;
      showInfo('注册成功！');
      this.enter('registered');
      return true;
    });
  }

  async download(): Promise<void> {
    const address = `${HttpConfig.BASEURL}/wechat/download/corvel?key=corvel`;
    const [failure] = await to(links.canOpen(address).then((can) => (can ? links.open(address) : Promise.reject())));
    if (failure) log.warn("The download of the agents' app did not open", failure);
  }

  leave(): void {
    const close = () => this.visit.close();
    if (this.stage !== 'registered') close();
    else showAlert('温馨提示', '请您记住您的全民经纪人账号密码', [{ text: '确定', onPress: close }]);
  }

  /**
   * The order decides which complaint is shown, as `doSubmit` takes the first that fails. With `a`
   * and `b` as passwords both the third and the fourth rule are broken, and the mismatch is
   * reported.
   */
  private get checks(): Check[] {
    const { read, name, pwd, rePwd } = this.form;
    return [
      [read, '请确认已阅读用户注册协议'],
      [Boolean(name.trim() && pwd && rePwd), '请完善注册信息！'],
      [pwd === rePwd, '密码输入不一致！'],
      [pwd.length >= SHORTEST_PASSWORD, '密码至少需要输入6位！'],
    ];
  }

  private enter(stage: RegisterAgentModel['stage']): void {
    this.stage = stage;
  }

  /**
   * A failed request leaves `reply` undefined and so ends in the form, just like a number without
   * an account.
   */
  private async checkAccount(): Promise<void> {
    const request = AccountService.verifyCorvel({ mobile: this.form.mobile });
    const [, reply] = await to(withLoading('加载中···', request, { visit: this.visit }));
    const account = reply?.data;
    if (account) this.fill({ name: account.trueName ?? '', mobile: account.mobile ?? this.form.mobile });
    this.enter(account ? 'existing' : 'form');
  }

  private takeCity({ proxyCompanyGuid = '', proxyCompanyName = '', erpIp }: CityConfig): void {
    // The city's company goes in first, so that `joinReferrer` can replace it with the referrer's.
    this.fill({ companyGuid: proxyCompanyGuid, companyName: proxyCompanyName });
    this.joinReferrer(erpIp);
    this.proxyAgent.reload();
  }

  /**
   * Without a referrer the city's company stands. Without `erpIp` no request is made, and the
   * empty array leaves `department` undefined, which shows the same message as a failed lookup.
   * Only the department's id comes from the lookup; the names are the referrer's own.
   */
  private async joinReferrer(erpIp: string | undefined): Promise<void> {
    const { guid, companyGuid = '', companyName = '', departmentName = '' } = this.referrer ?? {};
    if (!guid) return;
    const { visit } = this;
    const [, department] = erpIp
      ? await to(withLoading('获取部门···', getAgentDepartment(erpIp, guid), { visit }))
      : [];
    // The lookup can outlast the screen, and a closed one should neither change its form nor show
    // a failure.
    if (visit.ended) return;
    if (department) this.fill({ companyGuid, companyName, departmentGuid: department.id ?? '', departmentName });
    else showFail('获取推荐经纪人门店信息错误！');
  }

  private requestProxyAgent() {
    const guid = this.city.value?.proxyAgentGuid;
    return guid ? AgentCustomerService.getAgentByGuid(guid) : undefined;
  }
}
