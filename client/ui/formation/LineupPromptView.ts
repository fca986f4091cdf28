// The popup that shows an activity's own line-up and asks whether it should set out.
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { popup } from '../common/frames.ts';
import { field, forPaper, onPaper, TEXT_PLAIN, TEXT_POWER, textButton } from '../common/styles.ts';
import { formatNum2Str } from '../numbers.ts';
import { getCommonHeroQualityBg, getHeroAvatar, getHeroNameQualityColor } from '../res/paths.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import type { LineupKind } from './LineupKind.ts';

const EMPTY_FRAME = 'res/common/bg/kongkuang.png';

const LineupPromptItemUI = layout(
  'ui.BattleArray.LineupPromptItemUI',
  {
    img_frame: image({ skin: EMPTY_FRAME, width: 120, height: 120, centerX: 0 }),
    img_hero: image({ width: 96, height: 96, centerX: 0, y: 12 }),
    lab_name: label({ ...onPaper(24), centerX: 0, y: 124 }),
  },
  { width: 180, height: 156 },
);

/** One position of the line-up: a hero's head and name, or an empty seat. */
class LineupPromptItemView extends viewOf(() => LineupPromptItemUI) {
  show(heroID = 0): void {
    const hero = GameData.tables.hero.information.get(heroID);
    this.img_frame.skin = hero ? getCommonHeroQualityBg(hero.quality) : EMPTY_FRAME;
    this.img_hero.skin = hero ? getHeroAvatar(hero.res_id) : '';
    this.lab_name.text = hero?.name ?? '未上阵';
    this.lab_name.color = hero ? forPaper(getHeroNameQualityColor(hero.quality)) : TEXT_PLAIN;
  }
}

const seat = (centerX: number, y: number) => view(() => LineupPromptItemView, { centerX, y });

const LineupPromptUI = layout(
  'ui.BattleArray.LineupPromptUI',
  popup('提 示', 660, 724, {
    lab_total: label({ ...onPaper(32, TEXT_POWER), x: 44, y: 80 }),
    btn_openbattlearray: scaleButton({ ...textButton('布阵', 'green'), width: 150, right: 36, y: 60 }),
    img_field: image({ ...field, left: 32, right: 32, y: 150, height: 368 }),
    hero0: seat(-95, 172),
    hero2: seat(95, 172),
    hero3: seat(-190, 344),
    hero4: seat(0, 344),
    hero5: seat(190, 344),
    lab_question: label({ ...onPaper(28), centerX: 0, y: 542 }),
    btn_cancel: scaleButton({ ...textButton('取  消', 'blue'), width: 210, centerX: -135, bottom: 42 }),
    btn_confirm: scaleButton({ ...textButton('确  认', 'orange'), width: 210, centerX: 135, bottom: 42 }),
  }),
);

export abstract class LineupPromptView extends screen(() => LineupPromptUI) {
  protected abstract readonly kind: LineupKind;
  /** The cells by position. Position 2 is closed and has none. */
  protected readonly seats = new Map([
    [1, this.hero0],
    [3, this.hero2],
    [4, this.hero3],
    [5, this.hero4],
    [6, this.hero5],
  ]);

  protected abstract confirm(): void;
  protected abstract openEditor(): void;

  protected override createChildren(): void {
    this.btn_close.clickHandler = this.btn_cancel.clickHandler = () => UIManager.shutdown(this);
    this.btn_confirm.clickHandler = () => this.confirm();
    this.btn_openbattlearray.clickHandler = () => this.openEditor();
  }

  protected override onOpen(): void {
    this.kind.prepare();
    this.refreshView();
  }

  refreshView(): void {
    const { type, question, totalCaption, total } = this.kind;
    const { battleHeroes } = GameData.BattleArrayProxy.getBattleArray(type);
    for (const [position, cell] of this.seats) cell.show(battleHeroes.get(position));
    this.lab_total.text = `${totalCaption}${formatNum2Str(total())}`;
    this.lab_question.text = question;
  }
}
