import type { Agent } from '#/core/records/agent';
import type { RealHouse, RentRoom } from '#/core/records/house';
import type { OnlineHouseOrder, RentOrderConfig } from '#/core/records/onlineOrder';
import type { ScreenVisit } from '#/core/screen';

export interface PropertyFacts {
  CertificateNo: string;
  AliasName: string;
  no: string;
  Square: string;
}

type OrderFields = 'houseTitle' | 'houseCoverImage' | 'listedPrice' | 'dealPrice' | 'validHour' | 'tax' | 'payWay';
/** What a placed lease costs beside its rent. */
type LeaseSums = 'cashPledge' | 'propertyFee' | 'agencyFee';
type PartyFields = 'ownerGuid' | 'sellerGuid' | 'aliasName' | 'square' | 'commissionPaymentRate' | 'orderNo';

/** A house on its page; in the order centre an order, or the house that an order names. */
type OrderedHouse = Omit<RealHouse, 'status' | 'type' | PartyFields> &
  Pick<OnlineHouseOrder, OrderFields | LeaseSums | PartyFields> & {
    /** The term and the payment mode of a lease that is paid again. */
    rentTypeSelect?: string;
    rentPayTypeSelect?: string;
  };

export interface BiddingProps {
  /** The screen's, not the modal's: the modal closes before it orders. */
  visit: ScreenVisit;
  houseInfo: OrderedHouse;
  agent?: Agent | null;
  /** Of a sale, 1 to 6. */
  step?: number;
  /** The order that exists already. */
  orderGuid?: string;
  fromDetail?: boolean;
  /** Tells whether there is one now. */
  createContract?: (facts: PropertyFacts) => Promise<unknown>;
  closeModal: () => void;
  /** 1 pays an unpaid lease, 2 orders a new one. Without it the house is for sale. */
  rentAgain?: number;
  rentOrderConfig?: RentOrderConfig;
  isCotenancy?: boolean | number;
  roomData?: Pick<RentRoom, 'title' | 'photoList' | 'roomId'> | null;
  /** For a room that is rented again, of which only the id is known. */
  roomId?: string | number;
}
