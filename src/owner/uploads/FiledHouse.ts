import { Loader } from '#/core/loader';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { BackOfficeId, FiledPhoto, HouseVerification, VerifiedHouse } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { Draft } from '#/core/session/drafts';
import { withLoading } from '#/core/withLoading';
import { OwnerService } from '#/services/api/OwnerService';
import { houseOf } from '#/services/orderedHouse';
import { placeOf } from '#/services/place';
import { pickAndUpload } from '#/ui/form/picture/pickAndUpload';
import { submit } from '#/ui/form/submit';
import { agentLoader } from '../agentLoader';
import { askBeforeHandingIn, LOADING, tellOfDraft } from '../dialogs';

export interface UnsentPhoto extends FiledPhoto {
  /** Among those of its group. */
  place?: number;
}

interface Filed<Kind> {
  house: VerifiedHouse;
  /** What may be added to it. */
  kinds: Kind[];
  /** What she has added on an earlier visit and not handed in. */
  unsent: UnsentPhoto[];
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
  private readonly draft: Draft<UnsentPhoto[]>;

  constructor(
    private readonly visit: ScreenVisit,
    draftName: string,
    private readonly requests: Requests<Kind>,
    onValue: (filed: Filed<Kind>) => void,
  ) {
    const draft = new Draft<UnsentPhoto[]>(draftName);
    this.draft = draft;
    // Without either half, nothing could be added in its place.
    async function request() {
      const [{ data }, kinds, unsent] = await Promise.all([requests.house(), requests.kinds(), draft.read()]);
      const house = data?.detailData;
      return { data: house && { house, kinds: rowsOf(kinds.data), unsent: notIn(house, rowsOf(unsent)) } };
    }
    this.record = new Loader(visit, () => withLoading(LOADING, request(), { seconds: 0, visit }), {
      required: true,
      onValue: (filed) => {
        this.agent.reload();
        onValue(filed);
        if (filed.unsent.length > 0) tellOfDraft();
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

  /** Of all that the page shows it keeps what is not on file yet, for her next visit. */
  keep(photos: UnsentPhoto[]): void {
    const unsent = notIn(this.record.value?.house, photos);
    this.draft.save(unsent.length > 0 ? unsent : undefined);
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
    const isFiled = !!(await submit(waitingText, request, { mask: true, visit: this.visit, failSeconds }))?.data;
    if (isFiled) this.draft.discard();
    return isFiled;
  }
}

/** The house with its photos and its video. */
export function requestWithMedia(HouseId: BackOfficeId = '') {
  const Mobile = nimStore.currentUserInfo.phone ?? '';
  return OwnerService.getInterviewHouseDetail({ HouseId, CompanyGuid: '', Type: 2, Mobile });
}

function notIn(house: VerifiedHouse | undefined, photos: UnsentPhoto[]): UnsentPhoto[] {
  const filed = addressesIn(house);
  return photos.filter(({ PhotoUrl }) => !filed.includes(PhotoUrl));
}

function addressesIn({ Photos, Attachs }: VerifiedHouse = {}): (string | undefined)[] {
  const certificates = rowsOf(Attachs).flatMap((kind) => rowsOf(kind.Attachs));
  return [...rowsOf(Photos), ...certificates].map(({ PhotoUrl }) => PhotoUrl);
}
