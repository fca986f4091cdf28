import { vi } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import type { Player } from './driver.ts';

/** Registers a new account, whose game then opens with the story. */
export async function register(player: Player, account: string, password = 'xiaoyugan'): Promise<void> {
  await player.tap('LoginView', 'btn_register');
  await player.type('RegisterView', 'input_account', account);
  await player.type('RegisterView', 'input_pwd', password);
  await player.type('RegisterView', 'input_pwdconfirm', password);
  await player.tap('RegisterView', 'btn_register');
}

/** Registers a new account, skips the story, and takes a name that the game proposes. */
export async function registerAndTakeName(player: Player, account: string, password?: string): Promise<void> {
  await register(player, account, password);
  await player.tap('BeginnerStoryView', 'lab_skip');
  // One proposal in two hundred is already a simulated player's name.
  const replies = () => devClient(player.address).traffic('s2c_player_rename_ret');
  for (let { length } = await replies(); ; length++) {
    await player.tap('CreateRoleView', 'btn_create');
    const { fields } = await vi.waitUntil(async () => (await replies())[length], { timeout: 30_000 });
    if (!Object(fields).err_code) return;
    await player.tap('CreateRoleView', 'btn_random');
  }
}

/** Registers somebody new, who stands at home. */
export async function registerAndEnterHome(player: Player, account: string, password?: string): Promise<void> {
  await registerAndTakeName(player, account, password);
  // The unread welcome message opens the inbox.
  await player.tap('MessageView', 'btn_close');
}
