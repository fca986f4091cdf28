import type { Player } from './driver.ts';

/** Registers a new account, whose game then opens with the story. */
export async function register(player: Player, account: string, password = 'xiaoyugan'): Promise<void> {
  await player.tap('LoginView', 'btn_register');
  await player.type('RegisterView', 'input_account', account);
  await player.type('RegisterView', 'input_pwd', password);
  await player.type('RegisterView', 'input_pwdconfirm', password);
  await player.tap('RegisterView', 'btn_register');
}

/** Registers a new account, and skips the story. */
export async function registerAndSkipStory(player: Player, account: string, password?: string): Promise<void> {
  await register(player, account, password);
  await player.tap('BeginnerStoryView', 'lab_skip');
}

/** Registers somebody new, who skips the story, takes the name that is proposed, and stands at home. */
export async function registerAndEnterHome(player: Player, account: string, password?: string): Promise<void> {
  await registerAndSkipStory(player, account, password);
  await player.tap('CreateRoleView', 'btn_create');
  // The unread welcome message opens the inbox.
  await player.tap('MessageView', 'btn_close');
}
