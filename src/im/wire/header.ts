/** Every frame begins with two signed 32-bit integers, big-endian: the length of its payload and its send type. */
const HEADER_BYTES = 8;

export const Constant = {
  SendType: {
    ACK: 0,
    HEARBEAT: 1,
    MSG: 2,
    LOGIN: 3,
    LOGINOUT: 4,
    REQUEST: 7,
    PULL: 8,
    FRIENDLAST: 9,
    PULLRESPONSE: 10,
    CALLEVENT: 21,
    CALLEVENTOPT: 22,
    MSG_READ_STATUS: 24,
  },
  /** How often a message is checked for its confirmation after the first check. */
  ACKTimes: { ACK_TIMES: 3 },
} as const;

export type SendTypeName = keyof typeof Constant.SendType;

export const ByteUtil = {
  intArrToBytes(integers: readonly number[]): Uint8Array<ArrayBuffer> {
    const view = new DataView(new ArrayBuffer(integers.length * 4));
    for (const [index, integer] of integers.entries()) view.setInt32(index * 4, integer);
    return new Uint8Array(view.buffer);
  },

  unionUint8Array(pieces: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
    const joined = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0));
    let offset = 0;
    for (const piece of pieces) {
      joined.set(piece, offset);
      offset += piece.length;
    }
    return joined;
  },
};

export function withHeader(sendType: number, payload: Uint8Array): Uint8Array<ArrayBuffer> {
  return ByteUtil.unionUint8Array([ByteUtil.intArrToBytes([payload.length, sendType]), payload]);
}

/** Nothing when the frame is shorter or longer than its header says. */
export function splitFrame(frame: Uint8Array): { sendType: number; payload: Uint8Array } | undefined {
  if (frame.length < HEADER_BYTES) return undefined;
  const header = new DataView(frame.buffer, frame.byteOffset, HEADER_BYTES);
  if (header.getInt32(0) !== frame.length - HEADER_BYTES) return undefined;
  return { sendType: header.getInt32(4), payload: frame.subarray(HEADER_BYTES) };
}
