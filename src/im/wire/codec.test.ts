/*
 * Pins the wire format and the tolerance of the frame codec. Encoded frames are compared with
 * fixed hex, so a changed field number, send type or default shows up as other bytes. The
 * remaining tests build frames with `encode` or `withHeader`, damage or embed some of them, and
 * check what `decode` gives: a plain record or `undefined`, never an exception.
 */
import { appFrames, serverFrames } from './codec';
import { withHeader } from './header';

const hex = (bytes: Uint8Array) => [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join(' ');
/**
 * `version: 0` is set on purpose: a field set to its default is still written, as `10 00` in the
 * MSG frame below. `time` needs more than 32 bits, so it travels as an INT64 and must come back as
 * a number, not a bigint.
 */
const text = { guid: 'm1', version: 0, fromGuid: 'c1', targetGuid: 'a1', time: 1700000000000, data: 'hi' };

// In the LOGIN row `00 00 00 0f` announces 15 payload bytes and `00 00 00 03` is the send type;
// then `0a 02 67 31` is field 1, two bytes long, "g1". PULL shows that a set but empty text goes
// out as `2a 00`, HEARBEAT that an empty payload leaves just the header.
test.each([
  [
    appFrames.encode('LOGIN', { guid: 'g1', version: 1, fromGuid: 'c1', role: 4, token: 't' }),
    '00 00 00 0f 00 00 00 03 0a 02 67 31 10 01 1a 02 63 31 20 04 2a 01 74',
  ],
  [
    appFrames.encode('REQUEST', { guid: 'g1', version: 1, requestType: 1 }),
    '00 00 00 08 00 00 00 07 0a 02 67 31 10 01 28 01',
  ],
  [
    appFrames.encode('PULL', {
      guid: 'g3',
      version: 1,
      fromGuid: 'c1',
      targetGuid: 'a1',
      lastMsgGuid: '',
      pullType: 1,
    }),
    '00 00 00 12 00 00 00 08 0a 02 67 33 10 01 1a 02 63 31 22 02 61 31 2a 00 30 01',
  ],
  [
    appFrames.encode('MSG', { ...text, sessionType: 1, contentType: 1, sender: 1 }),
    '00 00 00 1f 00 00 00 02 0a 02 6d 31 10 00 1a 02 63 31 22 02 61 31 28 80 d0 95 ff bc 31 32 02 68 69 38 01 40 01 48 01',
  ],
  [appFrames.encode('HEARBEAT', {}), '00 00 00 00 00 00 00 01'],
])('frame %# is written byte for byte', (frame, bytes) => {
  expect(hex(frame)).toBe(bytes);
});

test('messages come back plain and complete, also of a kind that is not known yet', () => {
  const unknownKind: number = 99;
  const frame = serverFrames.encode('MSG', { data: [{ ...text, data: '你好🏠', contentType: unknownKind }, {}] });
  const texts = { guid: '', fromGuid: '', targetGuid: '', data: '', extension: '', actions: '' };
  const empty = { ...texts, version: 0, time: 0, sessionType: 0, contentType: 0, sender: 0, readStatus: 0 };
  // `toStrictEqual` also fails on extra or undefined keys, so the library's own message properties
  // must be gone. Fields that were not sent come from `empty`, and the bare `{}` must still come
  // back as a full second item.
  expect(serverFrames.decode(frame)).toStrictEqual({
    type: 'MSG',
    payload: { data: [{ ...empty, ...text, data: '你好🏠', contentType: 99 }, empty] },
  });
});

test('a frame is read from the middle of a larger buffer', () => {
  const frame = appFrames.encode('REQUEST', { friends: ['b', 'a', 'c'] });
  // The view starts at offset 2 of its buffer. Reading the header from offset 0 would take `09 09
  // 00 00` for the length, and the frame would be dropped.
  const inBuffer = Uint8Array.from([9, 9, ...frame, 9]).subarray(2, -1);
  expect(appFrames.decode(inBuffer)?.payload).toMatchObject({ friends: ['b', 'a', 'c'] });
});

const answer = serverFrames.encode('LOGIN', { guid: 'g1', code: 200 });
// Each row fails at a different check. Five belongs to no send type, and PULL is missing from the
// server's table. In the last row the type is LOGIN, but `0a 7f` promises 127 bytes where one
// follows, so the protobuf parser throws and `decode` has to catch it.
test.each([
  ['half a header', answer.subarray(0, 5)],
  ['too short', answer.subarray(0, -1)],
  ['too long', Uint8Array.from([...answer, 0])],
  ['of an unknown type', withHeader(5, new Uint8Array())],
  ['of a type that only the app sends', appFrames.encode('PULL', {})],
  ['no protobuf', withHeader(3, Uint8Array.from([0x0a, 0x7f, 1]))],
])('a frame that is %s is dropped', (_name, bytes) => {
  expect(serverFrames.decode(bytes)).toBeUndefined();
});

test('random payloads never throw', () => {
  let seed = 1;
  const random = (below: number) => {
    // A fixed seed makes every run try the same frames. The product stays far below 2^53 and is
    // therefore exact; the first step gives 48271, and 48271 % 25 makes the first send type 21.
    seed = (seed * 48271) % 2147483647;
    return seed % below;
  };
  for (let round = 0; round < 3000; round++) {
    const frame = withHeader(
      random(25),
      Uint8Array.from({ length: random(24) }, () => random(256)),
    );
    expect(() => [serverFrames.decode(frame), appFrames.decode(frame)]).not.toThrow();
  }
});
