import { loginOperations } from './accounts/login';
import { profileOperations } from './accounts/profile';
import { realNameOperations } from './accounts/realName';
import { wechatLoginOperations } from './accounts/wechatLogin';
import { agentOperations } from './agents/agents';
import { bindingOperations } from './agents/bindings';
import { contactOperations } from './agents/contacts';
import { agentFollowOperations } from './agents/follows';
import { serviceCommentOperations } from './agents/serviceComments';
import { shopOperations } from './agents/shops';
import type { Operation } from './api/operation';
import { articleOperations } from './articles';
import { cityOperations } from './cities/cities';
import { configurationOperations } from './cities/configurations';
import { coinOperations } from './coins/coins';
import { complaintOperations } from './complaints';
import { contractOperations } from './deals/contracts';
import { escrowOperations } from './deals/escrow';
import { estateOperations } from './estates';
import { feedbackOperations } from './feedback';
import { uploadOperations } from './files/uploads';
import { houseComplaintOperations } from './houses/complaints';
import { estateDealOperations } from './houses/deals';
import { demandOperations } from './houses/demands';
import { houseDetailOperations } from './houses/detail';
import { houseFollowOperations } from './houses/follows';
import { houseListOperations } from './houses/lists';
import { matchOperations } from './houses/matches';
import { rentTermsOperations } from './houses/rentTerms';
import { roomOperations } from './houses/rooms';
import { houseVideoOperations } from './houses/videos';
import { viewOperations } from './houses/views';
import { callRequestOperations } from './im/cards/personal';
import { facilityOperations } from './map/facilities';
import { moderationOperations } from './moderation';
import { newHomeOperations } from './newHomes';
import { ownHouseOperations } from './owner/ownHouses';
import { promotionOperations } from './owner/promotion';
import { verificationOperations } from './owner/verification';
import { phraseOperations } from './phrases';
import { projectFollowOperations } from './projectFollows';
import { versionOperations } from './versions';
import { bookingOperations } from './viewings/bookings';
import { vrViewingOperations } from './viewings/vrViewings';
import { visitOperations } from './visits';

/** Everything under `/api`, one line for each part of the business. */
export const operations: Operation[] = [
  ...uploadOperations,
  ...loginOperations,
  ...wechatLoginOperations,
  ...profileOperations,
  ...realNameOperations,
  ...cityOperations,
  ...configurationOperations,
  ...houseListOperations,
  ...houseDetailOperations,
  ...roomOperations,
  ...houseVideoOperations,
  ...bookingOperations,
  ...vrViewingOperations,
  ...houseFollowOperations,
  ...rentTermsOperations,
  ...viewOperations,
  ...demandOperations,
  ...matchOperations,
  ...estateDealOperations,
  ...estateOperations,
  ...newHomeOperations,
  ...projectFollowOperations,
  ...facilityOperations,
  ...agentOperations,
  ...bindingOperations,
  ...contactOperations,
  ...agentFollowOperations,
  ...shopOperations,
  ...serviceCommentOperations,
  ...contractOperations,
  ...escrowOperations,
  ...ownHouseOperations,
  ...promotionOperations,
  ...visitOperations,
  ...phraseOperations,
  ...moderationOperations,
  ...coinOperations,
  ...articleOperations,
  ...complaintOperations,
  ...houseComplaintOperations,
  ...feedbackOperations,
  ...callRequestOperations,
  ...verificationOperations,
  ...versionOperations,
];
