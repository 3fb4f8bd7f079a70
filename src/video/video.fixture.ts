import { nimStore } from '#/core/nimStore';
import type { HouseVideo } from '#/core/records/video';
import { agentOf, messagingScene } from '#test/messagingScene';

/** The filmed houses "h<from>" to "h<to>", all of estate "e1" and agent "a". */
export function videos(from: number, to: number): HouseVideo[] {
  return Array.from({ length: to - from + 1 }, (_, place) => ({
    guid: `h${from + place}`,
    title: `房源${from + place}`,
    tradeType: 2,
    price: 88.8,
    estateGuid: 'e1',
    videoUrl: 'film.mp4',
    agentSimpleInfo: agentOf('a'),
  }));
}

export const guidsOf = (houses: HouseVideo[]) => houses.map(({ guid }) => guid).join(' ');

/** A guest in a city with videos. `logIn` makes them a customer with a phone number. */
export async function videoScene() {
  for (const level of ['log', 'warn'] as const) jest.spyOn(console, level).mockImplementation(() => {});
  nimStore.reset();
  const scene = await messagingScene();
  nimStore.update({ companyConfig: { ...nimStore.companyConfig, live: true } });
  async function logIn() {
    await scene.logIn();
    nimStore.update({ currentUserInfo: { ...nimStore.currentUserInfo, phone: '13800138000' } });
  }
  return { ...scene, logIn };
}

export type VideoScene = Awaited<ReturnType<typeof videoScene>>;
