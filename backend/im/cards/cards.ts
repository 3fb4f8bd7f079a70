import * as viewings from '../../viewings/agentSide';
import * as dealings from './dealings';
import type { Card } from './matter';
import * as news from './news';
import * as owners from './owners';
import * as personal from './personal';

/** Every card, by the name under which an agent can be asked for it: "发一张合同". */
export const CARDS = {
  新房: personal.newHome,
  文章: personal.article,
  好房提醒: personal.houseTip,
  电话: personal.phoneNumber,
  未接来电: personal.missedCall,
  通话授权: personal.callRequest,
  预约: viewings.proposal,
  带看确认: viewings.pastViewing,
  现场确认: viewings.onSite,
  带看委托: viewings.entrustBefore,
  补签委托: viewings.entrustAfter,
  评价: viewings.ratingRequest,
  新房订单: dealings.estateOrder,
  订单: dealings.houseOrder,
  合同: dealings.signing('toSign'),
  租约: dealings.signing('leased'),
  存管: dealings.escrowTask,
  开盘: news.estateNews('在售'),
  降价: news.estateNews('降价'),
  涨价: news.estateNews('涨价'),
  售罄: news.estateNews('售罄'),
  活动: news.estateActivity,
  新房周报: news.newEstateReport,
  成交榜: news.dealRanking,
  看房报告: news.viewingReport,
  新上榜: news.newListingRanking,
  VR: owners.tourShot,
  未发布: owners.tourNotPublished,
  钥匙: owners.keyDeposited,
  验真: owners.listingTask,
  产权证: owners.certificateTask,
  带看反馈: owners.viewingFeedback,
  需求: owners.demandTask('买房'),
  过期需求: owners.demandTask('租房'),
  金币: owners.coinsEarned,
  津贴: owners.allowanceTasks,
} satisfies Record<string, Card>;
