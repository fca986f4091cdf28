import { box, image, input, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { md5 } from '../../net/md5.ts';
import { onPaper, shade } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { enterGame } from './enter-game.ts';
import { fieldText, linkFields, partsOf } from './parts.ts';

const ACCOUNT = { least: 6, most: 11 };
const PASSWORD = { least: 3, most: 11 };

const { board, frame, ribbon, textButton } = partsOf('register');
const caption = (text: string) => label({ text, ...onPaper(28), x: 44, y: 14 });
const row = (y: number) => ({ x: 8, y, width: 560, height: 58 });
const place = { ...frame, x: 190, width: 366, height: 58 };

const RegisterUI = layout('ui.Login.RegisterUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 620, height: 460, centerX: 0, centerY: 60 },
        {
          img_board: image({ ...board, fill: true }),
          img_title: ribbon('注册账号'),
          box_account: box(row(74), {
            lab_account: caption('输入账号：'),
            img_account: image(place, {
              input_account: input(
                fieldText(366, { prompt: '请输入6-11位数字或字母', maxLength: ACCOUNT.most, fontSize: 26 }),
              ),
            }),
          }),
          box_pwd: box(row(152), {
            lab_pwd: caption('输入密码：'),
            img_pwd: image(place, {
              input_pwd: input(
                fieldText(366, { prompt: '请输入3-11位密码', password: true, maxLength: PASSWORD.most, fontSize: 26 }),
              ),
            }),
          }),
          box_pwdconfirm: box(row(230), {
            lab_pwdconfirm: caption('确认密码：'),
            img_pwdconfirm: image(place, {
              input_pwdconfirm: input(fieldText(366, { prompt: '再次输入密码', password: true, fontSize: 26 })),
            }),
          }),
          btn_back: scaleButton({ ...textButton('返回', 'blue'), centerX: -130, bottom: 48 }),
          btn_register: scaleButton({ ...textButton('注册登录', 'orange'), centerX: 130, bottom: 48 }),
        },
      ),
    },
  ),
});

const isWithin = (text: string, { least, most }: { least: number; most: number }) =>
  least <= text.length && text.length <= most;

/** Validates the registration form, and returns the message for its first error. */
function faultOf(account: string, pwd: string, again: string): string | undefined {
  if (!/^[A-Za-z0-9]+$/.test(account)) return '非法字符，账号只能用英文跟数字！';
  if (!isWithin(account, ACCOUNT)) return `帐号位数为：${ACCOUNT.least}~${ACCOUNT.most}`;
  if (!isWithin(pwd, PASSWORD)) return `密码位数为：${PASSWORD.least}~${PASSWORD.most}`;
  if (pwd !== again) return '两次输入的密码不一致';
  return undefined;
}

/** The registration popup. It stays open beneath the loading screen, so that its fields survive a refusal. */
export class RegisterView extends screen(() => RegisterUI) {
  protected override createChildren(): void {
    this.box_bg.on('click', this, this.leave);
    this.btn_back.clickHandler = () => this.leave();
    this.btn_register.clickHandler = () => this.register();
    linkFields([this.input_account, this.input_pwd, this.input_pwdconfirm], () => this.register());
  }

  private register(): void {
    // Phone keyboards add a space after a suggested word.
    const account = this.input_account.text.trim();
    const pwd = this.input_pwd.text;
    const fault = faultOf(account, pwd, this.input_pwdconfirm.text);
    if (fault) UIManager.showToast(fault);
    else enterGame(account, md5(pwd), { isNew: true });
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RegisterView: object;
  }
}
