import type { recorder as phoneRecorder, Recording } from './recorder';

const PROGRESS_MS = 250;
const PREFERRED_TYPE = 'audio/mp4';

export const recorder: typeof phoneRecorder = {
  /** The browser asks by itself when the microphone opens; a refusal makes `start` fail. */
  prepare: async () => true,

  async start(onProgress) {
    const microphone = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } });
    const close = () => {
      for (const track of microphone.getTracks()) track.stop();
    };
    try {
      return record(microphone, onProgress, close);
    } catch (error) {
      close();
      throw error;
    }
  },
};

function record(microphone: MediaStream, onProgress: (seconds: number) => void, close: () => void): Recording {
  const mimeType = MediaRecorder.isTypeSupported(PREFERRED_TYPE) ? PREFERRED_TYPE : undefined;
  const tape = new MediaRecorder(microphone, { mimeType });
  // Comes once, when the tape stops: on request, or by itself when the microphone is unplugged.
  const sound = new Promise<Blob>((resolve) => {
    tape.ondataavailable = ({ data }) => resolve(data);
  });
  tape.start();

  const startedAt = performance.now();
  const secondsSoFar = () => (performance.now() - startedAt) / 1000;
  const progress = setInterval(() => onProgress(secondsSoFar()), PROGRESS_MS);
  return {
    async stop() {
      const seconds = secondsSoFar();
      clearInterval(progress);
      tape.stop();
      close();
      const file = await sound;
      if (file.size === 0 && seconds >= 1) throw new Error('The microphone gave no sound');
      // The upload takes the file's ending from the end of its address.
      return { path: `${URL.createObjectURL(file)}#.${/\/(\w+)/.exec(file.type)?.[1] ?? 'webm'}`, seconds };
    },
  };
}
