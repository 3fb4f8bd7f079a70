/*
 * Runs service operations against a scripted server and compares what each one sends: method,
 * address with query, and body. The tables hold one `Case` per row, and `expectRequest` runs its
 * operation and reads the outcome from `server.requests`. The outer `beforeEach` sets the state
 * from which `call` fills in scope and city: a company in `nimStore` and a chosen city in the
 * store. Nested groups change one part of that state, such as the company or the edition. Two
 * tests at the end look at a reply or a rejection as well.
 */
import { runInAction } from 'mobx';
import { nimStore } from '#/core/nimStore';
import type { CityCompany } from '#/core/records/city';
import { Constants } from '#/core/settings/Constants';
import { TencentMapConfig } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { device } from '#/platform/device';
import { scriptServer } from '#test/scriptedServer';
import { AccountService } from './api/AccountService';
import { AgentCustomerService } from './api/AgentCustomerService';
import { ArticleService } from './api/ArticleService';
import { CommonService } from './api/CommonService';
import { CustomerService } from './api/CustomerService';
import { DealContractService } from './api/DealContractService';
import { EstateService } from './api/EstateService';
import { FundCustodyService } from './api/FundCustodyService';
import { HouseWatchService } from './api/HouseWatchService';
import { MapService } from './api/MapService';
import { OnlineOrderService } from './api/OnlineOrderService';
import { OwnerService } from './api/OwnerService';
import { RealHouseService } from './api/RealHouseService';
import { ResourceService } from './api/ResourceService';
import { CHOSEN_CITY } from './place';

const CITY = '156510100';
/**
 * What `setCompanyGuid` writes for the company set in `beforeEach`. The parent is filled from the
 * head company, so 'head' stands here twice. The order of the keys matters, because bodies are
 * compared as text.
 */
const SCOPE = { companyGuid: 'city', headCompanyGuid: 'head', parentCompanyGuid: 'head' };
const SCOPE_QUERY = 'companyGuid=city&headCompanyGuid=head&parentCompanyGuid=head';

/**
 * `request` is the method, a space and the address without `BASEURL`. A row without `body` claims
 * that none is sent: `JSON.stringify(undefined)` gives `undefined`, which differs from the '{}' of
 * an empty body.
 */
type Case = [what: string, run: () => Promise<unknown>, request: string, body?: object];

/**
 * Replaced before each test, so `server.requests` holds the requests of one test only.
 */
let server: ReturnType<typeof scriptServer>;

// Jest runs this hook before those of the nested groups, which can therefore overwrite the company
// set here.
beforeEach(async () => {
  server = scriptServer();
  serveCityBy({ companyGuid: 'city', headCompanyGuid: 'head' });
  // `readChosenCity` accepts a stored value only with a non-empty `city_code`. Without this entry
  // the default city would be used, and the rows that expect `CITY` would depend on it.
  await setItem(Constants.CHOOSELOCATION, { city_code: CITY, city: '成都' });
});

// Undoes the spy on `device.name`, so that the edition it reports does not carry over into later
// tests.
afterEach(() => jest.restoreAllMocks());

