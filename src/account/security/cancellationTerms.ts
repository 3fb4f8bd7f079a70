/**
 * Builds the deletion agreement as plain data: sections in reading order, each with a text and,
 * for two of them, items that belong beneath it. The company name is put into the template strings
 * at each call. The section numbers are typed into the texts, so adding or moving a section means
 * renumbering the others by hand.
 */
export interface TermsSection {
  text: string;
  items?: string[];
}

/** The agreement that a customer accepts before the account is deleted. The opening sentence comes first. */
export function cancellationTerms(company: string): TermsSection[] {
  return [
    { text: `在您注销${company}账号之前，请充分阅读、理解并同意下列事项：` },
    {
      text: `1. ${company}在此提醒您：注销账号后，我们将终止向您提供服务，您的售后维权也会因此多有不便。注销完成后，我们将删除您的个人信息或对其作匿名化处理，仅在法律法规或相关协议要求的期限内予以保存。申请注销的账号应同时满足以下条件：`,
      items: [
        '账号内没有任何资产；',
        '账号内没有未完成的订单，也没有已提供服务但尚未支付的订单；',
        '账号没有任何纠纷，包括您发起的或针对您的投诉、举报；',
        '账号处于正常使用状态，没有任何被限制的记录；',
        `账号与${company}平台之间的业务往来均已结清，与账号有关的问题均已妥善处理。`,
      ],
    },
    {
      text: `2、在注销期间，如果您的账号涉及争议纠纷，包括投诉、举报、诉讼、仲裁、国家有权机关调查等，${company}平台有权终止本次注销，无需另行征得您的同意。`,
    },
    {
      text: `3、${company}账号一旦注销将无法恢复，请您在操作之前自行备份与账号有关的信息和数据。注销后：`,
      items: [
        '您将无法再使用该账号登录；',
        '该账号的个人资料和历史信息（包括用户名、昵称、头像、预约记录、团购记录）将永久丢失，无法找回；',
        `您使用该账号在${company}平台旗下各网站、应用中留下的记录都将丢失，优惠券、积分及其他卡券视为您自行放弃，${company}平台无法为您恢复。`,
      ],
    },
    { text: '4、注销账号并不免除或减轻您对注销前使用该账号的行为应承担的责任。' },
  ];
}
