import { log } from './log';
import type { BackOfficeDepartment } from './records/agent';
import type { ChosenCity } from './records/city';
import type { QuickPhrase } from './records/customer';
import type { Estate } from './records/estate';
import type { EstateHouseType, NewEstate } from './records/newHome';
import type { AppVersion } from './records/version';

/** Every app-wide event with what it carries. */
interface AppEvents {
  // Start-up and the state of the app
  initAppStatus: undefined;
  APP_ACTIVE: Record<string, never>;
  APP_BG: Record<string, never>;
  /** The customer presses something on the screen in front. */
  press: undefined;
  /** The customer has asked for another try of what her screen could not load. */
  tryAgain: undefined;
  /** The server offers a newer version of the app. */
  toUpdateEmit: AppVersion;
  /** Arms the sheet that offers to share screenshots. */
  initWritePermission: undefined;

  // Deals and escrow
  /** An early transfer has been applied for. */
  priceToRefresh: undefined;
  /** An application has been decided. The to-do list hears the first, and tells the account with the second. */
  back_WaitingMatter: undefined;
  back_PriceDetail: undefined;

  // Login and account
  /** The tab "我的" loads again. */
  refreshEmit: undefined;
  /** A service has been rated from the short card of "我的经纪人". */
  refreshServiceAgentEmit: undefined;
  /** A service has been rated from anywhere else. */
  refreshServiceCustomerEmit: undefined;
  /** An agent has been bound by a code. */
  refrenshBindAgentList: '';
  /** The home tab loads its feed again. `cityCode` is the city of a house that has just been set to the top. */
  refrenshHomeList: undefined | '' | { loadAgentPromoCode?: boolean; cityCode?: string; isRefrenshHomeList?: boolean };

  // Agents and shops
  /** The customer has begun or stopped following an agent, on whichever screen. */
  agentFollowChanged: { agentGuid?: string; follows: boolean };
  /** The same for a house or a project. */
  homeFollowChanged: { guid?: string; follows: boolean };
  /** The chat with an agent has been rated. */
  refreshChatCommentStatus: undefined;
  /** The department picker's choice, as the back office gave it. */
  selectDeptByName: BackOfficeDepartment;

  // City, home tab and lists
  /** The customer has picked a city, perhaps the same again. The store may not hold it yet. */
  chooseLocationCall: ChosenCity;
  /** The customer has picked a city for a form. */
  getChooseCity: ChosenCity;
  /** The first page of the home tab's feed has come, or failed. */
  homeTabLoaded: undefined;
  /** An agreement page has been left. */
  showHomeTipCallback: '';
  /** The card page loads the customer's find-house card again, and turns to the one of this trade. */
  refreshHouseCard: number | '';
  /** A house has been set to the top. */
  houseTopEmit: undefined;
  /** The vertical offset of the home tab's list. */
  homePageScrollEmit: number;
  /** The estate or project that the map's search by name has picked, as the server gave it. */
  refreshMapEmit: Estate & NewEstate;

  // Houses and estates
  /** The customer has saved another common address. */
  loadAddress: undefined;
  updateCustomerVerifyDetail: undefined;
  updateHouseConfirmInfo: undefined;
  /** The uppermost comparison of houses takes these guids. */
  addCompareHouse: string[];
  /** Estates have been added to the stored comparison list. */
  updateLocalStorageEmitter: undefined;
  /** One of the open comparison lists has deleted an estate from the store. */
  deleteComparedEstate: { list: object };

  // New homes
  /** The list of house types was opened for a choice, and this is it. */
  chooseHouseType: { item: EstateHouseType; tag: string[] };
  /** A developer has listed a project. */
  refreshPutEstateList: '';

  // Orders
  /** Something has happened to an order, or to the contract that follows from it: pages that show it load in place. */
  refreshOrderList: '' | undefined;
  refreshOrderDetail: undefined | 'news';
  /** The deposit for a room has been paid. */
  refreshHouseType: '';
  /** The room picked of a deposit activity; `value` holds the guids of its building and unit. */
  getBuildingUnit: { name: string; guid?: string; houseNo?: string; activityItemGuid?: string; value: unknown[] };

  // Owner services
  /** The result page has closed over the listing, which loads its record again. */
  updateVerifyDetail: undefined;
  /** The recorder has stored a video. */
  getVideoUrl: { fileName: string; serverPath: string; serverPathMp4: string };

  // Messages and calls
  /** A quick phrase has been saved, pinned, unpinned or deleted. */
  refreshSentencesList: '';
  /** A quick phrase has been edited. */
  refreshManagerSentences: QuickPhrase;
  /** The customer's find-house card has changed. */
  refreshIMHouseCard: undefined | '';
  /** The call was accepted: first with its new `callStatus`, then with the account that accepted. */
  TalkChangeShow: number;
  TalkChangeBegin: string;
  TalkExit: Record<string, never>;
}

export type EventName = keyof AppEvents;
export type EventHandler<Name extends EventName> = (payload: AppEvents[Name]) => unknown;

type Payload<Name extends EventName> = undefined extends AppEvents[Name]
  ? [payload?: AppEvents[Name]]
  : [payload: AppEvents[Name]];

interface Listener {
  handler: (payload: never) => unknown;
}

const listeners = new Map<EventName, Set<Listener>>();

/** Tells every listener, in the order in which they signed up. One that throws does not silence the others. */
export function emit<Name extends EventName>(name: Name, ...[payload]: Payload<Name>): void {
  for (const listener of [...(listeners.get(name) ?? [])]) {
    if (!listeners.get(name)?.has(listener)) continue;
    try {
      listener.handler(payload as never);
    } catch (error) {
      log.error(`A listener of ${name} failed`, error);
    }
  }
}

/** Listens until the returned function is called. Screens use `listen` of their visit instead. */
export function on<Name extends EventName>(name: Name, handler: EventHandler<Name>): () => void {
  const listener = { handler };
  listeners.set(name, (listeners.get(name) ?? new Set()).add(listener));
  return () => void listeners.get(name)?.delete(listener);
}

export function removeAllListeners(): void {
  listeners.clear();
}
