/*
 * Defines how each kind of viewing order behaves: which stops it lists, whether they can be
 * picked, when it has a button, and what confirming asks and sends. The model gets a kind from
 * kindOf and calls its parts in turn: `button` for the text, `ask` with the number of stops, then
 * `send`, then `next` for where to go. The kinds hold no state, so everything they need comes in
 * as arguments.
 */
import type { Agent } from '#/core/records/agent';
import type { ViewingOrder, ViewingStop } from '#/core/records/viewing';
import { showFail, showModal } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import type { Point } from '#/services/coordinates';
import { itemGuidText } from '../viewingRow';
import { ENTRUST, ON_SITE, type Opening, OWN_BOOKING, PROPOSED } from './sources';

/** The `appointType` of a viewing that has taken place. */
export const VIEWING = 2;
/**
 * The status at which an order to be signed loses its button.
 */
const FINISHED = 2;

/** What the customer confirms. */
interface Answer {
  orderKey: string;
  stops: ViewingStop[];
  agent: Agent;
  mobile: string | undefined;
  position: Point;
}

export interface Confirmation {
  /** Whether the customer wants these many stops sent. */
  ask(count: number): Promise<boolean>;
  /** Gives the order to rate; for an appointment, whether it was booked. */
  send(answer: Answer): Promise<{ data?: string | boolean }>;
  /**
   * 'result' opens the success page; 'rating' puts the agent's rating in this screen's place.
   */
  next: 'result' | 'rating';
}

/** What one kind of order shows, asks and sends. */
export interface Kind {
  /** Lists only the stops that the agent has shown. */
  onlyViewed?: boolean;
  /** The customer picks among the stops. */
  hasMarks?: boolean;
  button?(order: ViewingOrder): string | undefined;
  confirms?: Confirmation | 'bySigning';
}

/**
 * Any status other than 0 or none counts as answered and takes the button away.
 */
const untilAnswered = (text: string) => (order: ViewingOrder) => (order.status ? undefined : text);
const question = (count: number) => `是否提交已选择的${count}套房源?`;

const APPOINTMENT: Kind = {
  hasMarks: true,
  button: untilAnswered('确认预约'),
  confirms: {
    async ask(count) {
      if (count === 0) showFail('请选择预约房源~', 1);
      // With no stop picked the dialog is never opened, because `count > 0` is tested first.
      return count > 0 && Boolean((await showModal(question(count), 2, '温馨提示', { confirmButton: '确定' }))[1]);
    },
    send: (answer) => OwnerService.addHouseListAppoint(fieldsOf(answer)),
    next: 'result',
  },
};

const PAST_VIEWING = viewing(async (answer) => {
  const { lng: customerLng, lat: customerLat } = answer.position;
  const { data } = await OwnerService.getDirectTakeLook({ ...fieldsOf(answer), customerLng, customerLat });
  // The rating needs an order's guid; if the reply names none, the key that was sent is used.
  return { data: data?.orderGuid ?? answer.orderKey };
});

const ON_THE_SPOT = viewing(async ({ orderKey, stops, position: { lat, lng } }) => {
  // The reply itself is not read: the order on site exists already, so its own key goes back.
  // Stops a and c are sent as 'a,c,'.
  await TakeLookOrderService.orderFinish({
    value: orderKey,
    itemGuid: itemGuidText(stops.map(({ guid }) => guid)),
    lat,
    lng,
  });
  return { data: orderKey };
});

const TO_SIGN: Kind = {
  onlyViewed: true,
  // Unlike untilAnswered, this keeps the button at status 1 and drops it at 2.
  button: ({ status }) => (status === FINISHED ? undefined : '确认带看'),
  confirms: 'bySigning',
};

/**
 * With no button, no marks and nothing to confirm, the model's confirm does nothing.
 */
const READ_ONLY: Kind = {};

export function kindOf({ type }: Opening, { appointType }: ViewingOrder): Kind {
  // The appointType matters for a proposed order alone: 2 gives a past viewing, while 1 or a
  // missing value gives an appointment.
  const proposed = appointType === VIEWING ? PAST_VIEWING : APPOINTMENT;
  return { [PROPOSED]: proposed, [ON_SITE]: ON_THE_SPOT, [OWN_BOOKING]: READ_ONLY, [ENTRUST]: TO_SIGN }[type];
}

/**
 * The two viewing kinds differ just in how they send. As a function declaration it can be called
 * by the constants above it.
 */
function viewing(send: Confirmation['send']): Kind {
  async function ask(count: number) {
    if (count === 0) showFail('请选择带看房源!');
    return count > 0 && Boolean((await showModal(question(count), 2))[1]);
  }
  return { onlyViewed: true, button: untilAnswered('确认带看'), confirms: { ask, send, next: 'rating' } };
}

/**
 * The stops go back as whole records, including the mark in `type` where the customer picks.
 */
function fieldsOf({ orderKey, stops, agent, mobile }: Answer) {
  const { guid: agentGuid, name: agentName, accountGuid } = agent;
  return { orderItemNo: orderKey, chooseHouseVos: stops, agentGuid, mobile, agentName, accountGuid };
}
