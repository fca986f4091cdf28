/*
 * Lays out the donation hall and the cards on which the player chooses a kind of donation. The
 * hall is only a tree of named controls: FamilyDonateView fills them, places the milestones and
 * plays the effects. The cards are made by the list inside the hall, and each fills itself from
 * one table row plus a callback that it runs when its button is tapped. Renaming a control here
 * therefore breaks the view that reads it by name.
 */
import { donateTitles } from '../../../common/enums/family.ts';
import type { DonateInfo } from '../../../common/tables/family.ts';
import { GameData } from '../../app/GameData.ts';
import { box, frames, html, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { backButton, currencyBar } from '../../ui/common/frames.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { SCENE } from '../../ui/common/scene-controls.ts';
import { board, onColor, onPaper, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { TreasureBoxView } from '../../ui/common/TreasureBoxView.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getDonateColor, getDonateStrokeColor, getItemIcon } from '../../ui/res/paths.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';

/**
 * The card's three gain lines share this style and left edge; only the height differs, in steps of
 * 32 px.
 */
const gainLine = (y: number) => label({ ...onPaper(23), x: 22, y });

/**
 * The button's own label stays empty, because the price row takes its middle. Three cards of 208
 * px with two gaps of 8 px make 640 px, which fits the 704 px board.
 */
const FamilyDonationItemUI = layout(
  'ui.Family.FamilyDonationItemUI',
  {
    img_card: image(),
    lab_kind: label({ fontSize: 36, stroke: 3, centerX: 0, y: 14 }),
    lab_progress: gainLine(156),
    lab_active: gainLine(188),
    lab_contribution: gainLine(220),
    btn_donate: scaleButton(
      { ...textButton('', 'orange'), width: 180, centerX: 0, y: 252 },
      {
        box_price: row(
          { centerX: 0, centerY: -3, gap: 4, align: 'middle' },
          { img_price: image({ width: 40, height: 40 }), lab_price: label(onColor(28)) },
        ),
      },
    ),
  },
  { width: 208, height: 344 },
);

class FamilyDonationItemView extends viewOf(() => FamilyDonationItemUI) {
  /**
   * Runs again at every refresh of the hall, so it sets every field that depends on the kind or on
   * today's donations.
   */
  show({ type, cost, progressValue, contribution, personalContribution }: DonateInfo, donate: () => void): void {
    // The card has room for one price and shows the first item of the cost, so a kind needs at
    // least one cost item. The check before sending covers the whole list.
    const price = cost[0]!;
    // The type is part of the picture's file name and also the key of the title and colours, so a
    // new kind needs an entry in each of them.
    this.img_card.skin = `res/familydonation/card${type}.png`;
    this.lab_kind.text = donateTitles[type]!;
    this.lab_kind.color = getDonateColor(type);
    this.lab_kind.strokeColor = getDonateStrokeColor(type);
    this.lab_progress.text = `捐献进度+${progressValue}`;
    this.lab_active.text = `家族活跃+${contribution}`;
    this.lab_contribution.text = `家族贡献+${personalContribution}`;
    this.img_price.skin = getItemIcon(price.id);
    this.lab_price.text = `${price.amount}`;
    // Grey marks the day's donations as used up for all cards alike. The limit itself is kept by
    // requestDonate(), which tests it again and explains the refusal.
    this.btn_donate.gray = GameData.DonateProxy.hasDonated();
    // Assigned anew each time, so that a card that now shows another kind does not keep the
    // callback of the former one.
    this.btn_donate.clickHandler = donate;
  }
}

/** A progress box above the bar, with its threshold below the bar. The view puts its middle at that threshold. */
const milestone = () =>
  box(
    { width: 80, height: 160, anchorX: 0.5 },
    {
      box_chest: view(() => TreasureBoxView, { centerX: 0, y: 0, scaleX: 0.82, scaleY: 0.82 }),
      lab_point: label({ ...onPaper(24), centerX: 0, y: 130 }),
    },
  );

/**
 * Only the caption; its value is a label of its own to the right, so a refresh never touches the
 * caption.
 */
const figure = (caption: string, x: number) => label({ text: caption, ...onPaper(24), x, y: 34 });
/**
 * Starts hidden, which matters beyond looks: the view takes a visible kind effect for a donation
 * in progress and would ignore the first tap. A scaleX of -1 mirrors the frames.
 */
const effect = (source: string, interval: number, centerX: number, y: number, scaleX = 1) =>
  frames({ source, interval, centerX, y, scaleX, visible: false });
/**
 * There are no frames for the right side. ani_right plays the left ones mirrored, at 170 px on the
 * other side of the middle.
 */
const { donationSuccessLeft, donationSuccessUp, donationSuccessFire } = ResManifest;

/**
 * The bar and box_progress must keep the same width, 600 px. The view places the milestones by the
 * width of the box, so a bar of another width would no longer meet its thresholds. The milestones
 * are numbered in the order of the thresholds in the table.
 */
export const FamilyDonationUI = layout('ui.Family.FamilyDonationUI', {
  box_view: box(
    {},
    {
      box_hall: box(SCENE, {
        img_hall: image({ skin: 'res/scenebg/juanxian.jpg', centerX: 0, centerY: 0 }),
        box_hero: view(() => HeroAniItemView, { centerX: 0, y: 252, scaleX: 0.44, scaleY: 0.44 }),
        box_news: box(
          { width: 692, height: 92, centerX: 0, y: 534 },
          {
            img_news: rowBackground(),
            lab_news: html({ color: '#123169', width: 650, centerX: 0, centerY: -2, align: 'center', leading: 6 }),
          },
        ),
        box_panel: image(
          { ...board, width: 704, height: 640, centerX: 0, y: 632 },
          {
            lab_progressTitle: figure('当前捐献进度:', 40),
            lab_total: label({ ...onPaper(26, TEXT_POWER), text: '0', x: 200, y: 33 }),
            lab_donorsTitle: figure('当前捐献人数:', 400),
            lab_donors: label({ ...onPaper(26, TEXT_POWER), x: 560, y: 33 }),
            box_progress: box(
              { width: 600, height: 160, centerX: 0, y: 56 },
              {
                progress_donate: maskProgress({ skin: 'res/familydonation/progress.png', y: 98, width: 600 }),
                box_reward0: milestone(),
                box_reward1: milestone(),
                box_reward2: milestone(),
                box_reward3: milestone(),
              },
            ),
            list_donate: list(() => FamilyDonationItemView, { columns: 3, gap: 8, centerX: 0, y: 222 }),
            box_own: row(
              { centerX: 0, y: 570, gap: 6, align: 'middle' },
              {
                img_own: image({ width: 40, height: 40 }),
                lab_ownTitle: label({ text: '家族贡献:', ...onPaper(26) }),
                lab_own: label({ ...onPaper(28, TEXT_POWER), text: '0' }),
              },
            ),
          },
        ),
        ani_left: effect(donationSuccessLeft, 100, -170, 260),
        ani_up: effect(donationSuccessUp, 100, 0, 220),
        ani_right: effect(donationSuccessLeft, 100, 170, 260, -1),
        ani_fire: effect(donationSuccessFire, 150, 0, 260),
      }),
      box_topmenu: currencyBar(),
      btn_close: backButton(),
      btn_help: scaleButton({ skin: 'res/common/btn/bangzhu.png', right: 12, top: 96 }),
    },
  ),
});
