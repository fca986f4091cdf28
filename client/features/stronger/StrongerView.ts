import { FunctionId } from '../../../common/enums/functions.ts';
import { GameData } from '../../app/GameData.ts';
import { screen } from '../../ui/Screen.ts';
import { type Screens, UIManager } from '../../ui/UIManager.ts';
import { onRowTap } from '../../ui/widgets/row-tap.ts';
import { OfferCode } from './StrongerProxy.ts';
import { StrongerUI } from './StrongerUI.ts';

const FIRST_RECHARGE_HERO_ID = 902028;
const FULL_TEAM = 5;

/** The pictures of the guide's three kinds of advice. The card after them is the offer. */
const kindPictures = ['renwu', 'zhuangbeijiaqiang1', 'shengxing'];
const advicePictures: Readonly<Record<number, string>> = {
  [FunctionId.Adventure]: 'maoxian',
  [FunctionId.Draw]: 'lumalu',
  [FunctionId.EquipDungeon]: 'richang',
  [FunctionId.EquipResolve]: 'duanzao',
  [FunctionId.HeroLevel]: 'renwu',
  [FunctionId.HeroStar]: 'shengxing',
};
const pathOf = (picture?: string) => (picture ? `res/strong/${picture}.png` : '');

/** The first paid offer that the player can still have, or else the shop. */
function chooseOffer(): { code: number; title: string; picture: string } {
  const { tables, RechargeProxy, MonthCardProxy } = GameData;
  if (RechargeProxy.offersFirstGift) {
    const { name } = tables.hero.information.named(FIRST_RECHARGE_HERO_ID)!;
    return { code: OfferCode.FirstRecharge, title: name, picture: `${FIRST_RECHARGE_HERO_ID}` };
  }
  if (!RechargeProxy.isClosed && !MonthCardProxy.hasCard())
    return { code: OfferCode.MonthCard, title: '超值月卡', picture: '142' };
  return { code: OfferCode.EquipShop, title: '商城', picture: '622' };
}

/** The become-stronger guide: three kinds of advice and an offer, each of which leads to the screen to act on. */
export class StrongerView extends screen(() => StrongerUI)<Screens['StrongerView']> {
  private readonly offer = chooseOffer();

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    onRowTap(this.list_type, position => this.onSelectListType(position));
    this.showAdvice(this.params.type ?? 0);
  }

  private showAdvice(shown: number): void {
    const { tables, StrongerProxy, RoleProxy } = GameData;
    const kinds = [...tables.stronger.kinds.values()];
    const { advice } = kinds[shown]!;
    StrongerProxy.target = shown;
    this.list_type.show(kinds, (card, { description }, position) => {
      const isOffer = position >= kindPictures.length;
      card.img_effect.visible = isOffer;
      card.img_item.skin = pathOf(isOffer ? this.offer.picture : kindPictures[position]);
      card.lab_typeName.text = isOffer ? this.offer.title : description;
      card.img_bg.skin = pathOf(position === shown ? 'woyaobianqiangdi1' : 'woyaobianqiangdi');
      const scale = position === shown ? 1.1 : 1;
      card.box_item.scale(scale);
      // The title stands outside the scaled box, which would blur it.
      Object.assign(card.lab_typeName, { fontSize: 26 * scale, centerY: 66 * scale });
    });
    this.list_task.show(advice, (cell, { id, name, idDescription }) => {
      cell.img_icon.skin = pathOf(advicePictures[id]);
      cell.lab_title.text = name;
      cell.lab_explain.text = idDescription;
      cell.btn_go.clickHandler = () => this.jump(id);
    });
    this.lab_txt.visible =
      advice.some(({ id }) => id === FunctionId.Adventure) && RoleProxy.heroInfoDic.size < FULL_TEAM;
  }

  private onSelectListType(position: number): void {
    if (position < kindPictures.length) this.showAdvice(position);
    else this.jump(this.offer.code);
  }

  private jump(code: number): void {
    if (GameData.StrongerProxy.gotoStronger(code)) UIManager.shutdown(this);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    /** `type` is the position of the card to show, from 0. */
    StrongerView: { type?: number };
  }
}
