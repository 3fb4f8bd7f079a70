import type { MessageRecord } from '#/im/chatRecords';
import { type AppFrame, appFrames, type Outgoing, serverFrames } from '#/im/wire/codec';
import {
  AckMsg_MsgAckType,
  type AnswerMsg,
  type PullRequest,
  PullRequest_PullType,
  RequestMsg_RequestType,
} from '#/im/wire/im_pb';
import type * as platform from '#/platform/socket';
import { settle } from './scriptedServer';

/** A frame by its send type; a request or a pull by what it asks for. */
export type Subject =
  | Exclude<AppFrame['type'], 'REQUEST' | 'PULL'>
  | keyof typeof RequestMsg_RequestType
  | `PULL ${keyof typeof PullRequest_PullType}`;

type Answer = Outgoing<AnswerMsg>;

const PAGE = 20;

export interface HeardFrame {
  subject: Subject;
  payload: AppFrame['payload'];
  /** Answers as a healthy server would, with these fields over it. */
  answer(fields?: Answer): Promise<void>;
}

interface Line {
  state: 'connecting' | 'open' | 'closed';
  events: platform.SocketEvents;
}

let server: ReturnType<typeof newServer>;

/** In place of the phone's socket: every line leads to the server of `scriptSocket`. */
export const openSocket: typeof platform.openSocket = (_url, events) => server.accept(events);

/** Puts a messaging server behind the socket that answers everything at once, until the test says otherwise. */
export function scriptSocket() {
  server = newServer();
  return server;
}

/** The server's guid with this number. */
export function messageGuid(number: number): string {
  return `CVMSG${String(number).padStart(13, '0')}`;
}

function newServer() {
  const frames: HeardFrame[] = [];
  const lines: Line[] = [];
  const scripts = new Map<Subject, Answer | ((payload: AppFrame['payload']) => Answer) | 'silence'>();
  let reach: 'open' | 'refuse' | 'hang' = 'open';
  let lastGuid = 1000;
  /** All that was ever written, by its guid. */
  const archive = new Map<string, MessageRecord>();

  const write = (line: Line | undefined, bytes: Uint8Array) => line?.state === 'open' && line.events.message(bytes);

  function close(line: Line | undefined) {
    if (!line || line.state === 'closed') return;
    line.state = 'closed';
    void Promise.resolve().then(line.events.close);
  }

  function answerTo(frame: AppFrame, subject: Subject, fields: Answer = {}) {
    const { guid } = frame.payload;
    if (frame.type === 'MSG' && !fields.code) {
      return serverFrames.encode('ACK', {
        ...frame.payload,
        refGuid: guid,
        ackState: AckMsg_MsgAckType.SERVER_SEND_OK,
      });
    }
    if (subject === 'PULL HISTORY') fields = { records: historyPage(frame.payload as PullRequest), ...fields };
    const msg = subject === 'GUID' ? messageGuid(++lastGuid) : '';
    return serverFrames.encode(frame.type === 'PULL' ? 'PULLRESPONSE' : 'REQUEST', { guid, code: 200, msg, ...fields });
  }

  function historyPage({ fromGuid: me, targetGuid: peer, lastMsgGuid }: PullRequest): MessageRecord[] {
    return [...archive.values()]
      .filter(({ fromGuid, targetGuid }) => [fromGuid, targetGuid].every((account) => [me, peer].includes(account)))
      .filter(({ guid }) => !lastMsgGuid || guid < lastMsgGuid)
      .sort((a, b) => (a.guid < b.guid ? -1 : 1))
      .slice(-PAGE);
  }

  function hear(line: Line, frame: AppFrame) {
    const subject = subjectOf(frame);
    const script = scripts.get(subject);
    const reply = (fields?: Answer) => write(line, answerTo(frame, subject, fields));
    if (frame.type === 'MSG' && script !== 'silence') {
      archive.set(frame.payload.guid, { ...frame.payload, sessionType: 1, readStatus: 1 } as MessageRecord);
    }
    frames.push({ subject, payload: frame.payload, answer: (fields) => settle(() => reply(fields)) });
    if (script === 'silence' || subject === 'ACK' || subject === 'LOGINOUT') return;
    void Promise.resolve().then(() => reply(typeof script === 'function' ? script(frame.payload) : script));
  }

  return {
    frames,
    lines,
    heard: (subject: Subject) => frames.filter((frame) => frame.subject === subject),
    /** Sets the answer to a subject; without one it is the healthy answer again. */
    answer: (subject: Subject, fields: Answer | ((payload: AppFrame['payload']) => Answer) = {}) =>
      void scripts.set(subject, fields),
    /** Leaves a subject unanswered; the test may answer what it has `heard`. */
    hold: (subject: Subject) => void scripts.set(subject, 'silence'),
    /** What becomes of new connections. */
    connections(next: typeof reach) {
      reach = next;
    },
    push: (bytes: Uint8Array, line = lines.at(-1)) => settle(() => write(line, bytes)),
    deliver(...data: MessageRecord[]) {
      this.know(...data);
      return settle(() => write(lines.at(-1), serverFrames.encode('MSG', { data })));
    },
    /** What was written or read on another phone, or while the line was down: it is in the history alone. */
    know(...records: MessageRecord[]) {
      for (const record of records) archive.set(record.guid, record);
    },
    cut: () => settle(() => close(lines.at(-1))),

    accept(events: platform.SocketEvents): platform.Socket {
      const line: Line = { state: 'connecting', events };
      lines.push(line);
      void Promise.resolve().then(() => {
        if (reach === 'open') {
          line.state = 'open';
          events.open();
        } else if (reach === 'refuse') {
          events.error(new Error('refused'));
          close(line);
        }
      });
      return {
        send(bytes) {
          if (line.state !== 'open') throw new Error('The socket is not open');
          hear(line, appFrames.decode(bytes) as AppFrame);
        },
        close: () => close(line),
      };
    },
  };
}

function subjectOf({ type, payload }: AppFrame): Subject {
  if (type === 'REQUEST') return RequestMsg_RequestType[payload.requestType] as Subject;
  return type === 'PULL' ? (`PULL ${PullRequest_PullType[payload.pullType]}` as Subject) : type;
}
