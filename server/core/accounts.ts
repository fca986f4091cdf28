// Registration and sign-in.
import { createHash, timingSafeEqual } from 'node:crypto';
import type { Messages } from '../../common/messages.ts';
import { createPlayerId } from '../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { DAY, machineTimeZone } from '../../common/time.ts';
import { bringBackTimes } from './past-times.ts';
import { newRecord, type Player, type PlayerRecord } from './player.ts';
import { refuse, sharedRecord, type Transaction } from './transaction.ts';

interface Account {
  /** The MD5 digest of the password. Knowing it is enough to sign in, so it is as secret as the password. */
  credential: string;
  player: string;
}

export const SERVER_ID = 1;
export const playerId = (number: number) => createPlayerId(SERVER_ID, number);

/** The number of the first human player. Lower numbers belong to simulated players. */
const FIRST_NUMBER = 10_001;

const accounts = sharedRecord('accounts', () => ({ lastNumber: FIRST_NUMBER - 1 }));

export const accountCount = (transaction: Transaction): number =>
  accounts.read(transaction).lastNumber - FIRST_NUMBER + 1;

/** Returns whether an account was created. A client whose answer was lost asks again, and is told that all is well. */
export function register(transaction: Transaction, fields: Messages['c2l_player_regist_req']): boolean {
  const { account_name: name = '', password: credential = '' } = fields;
  if (name.length < 6 || name.length > 11) refuse(MSG_ERROR_CODE.eEC_Regist_AccountNameLengthError);
  if (!/^[A-Za-z0-9]+$/.test(name)) refuse(MSG_ERROR_CODE.eEC_Regist_OnlyNeedLetterOrNumber);
  if (!/^[0-9a-f]{32}$/.test(credential)) refuse(MSG_ERROR_CODE.eEC_Regist_PasswordError);
  const known = transaction.find<Account>(`account/${name}`);
  if (!known) {
    createAccount(transaction, name, credential);
    return true;
  }
  const isUsed = transaction.player(known.player)!.record.loginTime > 0;
  if (isUsed || known.credential !== credential) refuse(MSG_ERROR_CODE.eEC_Regist_AccountIsExist);
  return false;
}

function createAccount(transaction: Transaction, name: string, credential: string): Account {
  const player = createPlayer(transaction, ++accounts(transaction).lastNumber);
  return transaction.put<Account>(`account/${name}`, { credential, player: player.id });
}

export function createPlayer(transaction: Transaction, number: number): Player {
  const id = playerId(number);
  transaction.put<PlayerRecord>(`player/${id}`, newRecord(transaction.now));
  const player = transaction.player(id)!;
  for (const feature of transaction.game.features) feature.join?.(player);
  return player;
}

export function playerOf(transaction: Transaction, account: string): string | undefined {
  return transaction.find<Account>(`account/${account}`)?.player;
}

/**
 * Finds the account of a sign-in. Players in an app shell never register: their account, "<channel>_<user>", is created
 * at the first sign-in. No service can verify their token, so the first token becomes the account's password.
 */
function findAccount(transaction: Transaction, fields: Messages['c2l_player_login_request']): Account | undefined {
  const { account_name: name = '', password: token, device_type: channel } = fields;
  const isFromApp = !!channel && /^\w{0,32}_\w{1,64}$/.test(name);
  if (!isFromApp && !/^[A-Za-z0-9]{6,11}$/.test(name)) return undefined;
  return (
    transaction.find<Account>(`account/${name}`) ??
    (isFromApp && token ? createAccount(transaction, name, md5(token)) : undefined)
  );
}

/** Checks account, password and server id. Returns the player's id, or refuses. */
export function checkSignIn(transaction: Transaction, fields: Messages['c2l_player_login_request']): string {
  const { password = '', public_key: key = '', server_id } = fields;
  const account = findAccount(transaction, fields) ?? refuse(MSG_ERROR_CODE.eEC_Login_AccountNotExist);
  // Depending on its settings, a client sends the salted digest, the plain digest or the password itself.
  const { credential } = account;
  const isRight =
    same(password, md5(credential + key)) || same(password, credential) || same(md5(password), credential);
  if (!isRight) refuse(MSG_ERROR_CODE.eEC_Login_PasswordError);
  if (server_id !== SERVER_ID) refuse(MSG_ERROR_CODE.eEC_Login_InvalidServerId);
  return account.player;
}

/** Sends a player who has signed in the state of every feature. */
export function sendSignInState(player: Player, request: Messages['c2l_player_login_request']): void {
  const { transaction, id, record } = player;
  const { now, game } = transaction;
  const timeZone = machineTimeZone(game.opened, now + 365 * DAY);
  bringBackTimes(player);
  player.send('c2g_player_handshake_response', { player_id: id, result: MSG_ERROR_CODE.eEC_Sucess });
  player.send('s2c_player_login_begin_notify', {
    server_time: now,
    open_server_time: game.opened,
    offset_times: timeZone.map(({ beginTime }) => beginTime),
    offset_minutes: timeZone.map(({ minutes }) => minutes),
  });
  for (const feature of game.features) feature.signIn?.(player, request);
  record.loginTime = now;
  player.send('s2c_player_login_complete_notify', { context: 0 });
}

export const md5 = (text: string) => createHash('md5').update(text).digest('hex');

const same = (a: string, b: string) =>
  a.length === b.length && timingSafeEqual(Buffer.from(md5(a)), Buffer.from(md5(b)));
