/*
 * Walks one edition of the app through a list of screens, saving a screenshot and printing the
 * start of the text of each. Before that it lets the company configuration fail once, to picture
 * the home page in that state and after a retry. A screen that throws is logged and the walk goes
 * on.
 */
import { withApp } from '/work/h/hers/e2e/support/withApp';
import { editionSettings } from '/work/h/hers/scripts/editions';
const edition = process.argv[2] ?? 'Dalvy';
async function main() {
  await withApp(async (app, brokerage) => {
    const calls: string[] = [];
    // Keeps only paths under `/api`, with at most 300 characters of the body.
    app.page.on('request', (r) => { const u = new URL(r.url()); if (u.pathname.startsWith('/api')) calls.push(`${r.method()} ${u.pathname}${u.search} ${r.postData()?.slice(0,300) ?? ''}`); });
    const shot = async (name: string) => { await app.settle(); await app.page.screenshot({ path: `/tmp/w/hers/${edition}-${name}.png` }); };
    const text = async (key: string) => console.log(`--- ${key}:`, (await app.screen(key).innerText()).replace(/\s+/g, ' ').slice(0, 700));
    // Has to come before `start`, so that the drop is in place when the app first asks.
    await app.control('drop', { path: 'company/config', times: 1 }).catch(e => console.log(e));
    await app.start({ loggedIn: true });
    await shot('home-failed');
    const again = app.page.getByRole('button', { name: /重新加载|重试/ });
    console.log('again', await again.count());
    if (await again.count()) await again.first().click();
    await shot('home');
    for (const [key, params] of [['sellHouseList', {}], ['rentHouseListNew', {}], ['newEstateHome', {}], ['shopHome', {}], ['estateList', {}], ['agentList', {}], ['departmentList', {}], ['setting', {}], ['aboutUs', {}], ['onlineOrderHouse', {}], ['dealOrderList', {}], ['houseMange', {}], ['attentionHouse', {}], ['houseViewLog', {}], ['myAgentList', {}], ['myBusinessList', {tradeType: 2}], ['welfareAllowance', {}], ['releaseHouse', {tradeType: 2}], ['newEstateWeekReport', {}], ['houseNewHome', {}], ['mapHouse', {}], ['videoList', {}], ['moreVideo', {}], ['earnestMoneyList', {}]] as const) {
      // Emptied in place because the request listener pushes to this same array; the check below
      // then sees the calls since this point.
      calls.length = 0;
      try {
        await app.open(key, params);
        await shot(key);
        await text(key);
        const foreign = calls.filter((c) => /156511100|c0a7e1d94b2f4c6e8a1b3d5f7e9c0a21/.test(c));
        if (foreign.length) console.log('   FOREIGN', foreign.slice(0, 6));
      } catch (e) { console.log(key, String(e).slice(0, 200)); }
    }
  }, { settings: editionSettings(edition) });
}
// Exits explicitly, so open handles cannot keep the process alive; a failure gives code 1.
main().then(() => process.exit(), (e) => { console.error(e); process.exit(1); });
