/*
 * Tells anyone, without a customer, what applies to online signing in a city: promises, an
 * agreement icon, a risk video and how many of the given deals it covers. Each answer depends on
 * signsOnline, which finds the city's company and passes it on only if its switch is on. Other
 * cities get an empty answer, not a refusal.
 */
import type { RiskVideo, ServicePromiseGroup } from '#/core/records/deal';
import { forAnyone } from '../api/operation';
import { banner, FILES, tileIcon } from '../files/addresses';
import { type Company, companyOfCity, HALVERN } from '../seed/companies';
import { PROMISE_GROUPS } from '../seed/deals/promises';

/** What a company that signs online promises and warns of. */
export const promiseOperations = [
  forAnyone.get('/article/promise/all/cityCode', ({ input }): ServicePromiseGroup[] => {
    const cityCode = input.text('cityCode');
    // The company matters only as a yes or no: the groups are the same for each. Taking terms out
    // of a promise keeps it out of the answer.
    return (signsOnline(cityCode) ? PROMISE_GROUPS : []).map(({ title, glyph, tint, promises }) => ({
      articlePromiseCategoryDto: { guid: glyph, title, icon: tileIcon(glyph, tint) },
      articlePromiseDtos: promises.map(({ glyph, terms, ...promise }) => ({
        ...promise,
        cityCode,
        icon: tileIcon(glyph, tint),
      })),
    }));
  }),

  forAnyone.get('/article/promise/agreement/city', ({ input }) => ({
    icon: signsOnline(input.text('cityCode')) && `${FILES}/lumsey/other/service-guide.png`,
  })),

  forAnyone.get('/article/promise/video/city', ({ input }): RiskVideo | undefined => {
    const company = signsOnline(input.text('cityCode'));
    // The video is described for each company that signs online, but its switch is on for just
    // one.
    return (
      company && {
        switchRiskVideo: company === HALVERN,
        title: '二手房交易风险提示',
        description: '房款请走存管账户，不要转给任何个人。完整观看后，即可签署合同。',
        icon: banner({ tint: 'night', height: 197 }),
        content: `${FILES}/films/risk-notice.mp4`,
      }
    );
  }),

  forAnyone.post(
    '/article/promise/companyCount',
    ({ input }) => input.records('items').filter((deal) => signsOnline(deal.text('cityCode'))).length,
  ),
];

function signsOnline(cityCode: string | undefined): Company | undefined {
  // A city without a company and a company with the switch off both end as undefined.
  const company = companyOfCity(cityCode);
  return company?.switches.onlineSign ? company : undefined;
}
