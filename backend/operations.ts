import { loginOperations } from './accounts/login';
import { profileOperations } from './accounts/profile';
import { wechatLoginOperations } from './accounts/wechatLogin';
import { agentOperations } from './agents/agents';
import { bindingOperations } from './agents/bindings';
import { contactOperations } from './agents/contacts';
import { agentFollowOperations } from './agents/follows';
import { shopOperations } from './agents/shops';
import type { Operation } from './api/operation';
import { articleOperations } from './articles';
import { cityOperations } from './cities/cities';
import { configurationOperations } from './cities/configurations';
import { coinOperations } from './coins/coins';
import { estateOperations } from './estates';
import { uploadOperations } from './files/uploads';
import { estateDealOperations } from './houses/deals';
import { demandOperations } from './houses/demands';
import { houseDetailOperations } from './houses/detail';
import { houseFollowOperations } from './houses/follows';
import { houseListOperations } from './houses/lists';
import { viewOperations } from './houses/views';
import { versionOperations } from './versions';
import { visitOperations } from './visits';

/** Everything under `/api`, one line for each part of the business. */
export const operations: Operation[] = [
  ...uploadOperations,
  ...loginOperations,
  ...wechatLoginOperations,
  ...profileOperations,
  ...cityOperations,
  ...configurationOperations,
  ...houseListOperations,
  ...houseDetailOperations,
  ...houseFollowOperations,
  ...viewOperations,
  ...demandOperations,
  ...estateDealOperations,
  ...estateOperations,
  ...agentOperations,
  ...bindingOperations,
  ...contactOperations,
  ...agentFollowOperations,
  ...shopOperations,
  ...visitOperations,
  ...coinOperations,
  ...articleOperations,
  ...versionOperations,
];
