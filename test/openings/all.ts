/*
 * Joins the rows of every room into one table. The samples are drawn once and combined with the
 * given brokerage and origin, so all rooms build from the same records.
 */
import { openings as account } from './account';
import { openings as agents } from './agents';
import { openings as chat } from './chat';
import { openings as deals } from './deals';
import { openings as detail } from './detail';
import { openings as home } from './home';
import { openings as newhome } from './newhome';
import { openings as orders } from './orders';
import { openings as owner } from './owner';
import { openings as rewards } from './rewards';
import { type Openings, type Scene, samples } from './scene';
import { openings as ui } from './ui';
import { openings as video } from './video';
import { openings as viewing } from './viewing';

/**
 * Later rooms win: if two give a row for the same screen, `Object.assign` keeps the last.
 */
const ROOMS = [ui, account, home, detail, chat, newhome, agents, viewing, orders, deals, owner, video, rewards];

export function allOpenings(server: Pick<Scene, 'brokerage' | 'origin'>): Openings {
  const scene = { ...samples(), ...server };
  return Object.assign({}, ...ROOMS.map((openings) => openings(scene)));
}