describe('the request of an operation', () => {
  // The order of fields is part of each expectation. Overwriting a field keeps its position:
  // `loadSign` with a head company of 'own' sends `headCompanyGuid=head` before `cityCode`, while
  // without a record the city is written first. Defaults replace whatever is falsy, so a status of
  // '' goes out as 2, but an `itemsPerPage` of -1 stays. Values for a path are encoded: '../a?b'
  // becomes '..%2Fa%3Fb' and remains a single segment.
  test.each<Case>([
    [
      'a query in the order of its record, without absent values',
      () => RealHouseService.listRealHouse({ page: 2, estateName: '', sort: undefined, room: [1, 2] }),
      `GET ${HttpConfig.REALHOUSE_GET}?page=2&estateName=&room=1,2`,
    ],
    [
      'a body with the scope',
      () => RealHouseService.listRealHouseV2({ page: 1 }),
      `POST ${HttpConfig.REALHOUSE_GET_V2}`,
      { page: 1, ...SCOPE },
    ],
    [
      "the caller's own company",
      () => RealHouseService.getRealHouse(CHOSEN_CITY, { houseNo: 'A1', companyGuid: 'own' }),
      `GET ${HttpConfig.CHECK_HOUSE_REAL_HOUSE}?houseNo=A1&companyGuid=own`,
    ],
    ['the scope alone', () => AccountService.getCompanyConfig(), `GET ${HttpConfig.COMPANY_CONFIG}?${SCOPE_QUERY}`],
    ['no body', () => AccountService.loadActivityPrice(), `POST ${HttpConfig.PIN_ACTIVITY_PRICE}`],
    [
      'an empty body, to another base',
      () => AccountService.createOrderNo(),
      `PUT /shop${HttpConfig.SHOP_ORDER_NO_CERATE}`,
      {},
    ],
    [
      'a list as the body',
      () => AgentCustomerService.postAgentByGuid(['', 'a']),
      `POST ${HttpConfig.POST_AGENT_DETAIL}`,
      ['', 'a'],
    ],
    [
      'named fields only, in their order',
      () => ResourceService.getEstateAttentionList({ itemsPerPage: 10, page: 1, headCompanyGuid: 'x', agentGuid: 'a' }),
      `GET ${HttpConfig.ESTATE_ATTENTION_LIST}?agentGuid=a&page=1&itemsPerPage=10`,
    ],
    [
      'a default for an empty field',
      () => CustomerService.getCustomerAgents({ page: 1, itemsPerPage: -1, status: '' }),
      `GET ${HttpConfig.CUSTOMER_AGENT_SHIP}?status=2&page=1&itemsPerPage=-1`,
    ],
    [
      'no default for a given field',
      () => RealHouseService.loadNearRecommended(CHOSEN_CITY, { itemsPerPage: 6 }),
      `GET ${HttpConfig.GET_NEAR_HOUSE}?itemsPerPage=6&${SCOPE_QUERY}&cityCode=${CITY}`,
    ],
    [
      'arguments that were left out',
      () => RealHouseService.getSameHouseByEstate('e'),
      `GET ${HttpConfig.SAME_ESTATE_HOUSE_LIST}?estateGuid=e&houseGuid=&room=`,
    ],
    [
      'shops near a point',
      () => CommonService.getNeighborhoodDepartment(CHOSEN_CITY, 29, 103, 1, 10),
      `GET ${HttpConfig.ORGANIZE_NEIGHBORHOOD_GET}?lat=29&lng=103&page=1&itemsPerPage=10&distance=2000&departmenName=&${SCOPE_QUERY}&cityCode=${CITY}`,
    ],
    [
      'a record that only fills the path',
      () => AccountService.delSentences({ guid: 'p' }),
      'DELETE /real/customer/phrase?guid=p',
    ],
    [
      'two values in the path',
      () => RealHouseService.getCollectionStatus('h', 2),
      'GET /real/customer/attention?houseGuid=h&tradeType=2',
    ],
    [
      'a value in the path and a query',
      () => CustomerService.getVersion(2, 'clientcorvel'),
      'GET /wechat/version/clientcorvel?type=2',
    ],
    [
      'a guid that tries to leave the path',
      () => ArticleService.getArticleByGuid('../a?b'),
      'GET /article/article/..%2Fa%3Fb',
    ],
    [
      'an id that tries to add a field',
      () => RealHouseService.getHouseGuidById('7&x=1'),
      'GET /real/customer/realhouse/getHouseByHouseId?houseId=7%26x=1',
    ],
    [
      'the chosen city, where nothing else is known',
      () => RealHouseService.getRealHouseRecommendAgentV3(CHOSEN_CITY, { limitCount: 3 }),
      `POST ${HttpConfig.RECOMMEDN_AGENT_V3}`,
      { limitCount: 3, cityCode: CITY },
    ],
    [
      'the scope, then the city',
      () => RealHouseService.cancelRentOrder({ value: 'o' }),
      'PUT /shop/onlineOrderRentHouse/cancel',
      { value: 'o', ...SCOPE, cityCode: CITY },
    ],
    [
      'the scope copied to capitals',
      () => RealHouseService.loadRentOnlineConfig(CHOSEN_CITY, { HouseId: 7 }),
      `GET /shop/onlineOrderRentHouse/getOnlineRentCfg?HouseId=7&${SCOPE_QUERY}&CompanyGuid=city&HeadCompanyGuid=head`,
    ],
    [
      'the company moved to a capital',
      () => RealHouseService.orderCreateRentContract(CHOSEN_CITY, { OrderGuid: 'o' }),
      'POST /shop/onlineOrderRentHouse/createContract',
      { OrderGuid: 'o', headCompanyGuid: 'head', parentCompanyGuid: 'head', CompanyGuid: 'city' },
    ],
    [
      'the city and its head company',
      () => OnlineOrderService.loadSign({ headCompanyGuid: 'own' }),
      `GET ${HttpConfig.LOAD_SIGN}?headCompanyGuid=head&cityCode=${CITY}`,
    ],
    [
      'the head company as the parent',
      () => OnlineOrderService.loadConfig(CHOSEN_CITY),
      `GET ${HttpConfig.LOAD_CONFIG}?cityCode=${CITY}&parentCompanyGuid=head`,
    ],
    [
      'the company without its head',
      () => DealContractService.getRiskVideo({ cityCode: '1' }),
      `GET /article${HttpConfig.RISK_VIDEO}?cityCode=1&companyGuid=city`,
    ],
    [
      'a real-name check without photos',
      () =>
        DealContractService.getPersonVerifyUrl({
          verifyedWay: 0,
          certType: 0,
          idPhotoOptional: false,
          customerIdentType: 1,
        }),
      `GET /auth${HttpConfig.FADADA_VERIFY_URL}?customerIdentType=1&certType=0&verifyedWay=0`,
    ],
    [
      "an owner's video",
      () => OwnerService.uploadErpHouseVideo(CHOSEN_CITY, { VideoInfo: { Description: 'd' } }),
      `POST ${HttpConfig.UPLOAD_VIDEOS}`,
      { VideoInfo: { Description: 'd' }, CompanyGuid: 'city' },
    ],
    [
      'a promotion code',
      () => CustomerService.addRecommendAgent({ invitedCode: '88', type: 1 }),
      `POST ${HttpConfig.AGENT_PROMO_CODE}`,
      { invitedCode: '88', uniqueApp: false, ...SCOPE },
    ],
    [
      "an agent's code",
      () => CustomerService.addRecommendAgent({ value: '88', type: 0 }),
      `POST ${HttpConfig.ADD_AGENT_CODE}`,
      { value: '88', uniqueApp: false, ...SCOPE },
    ],
    [
      'a link with only the guid that is known',
      () => CustomerService.andAgentCustomer('', 'a'),
      `GET ${HttpConfig.AND_AGENT_CUSTOMER}?agentAccountGuid=a`,
    ],
    [
      'a WeChat code in the main edition',
      () => AccountService.checkAccountBinding('c'),
      `GET ${HttpConfig.CHECK_ACCOUNT_BINDING}?code=c`,
    ],
    [
      'the path client, which keeps absent values',
      () => HouseWatchService.getAgentDetailByGuidOrId({ agentGuid: undefined, agentId: 3 }),
      'GET /auth/realhouse/agent/room?agentGuid=&agentId=3',
    ],
    [
      'the path client with the scope',
      () => FundCustodyService.refundOrGreen({ guid: 't', status: 1, remark: '' }),
      'POST /house/online/contract/fund/operate',
      { guid: 't', status: 1, remark: '', ...SCOPE },
    ],
  ])('%s', expectRequest);

  describe('of another city', () => {
    // Again the parent repeats the head company, as `setCompanyGuid` writes it for any company.
    const THEIRS = { companyGuid: 'theirs', headCompanyGuid: 'their head', parentCompanyGuid: 'their head' };

    beforeEach(() => {
      // Names the city to which the company in `nimStore` belongs. The risk video row above also
      // asks about city '1', but without this hook, and expects the company 'city'.
      nimStore.update({ companyCityCode: CITY });
      // `cityCompanyGuid` is the field that ends up as `companyGuid` in the requests; the 'c' of
      // `guid` appears in none of the expected bodies.
      server.answer(HttpConfig.LOAD_COMPANY_BY_CITY_CODE, {
        guid: 'c',
        cityCompanyGuid: 'theirs',
        headCompanyGuid: 'their head',
      });
    });
    // The store outlives a test, and the outer `beforeEach` resets only the company, so the city
    // code has to be cleared here.
    afterEach(() => nimStore.update({ companyCityCode: '' }));

    // The first thing brings its own company, so 'a' and 'b' go out although the server would
    // answer 'theirs'. The second has only a city, and its company is looked up. In the third the
    // record itself names the other city; its `cityCode` was there first and so precedes the
    // scope.
    test.each<Case>([
      [
        'names what the record of the thing says',
        () => RealHouseService.payOrder({ cityCode: '1', companyGuid: 'a', headCompanyGuid: 'b' }, { orderItems: [] }),
        'PUT /shop/order/pay',
        { orderItems: [], companyGuid: 'a', headCompanyGuid: 'b', parentCompanyGuid: 'b' },
      ],
      [
        'names the company that serves its city',
        () => RealHouseService.onlineRentHouse({ cityCode: '1' }, {}),
        'POST /shop/onlineOrderRentHouse/addOrder',
        { ...THEIRS, cityCode: '1' },
      ],
      [
        'does so for a form or a list, too',
        () => RealHouseService.submitDemandHouseForm({ cityCode: '1' }),
        `POST ${HttpConfig.DEMAND_HOUSE_FORM}`,
        { cityCode: '1', ...THEIRS },
      ],
    ])('%s', expectRequest);
  });

  describe('while no company is known', () => {
    // The object must lack the key itself: `setCompanyGuid` tests `'companyGuid' in company`, and
    // a key holding `undefined` would write three empty strings instead of nothing.
    beforeEach(() => serveCityBy({}));

    // Without a company the scope disappears, but `CompanyGuid` is still expected as ''. The
    // difference shows in the text of the body, since `JSON.stringify` keeps an empty string and
    // drops `undefined`. The head company falls back to the constant in `written`.
    test.each<Case>([
      ['no scope, no query', () => OwnerService.getUserCorvelCoin(), `GET ${HttpConfig.USER_CORVEL_COIN}`],
      [
        'an empty company for the back office',
        () => RealHouseService.orderCreateCotenancyContract(CHOSEN_CITY, { OrderGuid: 'o' }),
        'POST /shop/onlineOrderRentHouse/createCotenancyContract',
        { OrderGuid: 'o', CompanyGuid: '' },
      ],
      [
        "the same for an owner's video",
        () => OwnerService.uploadErpHouseVideo(CHOSEN_CITY, { VideoInfo: { Description: 'd' } }),
        `POST ${HttpConfig.UPLOAD_VIDEOS}`,
        { VideoInfo: { Description: 'd' }, CompanyGuid: '' },
      ],
      [
        "the brokerage's own head company",
        () => OnlineOrderService.loadSign(),
        `GET ${HttpConfig.LOAD_SIGN}?cityCode=${CITY}&headCompanyGuid=${Constants.HEADER_COMPANY_GUID}`,
      ],
    ])('%s', expectRequest);
  });

  describe('in an edition with its own company', () => {
    // `void` discards the spy that `mockReturnValue` returns, because a Jest hook should return a
    // promise or nothing.
    beforeEach(() => void jest.spyOn(device, 'name').mockReturnValue('Dalvy'));

    // The main edition sends the same WeChat code without `mode`. For the new mobile, the company
    // is the edition's and not the 'city' of the outer hook.
    test.each<Case>([
      [
        'a WeChat code',
        () => AccountService.checkAccountBinding('c'),
        `GET ${HttpConfig.CHECK_ACCOUNT_BINDING}?code=c&mode=app_client_dalvy`,
      ],
      [
        'a new mobile',
        () => AccountService.bindingNewMobile({ mobile: '1' }),
        `POST /auth${HttpConfig.BIND_NEW_MOBILE}`,
        { mobile: '1', companyGuid: getCompanyConfig('Dalvy')?.companyGuid },
      ],
    ])('%s', expectRequest);
  });
});

