// A socket hands on up to 64 KB at once. That can hold thousands of requests, and Node's HTTP parser and the WebSocket
// library read all of them before anybody can pause or end the connection. In small pieces they come a few at a time.
import type { Socket } from 'node:net';

/** A browser's request is a few of these, a message of the game mostly one. */
const PIECE_BYTES = 256;

/** Has a new connection of an HTTP server hand on its data in small pieces, also after it has become a WebSocket. */
export function readInPieces(socket: Socket): void {
  const push = socket.push.bind(socket);
  socket.push = (data: Buffer | null) => {
    if (!data) return push(data);
    let wantsMore = true;
    for (let start = 0; start < data.length && !socket.destroyed; start += PIECE_BYTES) {
      wantsMore = push(data.subarray(start, start + PIECE_BYTES));
    }
    return wantsMore;
  };
  // Without a listener for data, Node's HTTP parser bypasses `push`.
  socket.on('data', () => {});
  // The WebSocket library would read all that is left of a paused connection when it closes, though nobody wants it.
  socket.once('close', () => {
    socket.removeAllListeners('data');
    socket.read(socket.readableLength);
  });
}
