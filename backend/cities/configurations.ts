/*
 * Serves the settings and page layouts that the app asks for by company. The good-room and poster
 * settings depend on the company's switches and are an empty object when switched off, while the
 * service promises and top prices are the same for everyone.
 */
import { forAnyone } from '../api/operation';
import { companyAsked } from '../api/scope';
import { activitiesIn } from '../coins/redEnvelopes';
import { COIN_POSTERS, GOOD_ROOM_ACTIVITIES, SERVICE_PROMISES, TOP_PRICES } from '../seed/content/configurations';
import { layoutsOf } from '../seed/content/layouts';

/** What each company has set up in its back office. */
export const configurationOperations = [
  forAnyone.get('/auth/citiesSet/customer/appConfig', (call) =>
    companyAsked(call).switches.goodRoomSwitch ? GOOD_ROOM_ACTIVITIES : {},
  ),
  forAnyone.get('/auth/citiesSet/customer/securityService', () => ({ securityService: SERVICE_PROMISES })),
  forAnyone.get('/auth/citiesSet/customer/welfareConfig/posterConfig', (call) =>
    companyAsked(call).switches.welfareSwitch ? { welfarePosterConfig: COIN_POSTERS } : {},
  ),
  forAnyone.get('/auth/citiesSet/customer/welfareConfig/otherConfig', () => ({
    welfareOtherConfig: { welfareHouseTOPConfig: TOP_PRICES },
  })),
  forAnyone.get('/wechat/layout/category/item', (call) => {
    const company = companyAsked(call);
    // A single activity in the city is enough to change the layout.
    const earnsByShares = activitiesIn(company.city.code, call).length > 0;
    const layouts = layoutsOf(company, { now: call.brokerage.now(), isGuest: !call.customer, earnsByShares });
    // A type without a layout gives an empty list, not an error.
    return layouts[call.input.requiredNumber('type')] ?? [];
  }),
];
