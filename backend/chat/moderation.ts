/*
 * Screens a chat text against lists of banned words and refuses it at the first match, with the
 * name of that list in the message.
 */
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';

/** The only code that keeps the app from sending a text. */
const FORBIDDEN = 403;

const FORBIDDEN_WORDS = {
  违禁内容: ['赌博', '博彩', '毒品', '洗钱', '办假证', '假流水'],
  广告推广: ['刷单', '套现', '代开发票'],
  辱骂内容: ['白痴', '混蛋', '滚蛋'],
};

export const moderationOperations = [
  forCustomer.post('/wechat/baidu/contentApproval/textCensorUserDefined', ({ input }) => {
    // Whitespace goes first, so 赌 博 is caught just like 赌博.
    const text = input.requiredText('value').replace(/\s/g, '');
    for (const [reason, words] of Object.entries(FORBIDDEN_WORDS)) {
      if (words.some((word) => text.includes(word))) refuse(`消息含有${reason}，无法发送`, FORBIDDEN);
    }
    return true;
  }),
];
