export interface SocketEvents {
  open(): void;
  /** Binary frames arrive as an `ArrayBuffer`, text frames as a string. */
  message(data: ArrayBuffer | string): void;
  error(): void;
  close(code: number): void;
}

/** A WebSocket for binary frames. After `detach` it emits nothing, so an old socket cannot disturb its successor. */
export class Socket {
  private readonly socket: WebSocket;

  constructor(url: string, events: SocketEvents) {
    this.socket = new WebSocket(url);
    this.socket.binaryType = 'arraybuffer';
    this.socket.onopen = () => events.open();
    this.socket.onmessage = event => events.message(event.data as ArrayBuffer | string);
    this.socket.onerror = () => events.error();
    this.socket.onclose = event => events.close(event.code);
  }

  get isOpen(): boolean {
    return this.socket.readyState === WebSocket.OPEN;
  }

  get isConnecting(): boolean {
    return this.socket.readyState === WebSocket.CONNECTING;
  }

  send(frame: Uint8Array<ArrayBuffer>): void {
    this.socket.send(frame);
  }

  detach(): void {
    this.socket.onopen = this.socket.onmessage = this.socket.onerror = this.socket.onclose = null;
  }

  close(): void {
    this.socket.close();
  }
}
