/*
 * Turns the name of a folder under `src/` into the paths that belong to it: its own code, the
 * backend folders the table gives it, and its browser tests where such a folder exists.
 */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './tools';

/** Every folder of the app, with those of the local brokerage that answer it. */
const FOLDERS: Record<string, string[]> = {
  account: ['accounts', 'complaints'],
  home: ['cities', 'demands', 'houses', 'search'],
  detail: ['estates', 'houses', 'map'],
  chat: ['calls', 'chat', 'im'],
  newhome: ['newHomes'],
  agents: ['agents'],
  viewing: ['viewings'],
  orders: ['orders'],
  deals: ['deals'],
  owner: ['owner'],
  video: ['video'],
  rewards: ['coins'],
  app: ['app'],
  ui: [],
  im: ['im'],
  services: [],
  core: [],
  platform: [],
};

export function foldersOf(name: string): { code: string[]; browserTests: string[] } {
  const backend = FOLDERS[name];
  // An inherited name such as `constructor` finds a function here rather than undefined, so a
  // plain truth check would let it pass.
  if (!Array.isArray(backend))
    throw new Error(`There is no "src/${name}/". Choose ${Object.keys(FOLDERS).join(', ')}.`);
  return {
    code: [`src/${name}/`, ...backend.map((folder) => `backend/${folder}/`)],
    browserTests: [`e2e/${name}/`].filter((folder) => existsSync(join(ROOT, folder))),
  };
}
