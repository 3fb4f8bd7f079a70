export interface SocketEvents {
  open(): void;
  message(bytes: Uint8Array): void;
  /** Is followed by `close`. */
  error(error: unknown): void;
  close(): void;
}

export interface Socket {
  /** Throws unless the socket is open. */
  send(bytes: Uint8Array<ArrayBuffer>): void;
  close(): void;
}

/** Opens a WebSocket that carries bytes. A text message arrives as no bytes. */
export function openSocket(url: string, events: SocketEvents): Socket {
  const socket = new WebSocket(url);
  socket.binaryType = 'arraybuffer';
  socket.onopen = () => events.open();
  socket.onmessage = ({ data }) => events.message(typeof data === 'string' ? new Uint8Array() : new Uint8Array(data));
  socket.onerror = (error) => events.error(error);
  socket.onclose = () => events.close();

  return {
    send(bytes) {
      // A closed WebSocket swallows what it is given without a word.
      if (socket.readyState !== WebSocket.OPEN) throw new Error('The socket is not open');
      socket.send(bytes);
    },
    close: () => socket.close(),
  };
}
