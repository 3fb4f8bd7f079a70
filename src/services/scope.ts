import { log } from '#/core/log';
import { isLoggedIn, nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { CityCompany } from '#/core/records/city';
import { Constants } from '#/core/settings/Constants';
import { removeItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { removeLoading, showLoading } from '#/platform/dialogs';
import { network } from '#/platform/network';
import { AccountService } from './api/AccountService';
import { CommonService } from './api/CommonService';
import { getCityCompany } from './chosenCity';
import { isElsewhere } from './place';
import { userInfo } from './userInfo';

// Answers come in any order, and a late one would scope every list to the wrong company: only the newest counts.
let newestCompanyQuestion = 0;
let newestAgentQuestion = 0;

/** Loads the company of a city with its switches, then the customer's agent there. Never rejects. */
export async function setCompanyByCityCode({ cityCode }: { cityCode: string }): Promise<void> {
  const question = ++newestCompanyQuestion;
  newestAgentQuestion++;
  const [failure, reply] = await to(CommonService.getCompanyByCityCode({ cityCode }));
  if (question !== newestCompanyQuestion) return;

  if (!reply?.data?.guid) log.warn(`No company is set up for the city ${cityCode}`);
  // A failed repeat says nothing against the company that this city is known to have.
  const isFailedRepeat = failure && nimStore.companyCityCode === String(cityCode);
  if (!isFailedRepeat) storeCompany(reply?.data?.guid ? reply.data : {}, String(cityCode));
  if (failure) whenNetworkReturns(() => question === newestCompanyQuestion && setCompanyByCityCode({ cityCode }));
  if (isLoggedIn()) await to(getRecommedAgent({ cityCode }));
}

/**
 * Loads the customer's recommended agent. In the chosen city requests are about his company from then on; an agent who
 * is asked for elsewhere changes nothing but the page that asks.
 */
export async function getRecommedAgent(params: { cityCode?: string } = {}): Promise<Agent | undefined> {
  const isAside = isElsewhere(params);
  const question = isAside ? 0 : ++newestAgentQuestion;
  const askedFor = nimStore.currentUserInfo.accountGuid;
  const [error, reply] = await to(AccountService.getRecommedAgent({ ...params }));
  if (error) {
    log.warn('The recommended agent could not be loaded', error);
    throw error;
  }

  const agent = reply.data ?? undefined;
  if (isAside || question !== newestAgentQuestion || askedFor !== nimStore.currentUserInfo.accountGuid) return agent;
  if (agent) {
    const { companyGuid, headCompanyGuid } = agent;
    userInfo.updateNimStore({ cityCompany: { ...nimStore.cityCompany, companyGuid, headCompanyGuid } });
  }
  userInfo.setRecommedAgent(agent);
  return agent;
}

/** Runs a step that needs the company: at once when it is known, else after asking for it, whatever the answer. */
export async function ensureCityCompany(cityCode: string, step: () => void): Promise<void> {
  if (Object.keys(getCityCompany()).length === 0) {
    const toast = showLoading('加载中...', 999);
    await setCompanyByCityCode({ cityCode });
    removeItem(Constants.SET_ADDRESS_DATA);
    removeLoading(toast);
  }
  step();
}

/** The whole app asks about the company, so no screen has to be in front for it. */
function whenNetworkReturns(run: () => unknown): void {
  const stop = network.onReturn(() => {
    stop();
    run();
  });
}

function storeCompany(company: CityCompany, companyCityCode: string): void {
  const { freeDesign, unitedSell, onlineSign, live, moments, goodRoomSwitch, welfareSwitch } = company;
  const switches = { freeDesign, unitedSell, onlineSign, live, moments, goodRoomSwitch, welfareSwitch };
  userInfo.updateNimStore({
    cityCompany: { ...company, companyGuid: company.cityCompanyGuid || company.headCompanyGuid },
    companyCityCode,
    companyConfig: { ...nimStore.companyConfig, ...switches },
  });
}
