// Player ids take more than the 53 bits a number holds exactly: the upper bits name the player's server. An id is a
// number as long as it fits and decimal text above that, on both sides of the wire.

export type PlayerId = number | string;

const SERVER_BITS = 54n;

/** The canonical string form of an id, for storing, comparing and use as a map key. */
export const playerKey = (id: PlayerId): string => String(id);

export const samePlayer = (a: PlayerId, b: PlayerId): boolean => playerKey(a) === playerKey(b);

export const createPlayerId = (serverId: number, n: number): string =>
  ((BigInt(serverId) << SERVER_BITS) + BigInt(n)).toString();

/** The number of the server on which the player lives; 0 for the small ids of monsters and arena robots. */
export const serverOf = (id: PlayerId): number => Number(BigInt(id) >> SERVER_BITS);

/** Orders ids by their value, for `sort`. */
export const comparePlayerIds = (a: PlayerId, b: PlayerId): number => Math.sign(Number(BigInt(a) - BigInt(b)));
