/** Every room of the app, with the folders of the local brokerage that answer it. */
const ROOMS: Record<string, string[]> = {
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
};

export function foldersOf(room: string): { code: string[]; browserTests: string } {
  const backend = ROOMS[room];
  if (!Array.isArray(backend)) throw new Error(`There is no room "${room}". Rooms: ${Object.keys(ROOMS).join(', ')}.`);
  return { code: [`src/${room}/`, ...backend.map((folder) => `backend/${folder}/`)], browserTests: `e2e/${room}/` };
}
