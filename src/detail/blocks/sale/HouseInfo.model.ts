import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { consult, pushVoiceMsg } from '#/im/consult';
import { showAlert } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { CommonService } from '#/services/api/CommonService';
import { type ActivityInfo, getActivityInfo } from '#/services/text/companyTexts';
import { readTags } from '#/ui/row/tags';

const REMINDER_AFTER_MS = 1000;
const CHAT_AFTER_MS = 100;

export class HouseInfoModel {
  /** The agent who answers about the house's discount. */
  goodRoomAgent?: Agent = undefined;
  /** It is too early to say that there is no such agent. */
  awaitsAgent = false;
  /** The name of the house's city, which need not be the chosen one. */
  cityName = '';
  private hasAskedForDiscount = false;
  private hasBegunToLoad = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly house: RealHouse,
    private readonly cityCode: string,
  ) {
    makeModel(this);
    // Only here do the answers change what is drawn. Otherwise they wait, so as not to hold up the page.
    if (this.activity?.consult || house.cityCode !== cityCode) this.load();
  }

  load(): void {
    if (this.hasBegunToLoad) return;
    this.hasBegunToLoad = true;
    if (this.house.cityCode) void this.loadCityName();
    if (this.cityCode && this.house.guid) void this.loadGoodRoomAgent();
  }

  get activity(): ActivityInfo | undefined {
    return getActivityInfo(readTags(this.house.tag)[0]);
  }

  askDownPayment(agent: Agent | null | undefined): void {
    if (!agent?.accountGuid) return;
    const question = `你好，请帮我算下【${this.house.title ?? ''}】的首付和税费?`;
    consult(agent, { toast: '咨询中...', card: () => emit('sendHouseMsg'), question });
  }

  askDiscount() {
    return this.visit.once('discount', async () => {
      const agent = this.goodRoomAgent;
      if (!agent) return;
      const { houseNo } = this.house;
      const left = this.activity?.activityTitle.left ?? '';

      const [error] = await to(withLoading('提交中···', AgentCustomerService.agreeEntrust({ agentGuid: agent.guid })));
      if (error) log.warn('The wish to be served was not taken', error);
      // With this page gone, the card would be that of the house below it.
      if (this.visit.ended) return;

      if (!this.hasAskedForDiscount) {
        runInAction(() => (this.hasAskedForDiscount = true));
        const question = `我想了解【${houseNo ?? ''}】${left}活动，请给我介绍吧！`;
        consult(agent, { card: () => emit('sendHouseMsg', agent), question, chatAt: 'never' });
      }
      setTimeout(() => pushVoiceMsg({ agent, houseNo, left }), REMINDER_AFTER_MS);
      showAlert('已收到您的优惠咨询需求', '优选经纪人将马上与您联系并深入了解您的购房需求。', [
        { text: '取消', style: 'cancel' },
        { text: '我知道了', onPress: () => consult(agent, { chatAt: CHAT_AFTER_MS }) },
      ]);
    });
  }

  openRanking(): void {
    const { cityCode, companyGuid, headCompanyGuid } = this.house;
    push('houseNewList', {
      chooseTab: { name: '人气小区榜', value: '4', choose: true },
      ...(this.cityName && {
        location: { city: this.cityName, city_code: cityCode },
        company: { companyGuid, headCompanyGuid },
      }),
    });
  }

  private async loadCityName() {
    const [error, reply] = await to(CommonService.getCityCodeByCityName({ cityCode: this.house.cityCode }));
    if (error) log.warn('The city of the house was not loaded', error);
    else runInAction(() => (this.cityName = reply.data?.name ?? ''));
  }

  private async loadGoodRoomAgent() {
    const { house } = this;
    this.awaitsAgent = true;
    const [error, reply] = await to(AgentCustomerService.getGoodRoomAgent(house, { houseGuid: house.guid }));
    if (error) log.warn('The agent for the discount was not loaded', error);
    runInAction(() => {
      this.goodRoomAgent = reply?.data;
      this.awaitsAgent = false;
    });
  }
}
