/*
 * Resumes or creates a log when a view starts, then reports the running total on an interval until
 * the view is cleared. The row on the device ties the steps together: it holds the server's guid,
 * which the updates need, and the start time, from which both the total and the time limit for
 * resuming are measured. A failed start ends in a warning, and a failed update is passed over
 * until the next one.
 */
import { log } from '#/core/log';
import type { Agent } from '#/core/records/agent';
import type { Customer } from '#/core/records/customer';
import type { Estate } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import type { HouseViewLog } from '#/core/records/logs';
import { to } from '#/core/to';
import type { Rows } from '#/im/tables/localDatabase';
import { queryViewLog, VIEWLOG, writeToRealmFromTable } from '#/im/tables/localTables';
import { ViewLogService } from '#/services/api/ViewLogService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { uuid } from '#/services/guid';
import { placeOf } from '#/services/place';
import { userInfo } from '#/services/userInfo';
import { TYPE_HOSUE } from '#/ui/visitTimer';

/**
 * `clear` sends no last report, so a view of 12 seconds stays at a total of 10.
 */
const UPDATE_EVERY_MS = 5000;
/** A house opened again within this time of its log's start continues that log. */
const RESUME_WITHIN_MS = 300_000;

type Log = Rows['viewlog'];

/** Logs one view of a house in the customer's browsing history, from its construction until `clear`. */
export class HouseViewLogger {
  private timer?: ReturnType<typeof setInterval>;
  /**
   * Needed beside the timer, because `clear` may run while `start` is still waiting and there is
   * no interval to stop yet.
   */
  private isCleared = false;

  constructor(
    private readonly houseInfo: RealHouse,
    private readonly estateInfo: Estate,
    private readonly customerInfo: Customer,
    private readonly agentInfo: Agent,
    private readonly tradeType: number,
  ) {
    // A constructor cannot await, so without this catch a failed start would be an unhandled
    // rejection.
    this.start().catch((error) => log.warn('The view is not logged', error));
  }

  clear(): void {
    this.isCleared = true;
    clearInterval(this.timer);
  }

  /**
   * Resuming skips `initViewLog` and so does not raise the view count again. `isCleared` has to be
   * read after the waits: an interval set after `clear` would run on with nothing left to stop it.
   */
  private async start() {
    const log = (await this.logToResume()) ?? (await this.initViewLog());
    if (!this.isCleared) this.timer = setInterval(() => updateViewLog(log), UPDATE_EVERY_MS);
  }

  /**
   * A failed query counts as no row, and so does a row of another customer; both lead to a new
   * log.
   */
  private async logToResume(): Promise<Log | undefined> {
    const [, row] = await to(queryViewLog(this.houseInfo.guid ?? '', this.tradeType));
    if (!row || Date.now() - row.time > RESUME_WITHIN_MS) return undefined;
    return row.guid.startsWith(this.keyPrefix) ? row : undefined;
  }

  /** Rows outlive a login and have no column for the customer, so their key names her. */
  private get keyPrefix(): string {
    // The slash closes the guid, so that customer "1" does not match a key that begins with "12/".
    return `${this.customerInfo.guid ?? ''}/`;
  }

  /**
   * The row is stored and the view counted only after the server has given a guid; a refusal
   * leaves no trace of either.
   */
  private async initViewLog(): Promise<Log> {
    // Her history is asked for by the city of the houses.
    const place = await placeOf(this.houseInfo);
    const { city: locationCity } = await getChooseCityInfo();
    const reply = await ViewLogService.createRealHouseViewlog({ ...this.record(), ...place, locationCity });

    if (!reply.data) throw new Error('The server gave the view no guid');

    // `guid` is the key on this device, while `logGuid` is the server's and the one that updates
    // are sent with.
    const log = {
      guid: this.keyPrefix + uuid(),
      logGuid: reply.data,
      houseGuid: this.houseInfo.guid ?? '',
      totalTime: 0,
      tradeType: this.tradeType,
      time: Date.now(),
    };
    userInfo.updateCustomerViewCount(1);
    keep(log);
    return log;
  }

  private record(): HouseViewLog {
    const { houseInfo: house, estateInfo: estate, customerInfo: customer } = this;
    const { balcony, bathRoom, hall, kitchen, room, lat, lng, price, rentPrice, unitPrice, title } = house;
    const { useArea, buildingArea, totalFloor, currentFloor, orientation } = house;
    return {
      actionType: TYPE_HOSUE,
      visitType: TYPE_HOSUE,
      agentGuid: this.agentInfo.guid,
      customerAvater: customer.avatar,
      customerGuid: customer.guid,
      customerNickname: customer.nickName,
      estateGuid: estate.guid,
      estateName: estate.name,
      houseGuid: house.guid,
      houseImageUrl: house.coverImage,
      houseNo: house.houseNo || house.houseNumber,
      tradeType: this.tradeType,
      tag: Array.isArray(house.tag) ? house.tag.join(',') : '',
      ...{ balcony, bathRoom, hall, kitchen, room, lat, lng, price, rentPrice, unitPrice, title },
      ...{ useArea, buildingArea, totalFloor, currentFloor, orientation },
      hour: new Date().getHours(),
      deep: 0,
      shareGuid: '',
      totalTime: 0,
    };
  }
}

/**
 * The total is worked out from the start and not added up, so a lost report is made good by the
 * next. Time between two openings of a resumed log therefore counts too.
 */
async function updateViewLog(log: Log) {
  const totalTime = Math.floor((Date.now() - log.time) / 1000);
  const [error] = await to(ViewLogService.updateRealHouseViewlog({ guid: log.logGuid, totalTime }));
  if (!error) keep({ ...log, totalTime });
}

/** A row that is not written only costs the chance to continue its log. */
function keep(log: Log): void {
  void to(writeToRealmFromTable(log, VIEWLOG));
}
