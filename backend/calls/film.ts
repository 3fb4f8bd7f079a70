/*
 * Plays a VP8 film from an IVF file into a WebRTC track, in a loop. The file is cut into frames
 * once, when the module loads, and all films share them. Each `Film` keeps its own timer, position
 * and sequence number, and splits every frame into RTP packets.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type MediaStreamTrack, RtpHeader, RtpPacket } from 'werift';

const FRAMES_PER_SECOND = 24;
const RTP_CLOCK = 90_000;
/**
 * In bytes, without the descriptor. It keeps a packet below the usual network limit of 1500,
 * headers included.
 */
const LARGEST_PAYLOAD = 1100;
const IVF = { fileHeader: 32, frameHeader: 12 };
/** VP8's payload descriptor (RFC 7741), in its shortest form. */
const [STARTS_FRAME, CONTINUES_FRAME] = [Buffer.of(0x10), Buffer.of(0)];

const FRAMES = framesOf(readFileSync(join(__dirname, '../photos/call-film.ivf')));

/** What the agent's camera sees: a walk through a house, over and over. */
export class Film {
  private timer?: NodeJS.Timeout;
  private position = 0;
  private sequenceNumber = 0;

  constructor(private readonly track: MediaStreamTrack) {}

  play() {
    // A second call while the film runs starts no second timer.
    this.timer ??= setInterval(() => this.sendFrame(), 1000 / FRAMES_PER_SECOND);
  }

  stop() {
    clearInterval(this.timer);
  }

  /** For a viewer who has lost a frame, and can decode nothing until a whole picture comes. */
  skipToKeyFrame() {
    // When no key frame is left before the end, `findIndex` gives -1, which becomes 0: the film
    // starts over.
    this.position = Math.max(
      0,
      FRAMES.findIndex((frame, index) => index >= this.position && isKeyFrame(frame)),
    );
  }

  private sendFrame() {
    const frame = FRAMES[this.position] as Buffer;
    this.position = (this.position + 1) % FRAMES.length;
    // Taken from the clock and not from a count of frames, so a late timer doesn't distort the
    // pace. One second is 90,000 ticks, and the value wraps at 32 bits.
    const timestamp = Math.round((performance.now() / 1000) * RTP_CLOCK) % 2 ** 32;

    // A frame of 2500 bytes goes out as 1100, 1100 and 300. All three share the timestamp, and
    // only the last has the marker that ends the picture.
    for (let start = 0; start < frame.length; start += LARGEST_PAYLOAD) {
      const end = start + LARGEST_PAYLOAD;
      // Counts on across frames, and wraps from 65535 to 0 as the field has 16 bits.
      this.sequenceNumber = (this.sequenceNumber + 1) % 2 ** 16;
      const header = new RtpHeader({ sequenceNumber: this.sequenceNumber, timestamp, marker: end >= frame.length });
      const payload = Buffer.concat([start === 0 ? STARTS_FRAME : CONTINUES_FRAME, frame.subarray(start, end)]);
      this.track.writeRtp(new RtpPacket(header, payload));
    }
  }
}

function framesOf(file: Buffer): Buffer[] {
  const frames: Buffer[] = [];
  for (let at = IVF.fileHeader; at < file.length; ) {
    const start = at + IVF.frameHeader;
    // A frame's header begins with the length of its data, header not counted, so this is where
    // the next header starts.
    at = start + file.readUInt32LE(at);
    frames.push(file.subarray(start, at));
  }
  return frames;
}

function isKeyFrame(frame: Buffer): boolean {
  // In VP8 the lowest bit of a frame's first byte is 0 for a key frame.
  return (frame.readUInt8(0) & 1) === 0;
}
