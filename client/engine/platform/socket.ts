export interface SocketEvents {
  open(): void;
  /** A text frame comes as text. */
  message(data: ArrayBuffer | string): void;
  error(): void;
  close(code: number): void;
}

/** One connection with binary frames. Once detached it is silent, so that an old one never disturbs its successor. */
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
