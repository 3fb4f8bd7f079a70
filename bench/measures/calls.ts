/*
 * Times how long a call takes from acceptance to its first media, once for voice and once for
 * video. Each trial opens a call screen, lets it ring, has the backend accept, and then polls the
 * count of what has arrived. Only the app is timed, as there is no bare call to compare with.
 */
import { received, watchMedia } from '../../e2e/chat/media';
import { localValues } from '../../src/core/settings/localValues';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';

/** Nobody picks up sooner. */
const RINGING_MS = 1000;
/**
 * Ends the polling with an error, which would otherwise go on for ever if no media came.
 */
const GIVE_UP_MS = 15_000;

/** From the agent's acceptance to the first of her voice and of her picture, on loopback. */
export async function calls(bench: Bench): Promise<Figure[]> {
  const voice = await bench.time((trial) => timeCall(trial, 'talkingAgentNoHouse', 'voicePackets'));
  const video = await bench.time((trial) => timeCall(trial, 'talkingAgentVideoAndroid', 'frames'));
  return [
    { name: 'accepted until the first sound', unit: 'ms', ...voice('first'), below: 1000 },
    { name: 'accepted until the first picture', unit: 'ms', ...video('first'), below: 1000 },
  ];
}

async function timeCall({ app }: Trial, screen: string, awaited: 'voicePackets' | 'frames') {
  await watchMedia(app.page);
  // The agents must not pick up by themselves, as the trial chooses the moment of acceptance.
  await app.control('im/agents', { answer: false });
  await app.start({ loggedIn: true });
  await app.settle();
  await app.open(screen, { load: true, toAccountGuid: localValues.callTestAgentAccount });
  await app.screen(screen).getByText('等待接听中').waitFor();
  await app.page.waitForTimeout(RINGING_MS);

  // Taken before the request is sent, so its way to the backend counts too.
  const acceptedAt = performance.now();
  const elapsed = () => performance.now() - acceptedAt;
  await app.control('im/accept');
  // The pause of 10 ms between looks, and the look itself, can make the result that much too long.
  while ((await received(app.page))[awaited] === 0) {
    if (elapsed() > GIVE_UP_MS) throw new Error(`Nothing arrived on ${screen}.`);
    await app.page.waitForTimeout(10);
  }
  const first = elapsed();

  await app.control('im/hangUp');
  // The servers outlive this trial, so the agents are set to answer again for whatever runs next.
  await app.control('im/agents', { answer: true });
  return { first };
}
