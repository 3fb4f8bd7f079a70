/*
 * Gets or creates the contract of an order and hands its link to the browser. openContract asks
 * for an existing one, while createSaleContract and startRentSigning lead to a new one. Links for
 * signing a sale pass through openSigning, which puts the risk film first; leases and signed
 * contracts skip it. The ways meet in open, which acts only while the order screen is in front.
 * After creating a contract the list is reloaded, whether or not it succeeded.
 */
import { pop, push } from '#/core/navigation';
import { RENT } from '#/core/records/house';
import type { CotenancyParams, OnlineHouseOrder } from '#/core/records/onlineOrder';
import { means } from '#/core/refusals';
import type { ScreenVisit } from '#/core/screen';
import { showFail, showInfo, showModal } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { RoomService } from '#/services/api/RoomService';
import { hasWatchedRiskVideo, markRiskVideoWatched, NO_CONTRACT } from '#/services/contractTarget';
import { renewOrder } from '#/services/houseOrders';
import { houseOf } from '#/services/orderedHouse';
import { placeOf } from '#/services/place';
import type { PropertyFacts } from '#/ui/order/bidding/biddingProps';
import { openOutside } from '../openOutside';
import { loadRiskVideo } from '../riskVideo';
import { buildCotenancyParams, exchangeHost, rewriteSignLink, saleContractRequest } from './contractRequests';
import type { Viewer } from './orderStates';
import { waitFor } from './waitFor';

const NOT_REAL_NAMED = 5003;

/** What the actions on an order need of their list. */
export interface OrderList extends Viewer {
  reloadOrders(): Promise<void>;
  loadAfresh(): Promise<void>;
}

/** Creates the contracts of online orders, and opens them in the phone's browser. */
export class OrderContracts {
  constructor(
    private readonly visit: ScreenVisit,
    private readonly list: OrderList,
  ) {}

  async openContract(order: OnlineHouseOrder, whenNotReady?: () => unknown): Promise<void> {
    const { houseId, contractNo } = order;
    const reply = await waitFor(
      this.visit,
      RealHouseService.getContractSignUrl(houseOf(order), { houseId, contractNo }),
      {
        onRefused: (failure) => {
          // The follow-up may open a panel or a dialog, so it is left out once she has gone to
          // another screen.
          if (means(failure, 'contractIsMissing')) return this.visit.isFront && whenNotReady?.();
          // The code may come as text, hence Number. Other refusals are shown as they are.
          return Number(failure.code) === NOT_REAL_NAMED ? this.offerRealNameCheck() : showInfo(failure);
        },
      },
    );
    // A contract that is already signed is opened to be read, with another rewriting of its link
    // and without the film.
    if (reply?.data?.resultDesc === '签署成功') this.open(reply.data.viewpdfUrl, exchangeHost);
    else if (reply) await this.openSigning(order, reply.data?.signUrl);
  }

  /** Tells whether there is one now. */
  async createSaleContract(order: OnlineHouseOrder, facts: PropertyFacts): Promise<boolean> {
    const reply = await waitFor(
      this.visit,
      RealHouseService.orderCreactCreateContract(houseOf(order), saleContractRequest(order, facts)),
    );
    if (reply) await this.openSigning(order, reply.data);
    // openSigning returns as soon as the film has been pushed, so the list may reload while the
    // film is still playing.
    await this.list.reloadOrders();
    return !!reply;
  }

  async startRentSigning(order: OnlineHouseOrder): Promise<void> {
    // Judged by the status the list last loaded, without asking the server again.
    await (this.list.isRealName ? this.createRentContract(order) : this.offerRealNameCheck());
  }

  private async offerRealNameCheck(): Promise<void> {
    const question = '您还未进行实名认证，为保障您的签约安全，是否立即实名？';
    const [, agrees] = await showModal(question, 2, undefined, { confirmButton: '立即实名' });
    if (agrees) push('selectDocumentType');
  }

  private async createRentContract(order: OnlineHouseOrder): Promise<void> {
    const room = order.isCotenancy
      ? await waitFor(this.visit, loadCotenancyParams(order), { onRefused: ({ msg }) => showFail(msg) })
      : {};
    // A whole lease has an empty object here, so undefined can only mean that the shared room's
    // details failed to load. The presence of data then picks the co-tenancy request.
    if (!room) return;
    const request = room.data
      ? RealHouseService.orderCreateCotenancyContract(houseOf(order), { OrderGuid: order.guid, OtherParams: room.data })
      : RealHouseService.orderCreateRentContract(houseOf(order), { OrderGuid: order.guid });
    const awaited = this.list.isOwner ? '正在等待客户实名' : '正在等待房东实名';
    const reply = await waitFor(this.visit, request, {
      onRefused: (failure) => showInfo(means(failure, 'otherLacksRealName') ? awaited : failure),
    });
    // Opened ahead of the reload, so that she does not wait for the list to get her link.
    if (reply) this.open(reply.data);
    await this.list.reloadOrders();
  }

  /** A sale is signed only after the film about its risks, wherever the signing begins. */
  private async openSigning(order: OnlineHouseOrder, link: string | undefined): Promise<void> {
    // A missing link goes on to open as well, which then tells her that there is no contract.
    if (!link || this.list.tradeType === RENT) return this.open(link);
    // Listed before its contract was drawn up, it does not know the contract's number.
    const renewed = order.contractNo ? { data: order } : await waitFor(this.visit, renewOrder(this.list, order));
    // Without the renewed order it is unknown which contract the film would count for, so signing
    // stops here.
    if (!renewed) return;
    const contract = renewed.data ?? order;
    if (await hasWatchedRiskVideo(contract)) return this.open(link);
    const film = await waitFor(this.visit, loadRiskVideo(houseOf(order)));
    // A failed request for the film stops the signing, unlike an answer that the film is switched
    // off, which lets the link open at once.
    if (!film || !this.visit.isFront) return;
    const { switchRiskVideo, content: videoUrl } = film.data ?? {};
    if (!switchRiskVideo || !videoUrl) return this.open(link);

    showInfo('请先看完风险提示视频，再签署合同');
    // Runs at the end of the film. If she leaves earlier, nothing is marked and no link opens, and
    // the next try brings the film again.
    const onPlayEnd = () => {
      markRiskVideoWatched(contract);
      pop();
      // open does nothing while another screen is in front, so the link waits until the film has
      // made way for the order screen.
      this.visit.whenInFront(() => this.open(link));
    };
    push('videoPlayScreen', { videoUrl, screenType: 0, isShowProgress: false, onPlayEnd });
  }

  /**
   * Signing links get the default rewriting, which for example turns a sign_verify_way of 10 into
   * 1.
   */
  private open(link: string | undefined, rewrite: (link: string) => string = rewriteSignLink): void {
    if (!this.visit.isFront) return;
    if (link) openOutside(rewrite(link));
    else showInfo(NO_CONTRACT);
  }
}

async function loadCotenancyParams(order: OnlineHouseOrder): Promise<{ data?: CotenancyParams }> {
  // The company's guid comes first because the request for the home needs it.
  const { headCompanyGuid = '' } = await placeOf(await houseOf(order));
  const house = { houseId: order.houseId, headCompanyGuid };
  // Neither of these needs the other, so they run together. If one fails, the whole load fails and
  // no contract is requested.
  const [room, home] = await Promise.all([
    RoomService.getRoomDetail({ roomId: order.roomId }),
    RoomService.getHouseDetailById(house),
  ]);
  return { data: buildCotenancyParams(order, room.data, home.data) };
}
