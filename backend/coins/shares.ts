import type { FastifyInstance } from 'fastify';
import { customerState } from '../accounts/customerState';
import { sendData, speakEnvelope } from '../api/envelope';
import { Input } from '../api/input';
import { type Call, forCustomer } from '../api/operation';
import { type BrokerageOptions, state } from '../brokerage';
import { cardOf, text } from '../im/contents';
import { post } from '../im/post';
import { switchboardOf } from '../im/switchboard';
import { highestFirst } from '../lists';
import { marketOf, requireAgent } from '../market';
import { findProject } from '../newHomes/newHomes';
import { isHome, SALE } from '../seed/houses/house';
import { SECOND } from '../time';
import { giveEnvelope, reward } from './earnings';
import { TASK } from './tasks';

const HOUSES_TO_SHARE = 3;
/** The customer's request must stand in the chat before its answer. */
const PICKING_TAKES = 3 * SECOND;

/** The guids of the houses that agents have given the customer to share. */
const recommendedOf = customerState('housesToShare', (): string[] => []);

export const shareOperations = [
  forCustomer.get('/real/customer/realhouse/imRecommendHouse', (call) => {
    const { brokerage, customer, input } = call;
    const agent = requireAgent(brokerage, input.text('agentGuid'));
    const recommended = recommendedOf(call);
    const untold = marketOf(brokerage).houses.filter(
      (house) =>
        house.companyGuid === agent.companyGuid &&
        house.tradeType === SALE &&
        isHome(house) &&
        !recommended.includes(house.guid),
    );
    const houses = highestFirst(untold, (house) => house.hotCount).slice(0, HOUSES_TO_SHARE);
    recommended.push(...houses.map(({ guid }) => guid));
    switchboardOf(brokerage).later(PICKING_TAKES, () =>
      post(brokerage, agent.accountGuid, customer.accountGuid, ...houses.map((house) => cardOf(house, agent))),
    );
    return true;
  }),
];

/**
 * The app records a share and asks WeChat, mostly without waiting for the record. A share pays once it is recorded and
 * WeChat has sent its card; whichever comes first waits here for the other.
 */
const unsentOf = state(() => new Map<string, Call>());
const unrecordedOf = state((): string[] => []);

export function rewardOnceSent(shareGuid: string, call: Call): void {
  const unrecorded = unrecordedOf(call.brokerage);
  const place = unrecorded.findIndex((link) => isAbout(link, shareGuid, call));
  if (place < 0) return void unsentOf(call.brokerage).set(shareGuid, call);
  unrecorded.splice(place, 1);
  rewardShare(call);
}

/** Plays WeChat for the stand-in of the browser, which tells of each card that has gone out. */
export async function wechatShareHost(server: FastifyInstance, { brokerage }: BrokerageOptions) {
  speakEnvelope(server, brokerage);
  server.post('/sent', (request, reply) => {
    const link = Input.of(request).requiredText('link');
    const unsent = unsentOf(brokerage);
    const sent = [...unsent].filter(([shareGuid, call]) => isAbout(link, shareGuid, call));
    for (const [shareGuid] of sent) unsent.delete(shareGuid);
    // The earlier ones are tries that failed.
    const [, share] = sent.at(-1) ?? [];
    if (share) rewardShare(share);
    else unrecordedOf(brokerage).push(link);
    return sendData(reply, undefined);
  });
}

/** A project's card to a chat is never recorded, so its guid alone doesn't tell whose card it is. */
function isAbout(link: string, shareGuid: string, { input }: Call): boolean {
  const marks = ['shareAssistGuid', 'estateHouseTypeGuid', 'houseGuid', 'sharePath'].map((name) => input.text(name));
  return [shareGuid, ...marks].some((mark) => mark && link.includes(mark));
}

/** The house or project that the record of a share names. */
const subjectOf = (input: Input) => input.text('houseGuid') ?? input.text('estateGuid');

/** A share to a chat names its house by the number only, and one that may earn an envelope has an assist guid. */
function rewardShare({ brokerage, customer, input }: Call): void {
  if (!customer) return;
  const owner = { brokerage, customer };
  const shared = subjectOf(input);
  const houseNo = input.text('houseNo');
  const house = marketOf(brokerage).houses.find((house) => house.guid === shared || house.houseNo === houseNo);
  const home = house ?? findProject(shared);
  if (home) {
    const { guid, cityCode } = home;
    const wasPaid = recommendedOf(owner).includes(guid) && reward(owner, TASK.shareAgentsHouse, { cityCode });
    if (!wasPaid) reward(owner, TASK.shareHouse, { cityCode });
  }

  if (!shared || !input.text('shareAssistGuid') || !customer.wechatOpenId) return;
  const envelope = giveEnvelope(brokerage, shared, customer.guid);
  if (!envelope) return;
  const thanks = text(`感谢分享！您的${envelope.yuan}元红包将在两小时内存入微信零钱。`);
  post(brokerage, envelope.host, customer.accountGuid, thanks);
}
