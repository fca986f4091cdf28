// The operator console: sends commands to the server, and looks up item ids for them.
import { box, image, input, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { board, field, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { listTemplates, sendCommand } from './console.ts';

const HELP = [
  '命令',
  '格式: 命令字符串 + 参数， 以空格分开',
  '物品 add_item [ID] [Number]',
  '装备 add_equip [ID] [Number]',
  '广播 send_notify [ID] [参数]',
].join('\n');

const line = (top: number, prompt: string) =>
  image(
    { skin: 'res/common/bg/shurudi.png', sizeGrid: '16,16,16,16', left: 34, right: 34, top, height: 58 },
    { inp_line: input({ ...onPaper(24), prompt, left: 16, right: 16, top: 4, bottom: 4, verticalAlign: 'middle' }) },
  );

const SuperUserUI = layout('ui.Operator.SuperUserUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_console: box(
        { width: 600, height: 980, centerX: 0, centerY: 0 },
        {
          img_board: image({ ...board, fill: true }),
          img_title: title('控 制 台'),
          lab_help: label({ ...onPaper(24), text: HELP, leading: 6, left: 40, top: 66 }),
          input_command: line(246, 'add_item 600040 1000'),
          btn_execute: scaleButton({ ...textButton('执行', 'green'), width: 180, centerX: -110, top: 322 }),
          btn_close: scaleButton({ ...textButton('关闭', 'orange'), width: 180, centerX: 110, top: 322 }),
          input_search: line(414, '输入要搜索的物品名称'),
          img_field: image({ ...field, left: 30, right: 30, top: 486, bottom: 40 }),
          list_templates: list(label({ ...onPaper(24), height: 34 }), {
            left: 50,
            right: 50,
            top: 500,
            bottom: 54,
            columns: 1,
          }),
        },
      ),
    },
  ),
});

export class SuperUserView extends screen(() => SuperUserUI) {
  protected override createChildren(): void {
    const command = this.input_command.in.inp_line;
    const search = this.input_search.in.inp_line;
    const find = () =>
      this.list_templates.show(listTemplates(search.text).split('\n'), (row, template) => {
        row.text = template;
      });
    this.btn_execute.clickHandler = () => sendCommand(command.text || command.prompt);
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    search.on('input', this, find);
    find();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    SuperUserView: object;
  }
}
