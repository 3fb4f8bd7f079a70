import type { HouseComplaint } from '#/core/records/house';

const WITHOUT_PAYMENT = '其他(不涉及赔付)';
export const COMPLAINT_REASONS = ['房源不存在', '房源已出售', '价格不真实', '图片不真实', WITHOUT_PAYMENT];

/** What the customer fills in. */
export type ComplaintForm = Required<Pick<HouseComplaint, 'tag' | 'remark' | 'name' | 'idCard' | 'bankCard'>>;

/** Only a payment needs a bank card. */
export function isPaid({ tag }: Pick<ComplaintForm, 'tag'>): boolean {
  return tag.length === 0 || tag.some((reason) => reason !== WITHOUT_PAYMENT);
}

/** The first thing that is wrong with the form, if any. */
export function faultOf({ tag, remark, name, idCard, bankCard }: ComplaintForm): string | undefined {
  if (tag.length === 0) return '请选择举报原因！';
  if (!remark) return '请填写补充说明！';
  if (remark.length < 15) return '补充说明字数不足15个！';
  if (!name) return '请填写姓名！';
  if (!idCard) return '请填身份证号！';
  if (!/^(\d{15}|\d{17}[\dXx])$/.test(idCard)) return '身份证号输入有误！';
  if (!isPaid({ tag })) return undefined;
  if (!bankCard) return '请填写银行卡号！';
  if (!/^[1-9]\d{15,18}$/.test(bankCard)) return '银行卡号有误！';
  return undefined;
}
