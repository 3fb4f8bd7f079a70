/*
 * Speaks the messaging protocol over a plain WebSocket. Every decoded frame lands in `inbox`, and
 * the waiting methods take from there the first frame that fits, so a frame may arrive before a
 * test asks for it. `logIn` must come before anything that relies on `account`, since `send` fills
 * in the sender from it.
 */
import { once } from 'node:events';
import { WebSocket } from 'ws';
import type { LoginResult } from '#/core/records/customer';
import { type AppFrame, appFrames, type Received, type ServerFrame, serverFrames } from '#/im/wire/codec';
import { type AnswerMsg, RequestMsg_RequestType as RequestType } from '#/im/wire/im_pb';
import { caller } from './localBrokerage';

type Fields<Type extends AppFrame['type']> = Parameters<typeof appFrames.encode<Type>>[1];
type Payload<Type> = Extract<ServerFrame, { type: Type }>['payload'];

/** A bare connection to the brokerage's messaging, for tests that say every frame themselves. */
export class MessagingDevice {
  account = '';
  token = '';
  /** What has come and has not been asked for. */
  readonly inbox: ServerFrame[] = [];
  /**
   * Made in the constructor, so a close is noticed even before a test awaits it.
   */
  readonly closed: Promise<unknown>;
  private requests = 0;

  private constructor(readonly socket: WebSocket) {
    this.closed = new Promise((resolve) => socket.on('close', resolve));
    socket.on('message', (bytes: Buffer) => this.inbox.push(serverFrames.decode(bytes) as ServerFrame));
  }

  /**
   * Replacing `http` by `ws` also turns `https` into `wss`.
   */
  static async connect(origin: string): Promise<MessagingDevice> {
    const device = new MessagingDevice(new WebSocket(`${origin.replace('http', 'ws')}/im`));
    await once(device.socket, 'open');
    return device;
  }

  /** As the demo customer, or as whoever has this number. */
  static async logIn(origin: string, mobile?: string): Promise<MessagingDevice> {
    const [login] = (await caller(() => origin).post<LoginResult>('/test/login', { mobile })).data;
    const device = await MessagingDevice.connect(origin);
    device.account = login?.customer?.accountGuid ?? '';
    device.token = login?.accessToken ?? '';
    expect(await device.ask('LOGIN', { token: device.token })).toMatchObject({ code: 200 });
    return device;
  }

  /** Sends a frame, in the customer's name unless it names another, and gives its guid. */
  send<Type extends AppFrame['type']>(type: Type, payload: Fields<Type>): string {
    // The payload is spread last, so its own `guid` or `fromGuid` wins, even when it is undefined.
    const head = { guid: `request-${++this.requests}`, fromGuid: this.account, ...payload };
    this.socket.send(appFrames.encode(type, head));
    return head.guid;
  }

  async ask<Type extends AppFrame['type']>(type: Type, payload: Fields<Type>): Promise<Received<AnswerMsg>> {
    const guid = this.send(type, payload);
    // An answer is recognised by the guid of its request, so other frames may arrive in between
    // and stay in the inbox.
    return (await this.take(({ payload }) => 'guid' in payload && payload.guid === guid)) as Received<AnswerMsg>;
  }

  async newGuid(): Promise<string> {
    // The explicit undefined overrides the account that `send` would put in.
    return (await this.ask('REQUEST', { requestType: RequestType.GUID, fromGuid: undefined })).msg;
  }

  /** Sends a message, waits for its confirmation, and gives its guid. */
  async write(targetGuid: string, data: string, contentType = 1): Promise<string> {
    // The message carries a guid fetched from the server instead of the `request-` number.
    const guid = this.send('MSG', { guid: await this.newGuid(), targetGuid, data, contentType });
    expect(await this.next('ACK')).toMatchObject({ refGuid: guid });
    return guid;
  }

  async next<Type extends ServerFrame['type']>(type: Type): Promise<Payload<Type>> {
    return (await this.take((frame) => frame.type === type)) as Payload<Type>;
  }

  private async take(isWanted: (frame: ServerFrame) => boolean): Promise<unknown> {
    // The inbox is searched before waiting. The constructor's listener was added first, so the new
    // frame is already stored when `once` resumes.
    while (!this.inbox.some(isWanted)) await once(this.socket, 'message');
    // Removes one match only; later frames of the same type stay for the next call.
    return this.inbox.splice(this.inbox.findIndex(isWanted), 1)[0]?.payload;
  }
}
