/*
 * Builds the customer-facing rules on false listings as three sections in display order: the
 * promise, the limits on compensation, and how to report. The company name is worked into each
 * section, and the last has no items, only text.
 */
import type { TermsSection } from '#/ui/form/Terms';

/** What the brokerage promises about its listings, and how a customer holds it to that. */
export function reportingRules(company: string): TermsSection[] {
  return [
    {
      text: `一、真房源承诺\n${company}承诺，旗下经纪人发布的房源均符合以下四项标准。房源经核查不符合其中任何一项的，我们将按公布的固定标准向举报人赔付。`,
      items: [
        '真实存在：房源确实存在，地址、户型、面积与展示一致；',
        '真实在售：业主确已委托，房源正在出售或出租；',
        '真实价格：展示的价格是业主最近一次确认的报价；',
        '真实图片：展示的图片均拍摄自该房源。',
      ],
    },
    {
      text: '二、赔付的条件与限制',
      items: [
        '举报须经核查属实，以提交举报时展示的房源信息为准；',
        '同一房源被多人举报的，仅赔付最先提交的举报人；',
        '举报人须填写本人真实的姓名、身份证号和银行卡号，这些信息仅用于核实身份和支付赔付款；',
        '以“其他”为原因的举报，以及捏造事实、恶意重复的举报，不涉及赔付；',
        `${company}的员工不在赔付范围之内。`,
      ],
    },
    {
      text: `三、举报方式\n在${company}APP中打开该房源的“虚假房源举报”页面，选择举报原因，填写补充说明和举报人信息后提交。我们将在核查后告知您处理结果。`,
    },
  ];
}
