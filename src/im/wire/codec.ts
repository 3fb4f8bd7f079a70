import {
  create,
  type DescField,
  type DescMessage,
  fromBinary,
  type Message,
  type MessageShape,
  ScalarType,
  toBinary,
} from '@bufbuild/protobuf';
import { Constant, type SendTypeName, splitFrame, withHeader } from './header';
import {
  AckMsgSchema,
  AnswerMsgSchema,
  CallEventMsgSchema,
  CallEventOptMsgSchema,
  HeartbeatMsgSchema,
  LoginMsgSchema,
  LoginOutMsgSchema,
  MsgBatchSchema,
  MsgDataSchema,
  MsgReadStatusMsgSchema,
  PullRequestSchema,
  RequestMsgSchema,
} from './im_pb';

/** Direction and send type together say what a frame's payload is. */
const SENT_BY_APP = {
  ACK: AckMsgSchema,
  HEARBEAT: HeartbeatMsgSchema,
  MSG: MsgDataSchema,
  LOGIN: LoginMsgSchema,
  LOGINOUT: LoginOutMsgSchema,
  REQUEST: RequestMsgSchema,
  PULL: PullRequestSchema,
  CALLEVENT: CallEventMsgSchema,
  CALLEVENTOPT: CallEventOptMsgSchema,
  MSG_READ_STATUS: MsgReadStatusMsgSchema,
};

const SENT_BY_SERVER = {
  ACK: AckMsgSchema,
  HEARBEAT: AnswerMsgSchema,
  MSG: MsgBatchSchema,
  LOGIN: AnswerMsgSchema,
  REQUEST: AnswerMsgSchema,
  FRIENDLAST: AnswerMsgSchema,
  PULLRESPONSE: AnswerMsgSchema,
  CALLEVENT: CallEventMsgSchema,
  CALLEVENTOPT: CallEventOptMsgSchema,
  MSG_READ_STATUS: MsgReadStatusMsgSchema,
};

/** The frames that the app writes and a server reads. */
export const appFrames = codecOf(SENT_BY_APP);
/** The frames that a server writes and the app reads. */
export const serverFrames = codecOf(SENT_BY_SERVER);

export type AppFrame = Frame<typeof SENT_BY_APP>;
export type ServerFrame = Frame<typeof SENT_BY_SERVER>;

/** A message as it is read: a plain record in which a missing text is "" and a missing number 0. */
export type Received<M> = { [Name in FieldName<M>]: ReceivedValue<NonNullable<M[Name]>> };
/** A message as it is written: what is set goes out, also at its default; the rest is left out. */
export type Outgoing<M> = { [Name in FieldName<M>]?: OutgoingValue<NonNullable<M[Name]>> };

type FieldName<M> = Exclude<keyof M, keyof Message>;
type ReceivedValue<T> = T extends bigint ? number : T extends Message[] ? Received<T[number]>[] : T;
type OutgoingValue<T> = T extends bigint
  ? number
  : T extends Message[]
    ? readonly Outgoing<T[number]>[]
    : T extends string[]
      ? readonly string[]
      : T;

type Schemas = Partial<Record<SendTypeName, DescMessage>>;
type Payload<Schema> = Schema extends DescMessage ? MessageShape<Schema> : never;
type Frame<Table> = { [Type in keyof Table]: { type: Type; payload: Received<Payload<Table[Type]>> } }[keyof Table];
type Fields = Record<string, unknown>;

function codecOf<Table extends Schemas>(schemas: Table) {
  const types = Object.keys(schemas) as SendTypeName[];
  const typeByNumber = new Map<number, SendTypeName>(types.map((type) => [Constant.SendType[type], type]));

  return {
    encode<Type extends keyof Table & SendTypeName>(type: Type, payload: Outgoing<Payload<Table[Type]>>) {
      const schema = schemas[type] as DescMessage;
      return withHeader(Constant.SendType[type], toBinary(schema, create(schema, forWriting(schema, payload))));
    },

    /** Never throws: a frame of the wrong length, of an unknown type or with a broken payload gives nothing. */
    decode(bytes: Uint8Array): Frame<Table> | undefined {
      const frame = splitFrame(bytes);
      const type = frame && typeByNumber.get(frame.sendType);
      if (!type) return undefined;
      const schema = schemas[type] as DescMessage;
      try {
        return { type, payload: completed(schema, fromBinary(schema, frame.payload)) } as Frame<Table>;
      } catch {
        return undefined;
      }
    },
  };
}

function forWriting(schema: DescMessage, record: Fields): Fields {
  return mapFields(schema, record, (value, field) => {
    if (value == null) return undefined;
    if (field.message) return (value as Fields[]).map((item) => forWriting(field.message, item));
    return field.scalar === ScalarType.INT64 ? BigInt(Math.trunc(value as number)) : value;
  });
}

function completed(schema: DescMessage, message: Fields): Fields {
  return mapFields(schema, message, (value, field) => {
    if (field.message) return (value as Fields[]).map((item) => completed(field.message, item));
    if (field.scalar === ScalarType.STRING) return value ?? '';
    if (field.scalar === ScalarType.BOOL) return value ?? false;
    return Number(value ?? 0);
  });
}

function mapFields(schema: DescMessage, record: Fields, convert: (value: unknown, field: DescField) => unknown) {
  return Object.fromEntries(schema.fields.map((field) => [field.localName, convert(record[field.localName], field)]));
}
