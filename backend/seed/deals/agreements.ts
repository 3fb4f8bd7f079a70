import type { Agreement } from '../content/agreements';

// biome-ignore format: one row for each clause
export const SALE_CONTRACT: Agreement = {
  title: '存量房买卖合同',
  preamble: '买卖双方在平等、自愿的基础上，就下列房屋的买卖达成本合同。',
  clauses: [
    ['房屋权属', '卖方保证房屋权属清楚，共有人同意出售，抵押和租赁情况已如实告知。'],
    ['付款', '全部房款存入银行存管账户，经买方、卖方和经纪机构三方同意后划转。'],
    ['过户与交房', '双方在本合同生效后三十日内办理过户。房款结清当日，卖方交付房屋和钥匙。'],
    ['违约', '一方逾期履行的，每日按成交价的万分之五支付违约金；逾期超过三十日的，对方可以解除合同。'],
  ],
};

// biome-ignore format: one row for each clause
export const LEASE_CONTRACT: Agreement = {
  title: '房屋租赁合同',
  preamble: '出租方将下列房屋出租给承租方居住，双方约定如下。',
  clauses: [
    ['租金与押金', '租金按约定的方式预付。押金在退租并结清费用后三日内退还。'],
    ['使用与维修', '房屋和设施的自然损耗由出租方维修。未经同意，承租方不得转租或改动结构。'],
    ['续租与退租', '承租方可以在到期前申请续租，同等条件下优先。提前退租的，应提前三十日通知。'],
  ],
};

// biome-ignore format: one row for each clause
export const ESCROW_AGREEMENT: Agreement = {
  title: '交易资金存管协议',
  preamble: '买卖双方委托银行存管本次交易的资金。',
  clauses: [
    ['存入', '双方签署本协议后，买方将全部款项存入存管账户，资金随即冻结。'],
    ['划转', '任何一方都可以申请划转房款，经买方、卖方和经纪机构全部同意后执行。'],
    ['交房保证金', '房款全部划转后，交房保证金同时解冻。'],
  ],
};
