import { operations as accounts } from './accounts/operations';
import { operations as agents } from './agents/operations';
import type { Operation } from './api/operation';
import { operations as app } from './app/operations';
import { articleOperations } from './articles/articles';
import { operations as chat } from './chat/operations';
import { operations as cities } from './cities/operations';
import { operations as coins } from './coins/operations';
import { houseComplaintOperations } from './complaints/houseComplaints';
import { operations as deals } from './deals/operations';
import { operations as demands } from './demands/operations';
import { operations as estates } from './estates/operations';
import { uploadOperations } from './files/uploads';
import { operations as houses } from './houses/operations';
import { facilityOperations } from './map/facilities';
import { operations as newHomes } from './newHomes/operations';
import { operations as orders } from './orders/operations';
import { operations as owner } from './owner/operations';
import { operations as video } from './video/operations';
import { operations as viewings } from './viewings/operations';

/** Everything under `/api`, one line for each part of the business. */
export const operations: Operation[] = [
  ...uploadOperations,
  ...accounts,
  ...cities,
  ...houses,
  ...viewings,
  ...demands,
  ...estates,
  ...newHomes,
  ...facilityOperations,
  ...agents,
  ...deals,
  ...owner,
  ...app,
  ...chat,
  ...coins,
  ...articleOperations,
  ...houseComplaintOperations,
  ...orders,
  ...video,
];
