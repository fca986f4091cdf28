// The lamp's popup. It explains the lamp, or offers the rescue when the lamp is full, and then reveals the freed hero.
import { ShareEventID } from '../../../common/enums/invite.ts';
import { makeupRewards } from '../../../common/rules/items.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { Skeleton } from '../../engine/anim/skeleton.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { HeroInfo } from '../../model/HeroInfo.ts';
import { GetItemType } from '../../model/rewards.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { HeroNameView } from '../../ui/common/HeroNameView.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { SkillItemView } from '../../ui/common/SkillItemView.ts';
import { board, onPaper, shade, TEXT_GOOD, textButton } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { type Animation, PoolManager } from '../../ui/widgets/PoolManager.ts';
import { CageView } from './CageView.ts';

const RULES = [
  '1.冒险到一定次数可以遭遇BOSS',
  '2.打败BOSS可以获得随机品质的喵星人',
  '3.解救的次数如果是5的倍数，必获得SR',
  '4.解救的次数如果是10的倍数，必获得SSR',
].join('\n');
/** How far the cage is let down when the lamp is full. */
const CAGE_DROP = { px: 260, ms: 1000 };
const SMOKE_MS = 1000;
const BUTTONS_DELAY_MS = 1400;
const MAKE_UP_DELAY_MS = 2000;
const FADE_MS = 500;
const FLY_AWAY_MS = 500;

const BUTTON_Y = 890;
const answer = (text: string, color: 'green' | 'orange', centerX: number) =>
  scaleButton({ ...textButton(text, color), width: 230, centerX, y: BUTTON_Y });
const layer = { fill: true, mouseThrough: true, visible: false };

const RescueHeroTipUI = layout('ui.Adventure.RescueHeroTipUI', {
  box_bg: box({}, { img_maskbg: shade(0.7) }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 660, height: 980, centerX: 0, centerY: 0 },
        {
          img_whiteBG: image({ ...board, width: 660, height: 866 }),
          img_cell: image({ skin: 'res/scenebg/11111111.jpg', x: 30, y: 30 }),
          box_ani: box(
            { fill: true },
            {
              img_rope: image({ skin: 'res/rescureherotip/rope.png', x: 323, y: 34, height: 62 }),
              box_cage: view(() => CageView, { x: 330, y: 430 }),
            },
          ),
          box_desc: box(layer, {
            img_rules: image({ ...board, x: 20, y: 500, width: 620, height: 346 }),
            lab_tipTitle: label({ text: '玩法说明', ...onPaper(36), centerX: 0, y: 530 }),
            lab_tip: label({ text: RULES, ...onPaper(27), leading: 14, centerX: 0, y: 588 }),
            lab_num: label({ ...onPaper(30, TEXT_GOOD), centerX: 0, y: 770 }),
            btn_confirm: answer('我知道了', 'green', 0),
          }),
          box_beckon: box(layer, {
            btn_free: scaleButton({ skin: 'res/rescureherotip/jiejiu.png', centerX: 0, y: BUTTON_Y - 10 }),
            btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', x: -14, y: -20, visible: false }),
          }),
          box_newhero: box(layer, {
            img_newHeroTitile: image({ skin: 'res/rescureherotip/xinyinxiong.png', centerX: 0, y: 44 }),
            img_card: image({ ...board, x: 50, y: 610, width: 560, height: 236 }),
            box_heroskeleton: view(() => RankedHeroView, { x: 216, y: 262, scaleX: 0.57, scaleY: 0.57 }),
            box_name: view(() => HeroNameView, { centerX: 0, y: 640 }),
            list_skill: list(() => SkillItemView, { columns: 4, gap: 44, centerX: 0, y: 706 }),
          }),
          box_buttons: box(layer, {
            btn_share: answer('炫耀一下', 'orange', -135),
            btn_confirmHero: answer('确 定', 'green', 135),
          }),
        },
      ),
    },
  ),
});

export class RescueHeroTipView extends screen(() => RescueHeroTipUI) {
  private smoke: Animation | null = null;
  private readonly ownedBefore = new Set(GameData.RoleProxy.heroInfoDic.keys());
  /** Takes away the busy overlay that waits for the hero's figure. */
  endLoading = () => {};

  protected override createChildren(): void {
    const { LampProxy, SDKProxy } = GameData;
    this.btn_confirm.clickHandler = this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.btn_free.clickHandler = () => this.rescue();
    this.btn_confirmHero.clickHandler = () => this.confirm();
    this.btn_share.clickHandler = () => SDKProxy.showShareWithId(ShareEventID.RescureHero);
    this.box_beckon.visible = LampProxy.canRescueHero();
    this.box_desc.visible = !this.box_beckon.visible;
    this.lab_num.text = `已解救次数：${LampProxy.planetLv - 1}`;
  }

