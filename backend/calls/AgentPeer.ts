import { isIPv6 } from 'node:net';
import { MediaStream, MediaStreamTrack, RTCPeerConnection, useOPUS, useVP8 } from 'werift';
import type { MediaKind } from '#/platform/call/signals';
import { Film } from './film';

const TRACK_KINDS = { voice: 'audio', video: 'video' } as const;

/** The agent's end of one stream. It sends the customer's voice back to her, and a film for her picture. */
export class AgentPeer {
  packetsReceived = 0;
  private readonly connection: RTCPeerConnection;
  private readonly track: MediaStreamTrack;
  private readonly film?: Film;

  /** `address` is the one at which the customer has reached this machine. */
  constructor(kind: MediaKind, address: string) {
    this.connection = new RTCPeerConnection({
      codecs: { audio: [useOPUS()], video: [useVP8()] },
      // Anything but ICE lite asks a public STUN server, even when the list of servers is empty.
      iceLite: true,
      iceServers: [],
      iceUseIpv4: false,
      iceUseIpv6: false,
      iceAdditionalHostAddresses: [address],
      iceInterfaceAddresses: isIPv6(address) ? { udp6: address } : { udp4: address },
    });
    this.track = new MediaStreamTrack({ kind: TRACK_KINDS[kind] });
    if (kind === 'video') this.film = new Film(this.track);

    this.connection.onTrack.subscribe((heard) =>
      heard.onReceiveRtp.subscribe((packet) => {
        this.packetsReceived += 1;
        if (kind === 'voice') this.track.writeRtp(packet);
      }),
    );
    this.connection.connectionStateChange.subscribe((state) => state === 'connected' && this.film?.play());
  }

  /** Rejects unless the offer holds exactly one stream, of this peer's kind. */
  async answer(offer: string): Promise<string> {
    const { connection, track } = this;
    // A candidate could name a host to look up. The customer's address is learnt from her first packet.
    await connection.setRemoteDescription({
      type: 'offer',
      sdp: offer.replace(/^a=(end-of-)?candidate.*\r?\n?/gm, ''),
    });
    if (
      connection
        .getTransceivers()
        .map(({ kind }) => kind)
        .join() !== track.kind
    )
      throw new Error('Wrong streams');

    const sender = connection.addTrack(track, new MediaStream([track]));
    sender.onPictureLossIndication.subscribe(() => this.film?.skipToKeyFrame());
    await connection.setLocalDescription(await connection.createAnswer());
    return connection.localDescription?.sdp ?? '';
  }

  async close() {
    this.film?.stop();
    await this.connection.close();
  }
}
