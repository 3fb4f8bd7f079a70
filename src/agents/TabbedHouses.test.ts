/*
 * Checks how the tabs and the rows stay in step when answers come late, fail or arrive out of
 * order. The server's answers are held back, so a test can look at the state between a tap and its
 * answer; requests lists the calls in the order they were made.
 */
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { TabbedHouses } from './TabbedHouses';

async function open() {
  const requests = scriptServer().hold('/agent/house');
  const houses = new TabbedHouses(openScreens().visit('agentDetail'), 2, (tradeType, page) =>
    AgentCustomerService.getAgentPersonalHouse({ tradeType, ...page }),
  );
  await settle(houses.paging.refresh);
  return { houses, requests, choose: (tradeType: number) => settle(() => houses.choose(tradeType)) };
}

test('rows keep their trade until the new tab has answered, and a failure takes the mark back', async () => {
  const { houses, requests, choose } = await open();
  await requests[0]?.answer([{ guid: 'for sale' }]);
  await choose(2);
  // Tab 2 is already marked, so choose returns early and the first load remains the only request.
  expect(requests).toHaveLength(1);

  await choose(1);
  expect(houses).toMatchObject({ marked: 1, shown: 2 });
  await requests[1]?.refuse();
  // The refusal moves the mark from 1 back to shown, which is 2. That makes the next tap on 1
  // count as a change again and send requests[2].
  expect(houses).toMatchObject({ marked: 2, shown: 2, paging: { rows: [{ guid: 'for sale' }] } });

  await choose(1);
  await requests[2]?.answer([{ guid: 'for rent' }]);
  expect(houses).toMatchObject({ marked: 1, shown: 1, paging: { rows: [{ guid: 'for rent' }] } });
});

test('after a failed first load no tab is marked, and of two taps the newer counts', async () => {
  const { houses, requests, choose } = await open();
  await requests[0]?.refuse();
  expect(houses).toMatchObject({ marked: undefined, paging: { hasFailed: true } });

  await choose(2);
  await choose(1);
  await requests[2]?.answer([]);
  // The answer to the older tap comes last and must not replace the empty rows of the newer one.
  await requests[1]?.answer([{ guid: 'late' }]);
  expect(houses).toMatchObject({ marked: 1, shown: 1, paging: { rows: [] } });
});
