import { nimStore } from '#/core/nimStore';
import { closeAlerts } from '#test/dialogs';
import { type MessagingScene, messagingScene } from '#test/messagingScene';

/** A guest before scripted servers. `logIn` makes her the customer who chats with the agents "a" and "b". */
export async function agentsScene(): Promise<MessagingScene> {
  const scene = await messagingScene();
  closeAlerts();
  nimStore.reset();
  return {
    ...scene,
    async logIn() {
      await scene.logIn();
      nimStore.update({ currentUserInfo: { ...nimStore.currentUserInfo, phone: '13800138000' } });
    },
  };
}

export const rowsNamed = (name: string, count: number) =>
  Array.from({ length: count }, (_, index) => ({ guid: `${name}${index}` }));