test('a guid that cannot stand in a path fails like any request, and none is sent', async () => {
  // Encoding leaves dots unchanged, so a bare '..' would still step up one segment, unlike the
  // '../a?b' of the table. It is refused with a plain object of code and message.
  await expect(EstateService.getEstateById('..')).rejects.toEqual({ code: 500, msg: '请求错误' });
  // The refusal comes before anything is sent.
  expect(server.requests).toEqual([]);
});

test('the map service gets the key, and its refusal is a reply', async () => {
  // The HTTP status is 200, and the refusal is the 121 inside the body. Hence the promise
  // resolves, and the caller has to look at `status`.
  server.respond(TencentMapConfig.NEARBY_SEARCH, 200, { status: 121 });
  const query = { boundary: 'nearby(29,103,1000,1)', keyword: '公交', page_size: 1, page_index: 1 };

  expect(await MapService.getNearbySearch(query)).toEqual({ status: 121 });
  // The query passed in has no `key`, so the service must have added it.
  expect(server.requests[0]?.query).toMatchObject({ keyword: '公交', key: TencentMapConfig.KEY });
});

/**
 * Skips the label, which only `test.each` needs for the title.
 */
async function expectRequest(...[, run, request, body]: Case) {
  // `to` turns a rejection into a value, so an operation that cannot use the scripted reply still
  // has its request checked.
  await to(run());

  // Lookups of a city's configuration may happen along the way and are not the request under test.
  const requests = server.requests.filter(({ url }) => !url.includes('/auth/cityConfig'));
  // Operations with another base keep the rest of it, such as '/shop' or '/auth', in front of the
  // path.
  const sent = requests.map(({ method, url }) => `${method} ${url.replace(HttpConfig.BASEURL, '')}`);
  // Comparing the whole list also fails a case that sends nothing or sends twice.
  expect(sent).toEqual([request]);
  // As text, so that the order of the fields counts.
  expect(JSON.stringify(requests[0]?.body)).toBe(JSON.stringify(body));
}

/**
 * Replaces the company as a whole, so fields of an earlier one do not linger. The action is there
 * because MobX expects observable state to change inside one.
 */
function serveCityBy(company: CityCompany) {
  runInAction(() => {
    nimStore.cityCompany = company;
  });
}
