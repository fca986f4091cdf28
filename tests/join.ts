import type { Player } from './driver.ts';

/** Registers somebody new, who takes the name that is proposed, and stands at home. */
export async function join(player: Player, account: string, password = 'xiaoyugan'): Promise<void> {
  await player.tap('LoginView', 'btn_register');
  await player.type('RegisterView', 'input_account', account);
  await player.type('RegisterView', 'input_pwd', password);
  await player.type('RegisterView', 'input_pwdconfirm', password);
  await player.tap('RegisterView', 'btn_register');
  await player.tap('CreateRoleView', 'btn_create');
  // The unread welcome message opens the inbox.
  await player.tap('MessageView', 'btn_close');
}
