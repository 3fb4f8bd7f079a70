/*
 * Finds an agent near the phone and starts a chat with them. `findAgent` takes the chosen city,
 * locates the phone and asks the service through `agentNearby`, then puts the answer into `agent`,
 * which the card observes. `ask` uses that agent, so it does nothing useful before one has been
 * found.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { WatchingAgent } from '#/core/records/agent';
import type { CompanyScope } from '#/core/records/city';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { consult } from '#/im/consult';
import { showFail } from '#/platform/dialogs';
import { HouseWatchService } from '#/services/api/HouseWatchService';
import { getChooseCityInfo, setCompanyGuid } from '#/services/chosenCity';
import { afterLogin } from '#/services/loginGuard';
import { getLocation } from '#/services/position';

const QUESTION = '您好,附近有什么性价比高得租房?';

export class ConsultCardModel {
  agent: WatchingAgent = {};

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
  }

  /** Looks for an agent near the phone. */
  async findAgent(): Promise<void> {
    const { city_code } = await getChooseCityInfo();
    const search = withLoading('加载中', () => to(agentNearby(city_code)), { seconds: 9 });
    const [error, agent] = (await this.visit.latest('agent', search)) ?? [];
    if (error) showFail(error);
    if (!agent) return;
    // After an `await` the code no longer runs inside a MobX action, so the change needs one of
    // its own.
    runInAction(() => {
      this.agent = agent;
    });
  }

  /** Sends the question and opens the chat; `onClose` follows. */
  ask(onClose?: () => void): void {
    // Taken before the login: the question goes to the agent shown at the tap, even if a search
    // replaces `this.agent` meanwhile.
    const { agent } = this;
    afterLogin(() => {
      // Without an account there is nobody to write to: nothing is sent and `onClose` is not
      // called, so the card stays.
      if (!agent.accountGuid) return;
      consult(agent, { question: QUESTION });
      onClose?.();
    });
  }
}

/** Rejects only when the phone cannot be located: the customer can do something about that. */
async function agentNearby(cityCode: string): Promise<WatchingAgent | undefined> {
  // Not wrapped in `to`, unlike the request below: a failed location rejects and is shown to the
  // user, a failed request is only logged.
  const { result } = await getLocation();
  const scope: CompanyScope = {};
  setCompanyGuid(scope);
  const near = { lat: result.location?.lat, lng: result.location?.lng };
  const [error, reply] = await to(HouseWatchService.getHouseWatch({ ...near, cityCode, ...scope }));
  if (error) log.info('No agent to ask was found', error);
  // No reply gives undefined, and `findAgent` keeps the former agent. A reply without data gives
  // `{}`, which replaces that agent and so hides the card.
  return reply && (reply.data ?? {});
}
