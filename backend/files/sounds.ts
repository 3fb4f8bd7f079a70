/** A note's start in seconds, and its pitch in hertz. */
type Note = [start: number, pitch: number];

const RATE = 16_000;
const CHIME: Note[] = [
  [0, 659],
  [0.2, 784],
  [0.4, 988],
  [0.6, 784],
  [1, 880],
  [1.2, 1175],
];

/** Stands in for an agent's recording: there is no voice to be had here, so it is a short tune. */
export const VOICE_NOTE = { name: 'voice-note.wav', seconds: 3 };

/** The tones of a call. Ringing is played once, so it lasts as long as a call may wait for its answer. */
export const SOUNDS: Record<string, () => Buffer> = {
  'raing_ing.mp3': () =>
    wave(
      30,
      Array.from({ length: 10 }, (_, bar) => CHIME.map(([start, pitch]): Note => [bar * 3 + start, pitch])).flat(),
    ),
  [VOICE_NOTE.name]: () =>
    wave(
      VOICE_NOTE.seconds,
      CHIME.map(([start, pitch]) => [start * 1.7, pitch / 2]),
    ),
  'raing_reject.mp3': () =>
    wave(1.2, [
      [0, 587],
      [0.22, 440],
    ]),
};

/** Bell-like notes as a WAV file. Players go by the content, whatever the name's ending says. */
function wave(seconds: number, notes: Note[]): Buffer {
  const samples = new Int16Array(Math.round(seconds * RATE));
  for (const [start, pitch] of notes) {
    const note = samples.subarray(Math.round(start * RATE), Math.round((start + 0.9) * RATE));
    note.forEach((earlier, i) => {
      const time = i / RATE;
      note[i] = earlier + 9000 * Math.min(time * 200, 1) * Math.exp(-6 * time) * Math.sin(2 * Math.PI * pitch * time);
    });
  }
  const header = Buffer.alloc(44);
  header.write('RIFF');
  header.writeUInt32LE(36 + samples.byteLength, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16); // length of the format block
  header.writeUInt16LE(1, 20); // uncompressed
  header.writeUInt16LE(1, 22); // channels
  header.writeUInt32LE(RATE, 24);
  header.writeUInt32LE(RATE * 2, 28); // bytes per second
  header.writeUInt16LE(2, 32); // bytes per sample
  header.writeUInt16LE(16, 34); // bits per sample
  header.write('data', 36);
  header.writeUInt32LE(samples.byteLength, 40);
  return Buffer.concat([header, Buffer.from(samples.buffer)]);
}
