// Registration and sign-in.
import { createHash, timingSafeEqual } from 'node:crypto';
import type { Messages } from '../../common/messages.ts';
import { createPlayerId } from '../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { newRecord, type Player, type PlayerRecord } from './player.ts';
import { refuse, sharedRecord, type Transaction } from './transaction.ts';

interface Account {
  /** The digest of the password. A client proves that it knows it, so it is worth as much as the password itself. */
  credential: string;
  player: string;
}

export const SERVER_ID = 1;
export const playerId = (number: number) => createPlayerId(SERVER_ID, number);

/** Lower numbers belong to the players that the server itself plays. */
const FIRST_NUMBER = 10_001;

const accounts = sharedRecord('accounts', () => ({ lastNumber: FIRST_NUMBER - 1 }));

export function register(transaction: Transaction, fields: Messages['c2l_player_regist_req']): void {
  const { account_name: name = '', password: credential = '' } = fields;
  if (name.length < 6 || name.length > 11) refuse(MSG_ERROR_CODE.eEC_Regist_AccountNameLengthError);
  if (!/^[A-Za-z0-9]+$/.test(name)) refuse(MSG_ERROR_CODE.eEC_Regist_OnlyNeedLetterOrNumber);
  if (!/^[0-9a-f]{32}$/.test(credential)) refuse(MSG_ERROR_CODE.eEC_Regist_PasswordError);
  if (transaction.find<Account>(`account/${name}`)) refuse(MSG_ERROR_CODE.eEC_Regist_AccountIsExist);
  open(transaction, name, credential);
}

function open(transaction: Transaction, name: string, credential: string): Account {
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
 * Apps name the channel in front of the player, who never registers here. There is nobody to ask about the token: the
 * first that a player comes with is theirs from then on.
 */
function findAccount(transaction: Transaction, fields: Messages['c2l_player_login_request']): Account | undefined {
  const { account_name: name = '', password: token, device_type: channel } = fields;
  const isFromApp = !!channel && /^\w{0,32}_\w{1,64}$/.test(name);
  if (!isFromApp && !/^[A-Za-z0-9]{6,11}$/.test(name)) return undefined;
  return (
    transaction.find<Account>(`account/${name}`) ??
    (isFromApp && token ? open(transaction, name, md5(token)) : undefined)
  );
}

/** The id of the player who comes in, or a refusal. */
export function checkSignIn(transaction: Transaction, fields: Messages['c2l_player_login_request']): string {
  const { password = '', public_key: key = '', server_id } = fields;
  const account = findAccount(transaction, fields) ?? refuse(MSG_ERROR_CODE.eEC_Login_AccountNotExist);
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
  const { transaction, id, record } = player;
  player.send('c2g_player_handshake_response', { player_id: id, result: MSG_ERROR_CODE.eEC_Sucess });
  player.send('s2c_player_login_begin_notify', {
    server_time: transaction.now,
    open_server_time: transaction.game.opened,
  });
  for (const feature of transaction.game.features) feature.signIn?.(player, request);
  record.loginTime = transaction.now;
  player.send('s2c_player_login_complete_notify', { context: 0 });
}

export const md5 = (text: string) => createHash('md5').update(text).digest('hex');

const same = (a: string, b: string) =>
  a.length === b.length && timingSafeEqual(Buffer.from(md5(a)), Buffer.from(md5(b)));
