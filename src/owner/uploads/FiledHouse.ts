import { Loader } from '#/core/loader';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { BackOfficeId, HouseVerification, VerifiedHouse } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { withLoading } from '#/core/withLoading';
import { OwnerService } from '#/services/api/OwnerService';
import { houseOf } from '#/services/orderedHouse';
import { placeOf } from '#/services/place';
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

interface Submission {
  /** The addresses of all that go out. */
  pictures: string[];
  waitingText: string;
  failSeconds?: number;
  send(cityCode?: string): Promise<{ data?: unknown }>;
}

/** An owner's house with what is on file for it, to which pictures are added and then handed in. */
export class FiledHouse<Kind> {
  readonly record: Loader<Filed<Kind>>;
  readonly agent: Loader<Agent>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly requests: Requests<Kind>,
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

  /** Asks, and sends what has been added. Whether it is on file now. */
  async handIn({ pictures, waitingText, failSeconds = 1.5, send }: Submission): Promise<boolean> {
    const { house } = this.record.value ?? {};
    if (!house || !(await askBeforeHandingIn(this.visit))) return false;
    const added = pictures.filter((address) => !addressesIn(house).includes(address));
    const request = sendOnce({
      form: this.visit,
      about: ['pictures', house.HouseId, pictures],
      send: async () => send((await placeOf(await houseOf({ houseGuid: house.HouseGuid }))).cityCode),
      findOut: async () => {
        const filed = addressesIn((await this.requests.house()).data?.detailData);
        return added.length > 0 && added.every((address) => filed.includes(address)) && { data: true };
      },
    });
    return !!(await submit(waitingText, request, { mask: true, visit: this.visit, failSeconds }))?.data;
  }
}

/** The house with its photos and its video. */
export function requestWithMedia(HouseId: BackOfficeId = '') {
  const Mobile = nimStore.currentUserInfo.phone ?? '';
  return OwnerService.getInterviewHouseDetail({ HouseId, CompanyGuid: '', Type: 2, Mobile });
}

function addressesIn({ Photos, Attachs }: VerifiedHouse = {}): (string | undefined)[] {
  const certificates = rowsOf(Attachs).flatMap((kind) => rowsOf(kind.Attachs));
  return [...rowsOf(Photos), ...certificates].map(({ PhotoUrl }) => PhotoUrl);
}
