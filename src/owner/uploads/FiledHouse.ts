import { Loader } from '#/core/loader';
import type { Agent } from '#/core/records/agent';
import type { HouseVerification, VerifiedHouse } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { getChooseCityInfo } from '#/services/chosenCity';
import { pickAndUpload } from '#/ui/form/picture/pickAndUpload';
import { submit } from '#/ui/form/submit';
import { agentLoader } from '../agentLoader';
import { askBeforeHandingIn, LOADING } from '../dialogs';

interface Filed<Kind> {
  house: VerifiedHouse;
  /** What may be added to it. */
  kinds: Kind[];
}

interface Requests<Kind> {
  house(): Promise<{ data?: HouseVerification }>;
  kinds(): Promise<{ data?: Kind[] }>;
}

/** An owner's house with what is on file for it, to which pictures are added and then handed in. */
export class FiledHouse<Kind> {
  readonly record: Loader<Filed<Kind>>;
  readonly agent: Loader<Agent>;

  constructor(
    private readonly visit: ScreenVisit,
    requests: Requests<Kind>,
    onValue: (filed: Filed<Kind>) => void,
  ) {
    // Without either half, nothing could be added in its place.
    async function request() {
      const [{ data }, kinds] = await Promise.all([requests.house(), requests.kinds()]);
      return { data: data?.detailData && { house: data.detailData, kinds: rowsOf(kinds.data) } };
    }
    this.record = new Loader(visit, () => withLoading(LOADING, request(), { seconds: 0, visit }), {
      required: true,
      onValue: (filed) => {
        this.agent.reload();
        onValue(filed);
      },
    });
    this.agent = agentLoader(visit, () => this.record.value?.house.AgentGuid);
  }

  pick(take: (address: string) => void): Promise<void> {
    return this.visit.once('pick', async () => {
      const address = await pickAndUpload();
      if (address) take(address);
    });
  }

  /** Asks, and sends what has been added. Whether the server took it. */
  async handIn(
    waitingText: string,
    send: (cityCode?: string) => Promise<{ data?: unknown }>,
    failSeconds = 1.5,
  ): Promise<boolean> {
    if (!(await askBeforeHandingIn(this.visit))) return false;
    const request = send((await getChooseCityInfo()).city_code);
    return !!(await submit(waitingText, request, { mask: true, visit: this.visit, failSeconds }))?.data;
  }
}
