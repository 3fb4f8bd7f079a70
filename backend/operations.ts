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
import { feedbackOperations } from './app/feedback';
import { versionOperations } from './app/versions';
import { visitOperations } from './app/visits';
import { articleOperations } from './articles/articles';
import { moderationOperations } from './chat/moderation';
import { phraseOperations } from './chat/phrases';
import { cityOperations } from './cities/cities';
import { configurationOperations } from './cities/configurations';
import { coinOperations } from './coins/coins';
import { complaintOperations } from './complaints/complaints';
import { houseComplaintOperations } from './complaints/houseComplaints';
import { contractOperations } from './deals/contracts';
import { escrowOperations } from './deals/escrow';
import { demandOperations } from './demands/demands';
import { matchOperations } from './demands/matches';
import { estateDealOperations } from './estates/deals';
import { estateOperations } from './estates/estates';
import { uploadOperations } from './files/uploads';
import { houseDetailOperations } from './houses/detail';
import { houseFollowOperations } from './houses/follows';
import { houseListOperations } from './houses/lists';
import { rentTermsOperations } from './houses/rentTerms';
import { roomOperations } from './houses/rooms';
import { houseVideoOperations } from './houses/videos';
import { viewOperations } from './houses/views';
import { facilityOperations } from './map/facilities';
import { projectFollowOperations } from './newHomes/follows';
import { newHomeOperations } from './newHomes/newHomes';
import { ownHouseOperations } from './owner/ownHouses';
import { promotionOperations } from './owner/promotion';
import { verificationOperations } from './owner/verification';
import { bookingOperations } from './viewings/bookings';
import { vrViewingOperations } from './viewings/vrViewings';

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
  ...verificationOperations,
  ...versionOperations,
];
