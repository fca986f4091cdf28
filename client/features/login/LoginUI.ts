import { MAKER_NAME } from '../../../common/brand.ts';
import { box, check, html, image, input, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { onColor } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { fieldText, partsOf } from './parts.ts';

/** The sets of controls that the sign-in screen can show, as frames of `switchUIAni`. */
export const Panel = { Server: 1, Account: 2, Developer: 3, ServerAndAgreement: 4 } as const;

const { skin, board, frame } = partsOf('login');
const small = (text: string) => ({
  skin: skin('anniu'),
  sizeGrid: '0,40,0,40',
  width: 150,
  label: text,
  labelStyle: { ...onColor(26), centerY: -3 },
});
/** The properties of a button that is only text. */
const link = (text: string) => ({ height: 44, label: text, labelStyle: onColor(28) });

export const LoginUI = layout(
  'ui.Login.LoginUI',
  {
    btn_announcement: scaleButton({ skin: skin('gonggao'), right: 20, top: 24 }),
    btn_logout: scaleButton({ ...small('注销'), left: 20, top: 40 }),
    box_scene: box(
      { width: 720, height: 1280, centerX: 0, centerY: 0 },
      {
        /** The developer's fields for the server address, shown in debug mode. */
        box_host: box(
          { x: 134, y: 20 },
          {
            lab_host: label({ text: '服务器:', ...onColor(26), y: 14 }),
            img_host: image({ ...frame, x: 104, width: 290 }, { input_host: input(fieldText(290)) }),
            lab_serviceID: label({ text: '服务ID:', ...onColor(26), y: 84 }),
            img_serviceID: image({ ...frame, x: 104, y: 70, width: 120 }, { input_serviceID: input(fieldText(120)) }),
            btn_simulate: scaleButton({ ...small('模拟登录'), x: 240, y: 64 }),
          },
        ),
        box_account: box(
          {},
          {
            img_board: image({ ...board, x: 84, y: 850, width: 552, height: 208 }),
            img_accountIcon: image({ skin: skin('zhanghao'), x: 122, y: 893 }),
            img_account: image(
              { ...frame, x: 186, y: 888, width: 400 },
              { input_account: input(fieldText(400, { prompt: '请输入帐号' })) },
            ),
            img_pwdIcon: image({ skin: skin('mima'), x: 122, y: 967 }),
            img_pwd: image(
              { ...frame, x: 186, y: 962, width: 400 },
              { input_pwd: input(fieldText(400, { prompt: '请输入密码', password: true })) },
            ),
            btn_register: scaleButton({ ...link('注册帐号'), x: 186, y: 1196 }),
            btn_forgotten: scaleButton({ ...link('忘记密码'), x: 422, y: 1196 }),
          },
        ),
        img_selectserverbg: image(
          { skin: skin('fuwuqi'), centerX: 0, y: 930, mouseEnabled: true },
          {
            lab_servername: label({ ...onColor(28), x: 36, centerY: -3 }),
            lab_selecttip: label({ text: '点击选服', ...onColor(24), right: 36, centerY: -3 }),
          },
        ),
        box_agreement: box(
          { centerX: 0, y: 1020 },
          {
            check_useragreement: check({ skin: skin('gouxuan'), stateNum: 2 }),
            lab_agree: html({
              ...onColor(26),
              text: `同意${MAKER_NAME}<span href="useragreement"><font style="color:#ffe14d;text-decoration:underline">用户协议</font></span>`,
              x: 56,
              y: 6,
              wordWrap: false,
            }),
          },
        ),
        btn_login: scaleButton({ skin: skin('jinruyouxi'), centerX: 0, y: 1132, anchorX: 0.5, anchorY: 0.5 }),
      },
    ),
  },
  {
    timelines: {
      switchUIAni: {
        keys: {
          img_selectserverbg: { visible: { 0: false, 1: true, 2: false, 4: true } },
          box_account: { visible: { 0: false, 2: true, 4: false } },
          box_host: { visible: { 0: false, 3: true, 4: false } },
          box_agreement: { visible: { 0: false, 4: true } },
          btn_logout: { visible: { 0: false, 4: true } },
        },
      },
      /** The sign-in button pulses, so that nobody overlooks it. */
      pulse: {
        loop: true,
        keys: {
          btn_login: {
            scaleX: { 0: [1, 'sineInOut'], 18: [1.04, 'sineInOut'], 36: 1 },
            scaleY: { 0: [1, 'sineInOut'], 18: [1.04, 'sineInOut'], 36: 1 },
          },
        },
      },
    },
  },
);
