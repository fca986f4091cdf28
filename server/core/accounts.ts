// Registration and sign-in.
import { createHash, timingSafeEqual } from 'node:crypto';
import type { Messages } from '../../common/messages.ts';
import { createPlayerId } from '../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { newRecord, type Player, type PlayerRecord } from './player.ts';
import { refuse, shared, type Turn } from './turn.ts';

interface Account {
  /** The digest of the password. A client proves that it knows it, so it is worth as much as the password itself. */
  credential: string;
  player: string;
}

export const SERVER_ID = 1;
export const playerId = (number: number) => createPlayerId(SERVER_ID, number);

/** Lower numbers belong to the players that the server itself plays. */
const FIRST_NUMBER = 10_001;

const accounts = shared('accounts', () => ({ lastNumber: FIRST_NUMBER - 1 }));

/** The ids of all who have ever registered. */
export function registeredPlayers(turn: Turn): string[] {
  const count = accounts(turn).lastNumber - FIRST_NUMBER + 1;
  return Array.from({ length: count }, (_, index) => playerId(FIRST_NUMBER + index));
}

export function register(turn: Turn, fields: Messages['c2l_player_regist_req']): void {
  const { account_name: name = '', password: credential = '' } = fields;
  if (name.length < 6 || name.length > 11) refuse(MSG_ERROR_CODE.eEC_Regist_AccountNameLengthError);
  if (!/^[A-Za-z0-9]+$/.test(name)) refuse(MSG_ERROR_CODE.eEC_Regist_OnlyNeedLetterOrNumber);
  if (!/^[0-9a-f]{32}$/.test(credential)) refuse(MSG_ERROR_CODE.eEC_Regist_PasswordError);
  if (turn.find<Account>(`account/${name}`)) refuse(MSG_ERROR_CODE.eEC_Regist_AccountIsExist);
  open(turn, name, credential);
}

function open(turn: Turn, name: string, credential: string): Account {
  const player = createPlayer(turn, ++accounts(turn).lastNumber);
  return turn.keep<Account>(`account/${name}`, { credential, player: player.id });
}

export function createPlayer(turn: Turn, number: number): Player {
  const id = playerId(number);
  turn.keep<PlayerRecord>(`player/${id}`, newRecord(turn.now));
  const player = turn.player(id)!;
  for (const feature of turn.game.features) feature.join?.(player);
  return player;
}

export function playerOf(turn: Turn, account: string): string | undefined {
  return turn.find<Account>(`account/${account}`)?.player;
}

/**
 * Apps name the channel in front of the player, who never registers here. There is nobody to ask about the token: the
 * first that a player comes with is theirs from then on.
 */
function findAccount(turn: Turn, fields: Messages['c2l_player_login_request']): Account | undefined {
  const { account_name: name = '', password: token, device_type: channel } = fields;
  const isFromApp = !!channel && /^\w{0,32}_\w{1,64}$/.test(name);
  if (!isFromApp && !/^[A-Za-z0-9]{6,11}$/.test(name)) return undefined;
  return turn.find<Account>(`account/${name}`) ?? (isFromApp && token ? open(turn, name, md5(token)) : undefined);
}

/** The id of the player who comes in, or a refusal. */
export function checkSignIn(turn: Turn, fields: Messages['c2l_player_login_request']): string {
  const { password = '', public_key: key = '', server_id } = fields;
  const account = findAccount(turn, fields) ?? refuse(MSG_ERROR_CODE.eEC_Login_AccountNotExist);
  // A client that doesn't hide its password sends it, or its digest, as it is.
  const { credential } = account;
  const isRight =
    same(password, md5(credential + key)) || same(password, credential) || same(md5(password), credential);
  if (!isRight) refuse(MSG_ERROR_CODE.eEC_Login_PasswordError);
  if (server_id !== SERVER_ID) refuse(MSG_ERROR_CODE.eEC_Login_InvalidServerId);
  return account.player;
}

/** Everything that a client must know before its player can play. */
export function welcome(player: Player, request: Messages['c2l_player_login_request']): void {
  const { turn, id, record } = player;
  player.tell('c2g_player_handshake_response', { player_id: id, result: MSG_ERROR_CODE.eEC_Sucess });
  player.tell('s2c_player_login_begin_notify', { server_time: turn.now, open_server_time: turn.game.opened });
  for (const feature of turn.game.features) feature.signIn?.(player, request);
  record.loginTime = turn.now;
  player.tell('s2c_player_login_complete_notify', { context: 0 });
}

const md5 = (text: string) => createHash('md5').update(text).digest('hex');

const same = (a: string, b: string) =>
  a.length === b.length && timingSafeEqual(Buffer.from(md5(a)), Buffer.from(md5(b)));