  protected override onOpened(): void {
    const { box_cage, img_rope } = this;
    if (GameData.LampProxy.canRescueHero()) {
      tweens.to<Node>(box_cage, { y: box_cage.y + CAGE_DROP.px }, CAGE_DROP.ms);
      tweens.to<Node>(img_rope, { height: img_rope.height + CAGE_DROP.px }, CAGE_DROP.ms);
    }
    GameData.GuideProxy.registerGuide('rescue.free', this.btn_free);
    GameData.facade.sendNotification('StartNormalGuide');
  }

  protected override onClosed(): void {
    this.endLoading();
    PoolManager.recoverSkeleton(this.smoke);
    GameData.facade.sendNotification('StartNormalGuide');
  }

  private rescue(): void {
    if (SocketManager.isAwaited('c2s_lamp_draw_hero_request')) return;
    const offerExit = () => {
      this.btn_close.visible = true;
    };
    if (GameTool.SIMULATE_LOGIN) this.showHero();
    if (!GameData.LampProxy.requestRescueHero(() => this.destroyed || offerExit())) offerExit();
  }

  /** Reveals the hero whose rescue was granted while the line was lost. */
  resume(): void {
    const { LampProxy } = GameData;
    const rescue = LampProxy.saveHeroRecord.get(LampProxy.planetLv - 1);
    if (!this.box_beckon.visible || LampProxy.canRescueHero() || !rescue) return;
    LampProxy.lampHero = new HeroInfo(rescue.heroID);
    LampProxy.repeatStar = Number(this.ownedBefore.has(rescue.heroID));
    this.showHero();
  }

  showHero(): void {
    const { lampHero, repeatStar } = GameData.LampProxy;
    if (!lampHero) return;
    this.box_beckon.visible = this.box_ani.visible = false;
    this.smoke = PoolManager.getSkeleton(getUIEffectSkeleton('yan'), smoke => {
      if (smoke instanceof Skeleton) smoke.play('attack3', true);
    });
    this.box_panel.addChild(this.smoke.scale(1.2).pos(330, 600));
    if (GameTool.EnableSkeleton) this.endLoading = UIManager.startSimpleLoading('加载喵星人...');
    this.box_heroskeleton.reset(lampHero.id);
    this.box_name.show(lampHero.id);
    this.list_skill.show(GameData.tables.hero.information.named(lampHero.id)?.skills ?? [], (cell, id) =>
      cell.show(id),
    );
    this.box_newhero.visible = true;
    tweens.from(this.box_newhero, { alpha: 0 }, FADE_MS, 'linear', null, SMOKE_MS - FADE_MS / 2);
    clock.after(SMOKE_MS, this, this.clearSmoke);
    clock.after(BUTTONS_DELAY_MS, this, () => {
      this.box_buttons.visible = true;
    });
    if (repeatStar) clock.after(MAKE_UP_DELAY_MS, this, this.showMakeUp);
  }

  private clearSmoke(): void {
    GameData.SoundProxy.playSound(ResManifest.getHeroSound);
    PoolManager.recoverSkeleton(this.smoke);
    this.smoke = null;
  }

  /** Shows the materials into which the server has turned a duplicate. */
  private showMakeUp(): void {
    const { ItemProxy, LampProxy, tables } = GameData;
    const closeHandler = () => this.destroyed || UIManager.shutdown(this);
    clock.cancel(this, this.showMakeUp);
    ItemProxy.push(makeupRewards(tables, LampProxy.lampHero!.id), { type: GetItemType.change, closeHandler });
    ItemProxy.clearRepeatHero();
    this.box_newhero.visible = false;
  }

  private confirm(): void {
    if (clock.isPending(this, this.showMakeUp)) this.showMakeUp();
    else if (GameData.LampProxy.repeatStar) UIManager.shutdown(this);
    else this.showHeroCompelete();
  }

  /** The popup shrinks away, into the menu's hero button. */
  private showHeroCompelete(): void {
    const { box_view: popup } = this;
    this.box_buttons.visible = false;
    tweens.to<Node>(popup, { scaleX: 0, scaleY: 0 }, FLY_AWAY_MS, 'linear', () => UIManager.shutdown(this));
    GameData.facade.sendNotification('RescuedHeroLeaves', { popup, durationMs: FLY_AWAY_MS });
  }
}

export class RescueHeroTipViewMediator extends ScreenMediator<RescueHeroTipView> {
  override interests = [
    on('HERO_RESCUED_BY_LAMP', () => this.view.showHero()),
    on('s2c_player_login_complete_notify', () => this.view.resume()),
    on('LOAD_COMPELET', () => this.view.endLoading()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RescueHeroTipView: object;
  }
}
