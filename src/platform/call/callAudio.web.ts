import type { callAudio as phoneAudio } from './callAudio';

const player = Object.assign(new Audio(), { autoplay: true });

/** A page cannot choose between loudspeaker and earpiece. */
export const callAudio: typeof phoneAudio = {
  keepMicrophone() {},
  play(voice) {
    player.srcObject = voice;
  },
  route() {},
  end() {
    player.srcObject = null;
  },
};
