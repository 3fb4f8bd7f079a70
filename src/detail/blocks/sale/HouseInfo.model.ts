import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import type { RealHouse } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { consult } from '#/im/consult';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { CommonService } from '#/services/api/CommonService';
import { type ActivityInfo, getActivityInfo } from '#/services/text/companyTexts';
import { askDiscount } from '#/ui/house/askDiscount';
import { readTags } from '#/ui/row/tags';

export class HouseInfoModel {
  /** The agent who answers about the house's discount. */
  goodRoomAgent?: Agent;
  /** It is too early to say that there is no such agent. */
  awaitsAgent = false;
  /** The name of the house's city, which need not be the chosen one. */
  cityName = '';
  private hasBegunToLoad = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly latest: () => RealHouse,
    private readonly cityCode: string,
    private readonly cardFor: (agent: Agent) => HouseMsgCard | undefined,
  ) {
    makeModel(this);
    // Only here do the answers change what is drawn. Otherwise they wait, so as not to hold up the page.
    if (this.activity?.consult || this.house.cityCode !== cityCode) this.load();
  }

  load(): void {
    if (this.hasBegunToLoad) return;
    this.hasBegunToLoad = true;
    if (this.house.cityCode) void this.loadCityName();
    if (this.cityCode && this.house.guid) void this.loadGoodRoomAgent();
  }

  /** Its price may have changed since the page was opened. */
  private get house(): RealHouse {
    return this.latest();
  }

  get activity(): ActivityInfo | undefined {
    return getActivityInfo(readTags(this.house.tag)[0]);
  }

  askDownPayment(agent: Agent | null | undefined): void {
    if (!agent?.accountGuid) return;
    const question = `你好，请帮我算下【${this.house.title ?? ''}】的首付和税费?`;
    consult(agent, { card: this.cardFor(agent), question });
  }

  askDiscount() {
    const { visit, goodRoomAgent: agent, house, activity } = this;
    return visit.once('discount', async () => {
      if (agent) await askDiscount(visit, agent, house, activity?.activityTitle.left ?? '');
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
