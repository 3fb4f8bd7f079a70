import { isRecord } from '../isRecord';
import { nimStore } from '../nimStore';
import { getItem, removeItem, setItem } from '../storedItems';
import { to } from '../to';

const KEY = 'DRAFTS';

type Drafts = Record<string, unknown>;

let lastStep: Promise<unknown> = Promise.resolve();

/** Unsent work that survives a closed app. It belongs to whoever is logged in when it is made; a guest has none. */
export class Draft<Value> {
  private readonly customerGuid = nimStore.currentUserInfo.guid;

  constructor(private readonly name: string) {}

  /** Never rejects: what cannot be read is no draft. */
  read(): Promise<Value | undefined> {
    return inTurn(async () => (await this.allDrafts())[this.name] as Value | undefined);
  }

  /** Tells whether it did, and never rejects. */
  async save(value: Value | undefined): Promise<boolean> {
    const { customerGuid } = this;
    // A response that comes after her login has ended must not bring her drafts back.
    if (!customerGuid || customerGuid !== nimStore.currentUserInfo.guid) return false;
    return inTurn(async () => {
      const drafts = { ...(await this.allDrafts()), [this.name]: value };
      return setItem(KEY, { ...(await readAll()), [customerGuid]: drafts });
    });
  }

  discard(): void {
    void this.save(undefined);
  }

  private async allDrafts(): Promise<Drafts> {
    return (await readAll())[this.customerGuid ?? ''] ?? {};
  }
}

/** Those of whoever is logged in. */
export function forgetDrafts(): void {
  const { guid = '' } = nimStore.currentUserInfo;
  inTurn(async () => {
    const { [guid]: _, ...others } = await readAll();
    await (Object.keys(others).length > 0 ? setItem(KEY, others) : removeItem(KEY));
  });
}

/** By customer. */
async function readAll(): Promise<Record<string, Drafts>> {
  const [, stored] = await to(getItem(KEY));
  return isRecord(stored) ? (stored as Record<string, Drafts>) : {};
}

/** All drafts share one entry, so each step waits for the one before. */
function inTurn<Result>(step: () => Promise<Result>): Promise<Result> {
  const result = lastStep.then(step);
  lastStep = result;
  return result;
}
