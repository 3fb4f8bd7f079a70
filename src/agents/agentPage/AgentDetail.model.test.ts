/*
 * Runs the agent page's model against a scripted server and screen stack, and judges it by
 * requests sent, toasts, shared counts and the screen in front. A new scene is built before each
 * test, with following and unfollowing set to succeed; tests replace these answers where they need
 * a refusal or a delay. Where order matters, a request is held, so that a second tap can come
 * before the first has its answer.
 */
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { wechat } from '#/platform/wechat';
import { toasts } from '#test/dialogs';
import { agentOf, type MessagingScene, pass, sentTo } from '#test/messagingScene';
import { agentsScene } from '../agents.fixture';
import { AttentionAgentModel } from '../lists/AttentionAgent.model';
import { AgentDetailModel, SERVICES } from './AgentDetail.model';

let scene: MessagingScene;
beforeEach(async () => {
  scene = await agentsScene();
  // Answers true to a POST and false to any other method on this path; follows() below counts by
  // the same rule.
  scene.api.answer(Path.ADD_AGENT_COLLECTION, ({ method }) => method === 'POST');
  scene.api.answer(Path.CANCEL_AGENT_COLLECTION, true);
});

async function open(account = 'a') {
  const agent = agentOf(account);
  scene.api.answer(Path.GET_AGENT_DETAIL, agent);
  const page = new AgentDetailModel(scene.screens.visit('agentDetail', { guid: agent.guid }), { guid: agent.guid });
  await pass(1000);
  return page;
}

async function finishLogin() {
  await scene.logIn();
  scene.screens.finishLogin();
}

const follows = () => scene.api.requestsTo(Path.ADD_AGENT_COLLECTION).filter(({ method }) => method === 'POST');
const backToPage = pop;

describe('following', () => {
  test('is sent once for a double tap, and shows in the count, the list and the page beneath', async () => {
    await scene.logIn();
    const followed = [{ guid: 'other' }];
    scene.api.answer(Path.COLLECTION_AGENT_PAGE, () => ({ records: followed }));
    const list = new AttentionAgentModel(scene.screens.visit('attentionAgent'));
    // Two pages for the same agent are open at once. The taps go to the later one, so the earlier
    // can learn of the change only from outside itself.
    const [beneath, page] = [await open(), await open()];
    const state = () => [nimStore.customerStatis.agentCount, list.paging.rows.length, beneath.follow.isFollowed];

    // The server's list holds the agent before the taps, so a list that loads again finds two
    // rows.
    followed.push(agentOf('a'));
    page.toggleFollow();
    page.toggleFollow();
    await pass(0);
    expect([follows().length, toasts(), state()]).toEqual([1, ['已关注该经纪人'], [1, 2, true]]);

    page.toggleFollow();
    await pass(0);
    // The scripted list still holds both agents, so a row count of 1 shows that the unfollowed one
    // was taken out and not merely that the page was loaded again.
    expect(state()).toEqual([0, 1, false]);
  });

  test('that is refused changes nothing', async () => {
    await scene.logIn();
    const page = await open();
    scene.api.refuse(Path.ADD_AGENT_COLLECTION, 500, '操作太频繁');
    page.toggleFollow();
    await pass(0);
    expect([toasts(), page.follow.isFollowed, nimStore.customerStatis.agentCount]).toEqual([['操作太频繁'], false, 0]);
  });

  test('is not counted again for a guest who turns out to follow already', async () => {
    const page = await open();
    page.toggleFollow();
    // The status changes to followed after the tap and before the login ends. The wish to follow
    // then matches what the server says, so no POST goes out and the count stays at 0.
    scene.api.answer(Path.GET_AGENT_COLLECTION_STATUS, 1);
    await finishLogin();
    await pass(0);
    expect([follows(), page.follow.isFollowed, nimStore.customerStatis.agentCount]).toEqual([[], true, 0]);
  });
});

describe('a service entry', () => {
  const [, market] = SERVICES;

  test('asks after the login, and only once', async () => {
    const page = await open();
    page.askFor(market);
    // Leaves the first attempt before logging in, then asks again; finishing the login must lead
    // to a single chat.
    backToPage();
    page.askFor(market);
    await finishLogin();
    await pass(500);
    expect(scene.screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: 'agent-a' } });

    backToPage();
    page.askFor(market);
    await pass(1000);
    // askFor has now been called three times, yet the question was sent once; the last call just
    // brings the chat to the front again.
    expect([scene.screens.front().key, sentTo('a')]).toEqual(['msgChat', [market.question]]);
  });

  test('tapped before the agent has loaded waits for the agent', async () => {
    await scene.logIn();
    const agent = agentOf('a');
    const requests = scene.api.hold(Path.GET_AGENT_DETAIL);
    // The agent's record is held back past the first wait, so the question can go out only after
    // the answer below.
    new AgentDetailModel(scene.screens.visit('agentDetail', agent), agent).askFor(market);
    await pass(1000);
    await requests[0]?.answer(agent);
    await pass(1000);
    expect(sentTo('a')).toEqual([market.question]);
  });
});

test('once the agent is entrusted, the floating button opens the chat', async () => {
  let isOffered = true;
  scene.api.answer(Path.SHOW_AGREE_ENTRUST, () => isOffered);
  // Held so that the second agreeEntrust comes while the first is unanswered; the count of 1 at
  // the end shows it sent nothing.
  const entrusts = scene.api.hold(Path.AGREE_ENTRUST);
  await scene.logIn();
  const page = await open();
  page.offerEntrust();
  await pass(0);
  expect(page.sheet).toBe('entrust');

  page.agreeEntrust();
  page.agreeEntrust();
  await pass(0);
  // Withdrawn before the agreement is answered, so that whatever asks from then on hears there is
  // nothing left to offer and the button leads to the chat.
  isOffered = false;
  await entrusts[0]?.answer(true);
  page.offerEntrust();
  await pass(0);
  expect([entrusts.length, page.sheet, scene.screens.front().key]).toEqual([1, undefined, 'msgChat']);
});

test('the link to Moments carries the ids of its record and then the company, once', async () => {
  // Replaces the handover to WeChat, so the test can read the link that would be shared.
  const handOver = jest.spyOn(wechat, 'shareToMoments').mockResolvedValue(true);
  nimStore.update({ cityCompany: { companyGuid: 'firm' } });
  (await open()).shareTimeLine();
  await pass(0);
  const record = scene.api.requestsTo(Path.RECORD_SHARE)[0]?.body as { sharePath: string };
  expect(record).toMatchObject({ houseNo: 'agent-a', refName: '我是经纪人a,欢迎浏览我的名片', shareType: 1 });
  // The pattern is anchored at its end, so the recorded path must not contain the company.
  expect(record.sharePath).toMatch(/^\?sessionGuid=[\da-f]{32}&deep=0&shareGuid=[\da-f]{32}$/);
  // The shared link repeats the recorded path, ids included, and adds companyGuid=firm after it.
  // Comparing the whole address also proves that the company appears once.
  expect(handOver.mock.calls[0]?.[0].webpageUrl).toBe(
    `${Path.CORVEL_TO_WEIXIN}/#/agentDetail/agent-a${record.sharePath}&companyGuid=firm`,
  );
});
