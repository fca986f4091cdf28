// The entrance of a newly won hero: a flash, then the cat, its name and its skills.
import { ShareEventID } from '../../../common/enums/invite.ts';
import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { clock } from '../../engine/core/clock.ts';
import type { EaseName } from '../../engine/core/ease.ts';
import { type Goals, tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { onColor, shade, textButton } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getHeroQuality, getHeroQualityColor, getOccupationPath, getSkillIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { type Screens, UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** The hero's final y, and how far below that it starts, in px. */
const [RISEN, RISE] = [172, 200];

/**
 * The template for one cell of `list_skill`; `showHero` reaches its parts through `cell.in`.
 */
const skill = box(
  { width: 140, height: 158 },
  {
    img_skill: image({ width: 112, height: 112, centerX: 0 }),
    lab_name: label({ ...onColor(26), centerX: 0, y: 120 }),
  },
);
/**
 * The centred anchor lets the picture turn on the spot, so one image serves as the upper edge at 0
 * degrees and the lower edge at 180.
 */
const light = (y: number, rotation: number) =>
  image({ skin: 'res/showhero/shilian.png', x: 360, y, anchorX: 0.5, anchorY: 0.5, rotation });
/**
 * At 220 wide and 130 either side of the middle, the two buttons leave a gap of 40 px.
 */
const choice = (text: string, color: 'green' | 'orange', centerX: number) =>
  scaleButton({ ...textButton(text, color), width: 220, centerX, y: 1130 });

/**
 * The layout holds the final look and position of each node, which the entrance animates towards.
 * `box_mask` comes last to lie over the rest, and it ignores the mouse so that taps reach the
 * buttons.
 */
const ShowHeroUI = layout('ui.Hero.ShowHeroUI', {
  img_scene: image({ skin: 'res/scenebg/lumaluleyuan.jpg', centerX: 0, centerY: 0 }),
  img_maskbg: shade(0.62),
  box_show: box(
    { width: 720, height: 1280, centerX: 0, centerY: 0 },
    {
      img_glow: image({
        skin: 'res/effect/texiao.png',
        x: 360,
        y: 720,
        anchorX: 0.5,
        anchorY: 1,
        scaleX: 1.3,
        scaleY: 1.6,
      }),
      box_hero: view(() => RankedHeroView, { x: 200, y: RISEN, scaleX: 0.8, scaleY: 0.8 }),
      box_light: box(
        { width: 720, height: 250, y: 700 },
        { img_upEffect: light(20, 0), img_downEffect: light(230, 180) },
      ),
      img_sign: image({ x: 150, y: 762, anchorX: 0.5, anchorY: 0.5, scaleX: 1.5, scaleY: 1.5 }),
      lab_heroname: label({ ...onColor(56), centerX: 0, y: 730 }),
      img_quality: image({ x: 570, y: 762, anchorX: 0.5, anchorY: 0.5, scaleX: 1.4, scaleY: 1.4 }),
      list_skill: list(skill, { columns: 4, gap: 16, centerX: 0, y: 900 }),
      btn_share: choice('炫耀一下', 'orange', -130),
      btn_confirm: choice('确 定', 'green', 130),
    },
  ),
  box_mask: box({ fill: true, mouseEnabled: false }),
});

export class ShowHeroView extends screen(() => ShowHeroUI)<Screens['ShowHeroView']> {
  protected override createChildren(): void {
    this.btn_confirm.clickHandler = () => this.confirm();
    this.btn_share.clickHandler = () => GameData.SDKProxy.showShareWithId(ShareEventID.DrawHero);
    // The content is filled first, because `enter` animates the skill cells that `showHero`
    // creates.
    this.showHero();
    this.enter();
  }

  protected override onResize(): void {
    // The old rectangle is cleared first, or each resize would add another one on top.
    this.box_mask.graphics.clear().rect(0, 0, this.width, this.height).fill(0xffffff);
  }

  private showHero(): void {
    const { lab_heroname, img_sign, img_quality } = this;
    const { id } = this.params;
    // The template may be a hero's or a monster's, which is why `quality` is tested for before it
    // is read.
    const role = GameData.RoleProxy.getRoleTemplate(id)!;
    const { name, occupation, skills } = role;
    // Monsters have no quality.
    const quality = 'quality' in role ? role.quality : undefined;
    this.box_hero.reset(id);
    lab_heroname.text = name;
    lab_heroname.color = getHeroQualityColor(quality);
    img_sign.skin = getOccupationPath(occupation);
    img_quality.skin = quality ? getHeroQuality(quality) : '';
    // The icons are placed around the name, whose width is known only after its text is set. 360
    // is the middle of the 720 px box: a name 200 wide puts the sign at 210 and the quality at
    // 524.
    img_sign.x = 360 - lab_heroname.width / 2 - 50;
    img_quality.x = 360 + lab_heroname.width / 2 + 64;
    this.list_skill.show(skills, (cell, skill) => {
      cell.in.img_skill.skin = getSkillIcon(skill);
      cell.in.lab_name.text = GameData.tables.skill.skills.get(skill)?.name ?? '';
    });
  }

  /**
   * Starts all the animations at once and orders them by their delays in ms. The hero lands at
   * 900, when the glow and the name appear; the sign, the quality with the light, the skills and
   * the buttons follow.
   */
  private enter(): void {
    const { box_hero, box_mask, img_glow, box_light, list_skill, btn_confirm, btn_share } = this;
    GameData.SoundProxy.playSound(ResManifest.getHeroSound);
    // `from` animates back to the value a node already has, so the resting alpha of 0 is set first
    // and the white flash fades from 0.5 to nothing.
    box_mask.alpha = 0;
    tweens.from(box_mask, { alpha: 0.5 }, 200);
    tweens.from(box_hero, { zoom: 2 }, 500, 'backOut');
    // Starts at 372, waits out the 500 ms zoom, and then takes 400 ms to rise to 172.
    box_hero.y = RISEN + RISE;
    tweens.to(box_hero, { y: RISEN }, 400, 'circularIn', null, 500);
    appear(img_glow, 900, { alpha: 0 }, 400);
    appear(this.lab_heroname, 900, { zoom: 3 }, 200, 'bounceOut');
    appear(this.img_sign, 1100, { alpha: 0 }, 500, 'bounceOut');
    appear(this.img_quality, 1600, { zoom: 3 }, 500, 'bounceOut');
    appear(box_light, 1600, { x: -718 }, 400);
    // Four skills start at 2000, 2200, 2400 and 2600, and the last one ends at 3000.
    for (const [i, cell] of list_skill.cells.entries()) appear(cell, 2000 + 200 * i, { alpha: 0 }, 400, 'bounceOut');
    // The buttons stay hidden until 2800, so the player cannot confirm or share before then.
    for (const button of [btn_confirm, btn_share]) appear(button, 2800, { alpha: 0 }, 100);
  }

  /** Closes the screen, which runs the opener's `closeHandler`, and then opens the next reward popup. */
  private confirm(): void {
    UIManager.shutdown(this);
    // `params` is read after the shutdown, so it has to outlive the closing of the screen.
    if (this.params.isDrawn) GameData.ItemProxy.checkRepeat();
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
    GameData.ItemProxy.checkPush();
  }
}

/** Hides a node until `delay` ms have passed, and then tweens it in. */
function appear(node: Node, delay: number, from: Goals<Node>, ms: number, ease?: EaseName): void {
  // Hidden at once, because the tween touches the node only after the delay; until then it would
  // stand there in its final state.
  node.visible = false;
  clock.after(delay, node, () => {
    node.visible = true;
    tweens.from(node, from, ms, ease);
  });
}
