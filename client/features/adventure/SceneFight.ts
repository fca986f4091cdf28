import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { BattleType } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { MovieClip } from '../../engine/anim/movie-clip.ts';
import { BattleStage } from '../../ui/battle/BattleStage.ts';
import { battleResources } from '../../ui/battle/resources.ts';
import { fade } from '../../ui/effects.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import type { Resource } from '../../ui/resources.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { AdventureView } from './AdventureView.ts';

const FADE_MS = 500;
/** Keeps the guard's entrance clear of the player's box. */
const MOVIE_TOP_PX = 70;

/** One fight inside the adventure scene: what surrounds the shared battle stage, and what follows the result screen. */
export class SceneFight {
  private readonly scene: AdventureView;
  private readonly record = GameData.BattleFieldProxy.battleInfo;
  private readonly isSeal = GameData.BattleFieldProxy.battleType === BattleType.LAMP;
  private readonly isDuel = !this.isSeal && GameData.AdventureProxy.currentEvent?.event === EVENT_ID.PK;
  private battleRes: readonly Resource[] = [];
  private isOver = false;

  constructor(scene: AdventureView) {
    this.scene = scene;
  }

  /** Whether the battle model holds a record that plays in the adventure scene. */
  static get hasRecord(): boolean {
    const { hasBattle, battleType } = GameData.BattleFieldProxy;
    return hasBattle && (battleType === BattleType.ADVENTURE || battleType === BattleType.LAMP);
  }

  start(runInMs: number): void {
    const { box_idle, box_battle, box_defense, battleStage } = this.scene;
    fade(box_idle, false, FADE_MS);
    if (this.isDuel) box_defense.show(this.record.defCampInfo);
    if (this.isSeal) this.playBossShowupAni();
    this.battleRes = UIManager.checkRes(battleResources, () => {
      if (this.isOver) return;
      BattleStage.liftLayers(UIManager.adventureLayer);
      battleStage.prepareForBattle(runInMs, () => {
        box_battle.visible = true;
      });
    });
  }

  /** Tidies the scene after the result screen, and offers the rescue or the friendship. */
  end(): void {
    const { box_idle, box_battle, box_defense, battleStage } = this.scene;
    fade(box_idle, true, FADE_MS);
    box_battle.visible = false;
    box_defense.hide();
    battleStage.battleOver();
    this.release();
    if (this.isSeal && this.record.isWin) UIManager.startup('RescueHeroTipView');
    if (this.isDuel) this.proposeFriendship();
  }

  release(): void {
    this.isOver = true;
    UIManager.clearRes(this.battleRes);
    this.battleRes = [];
  }

  private proposeFriendship(): void {
    const { FriendProxy, MessageProxy } = GameData;
    const { cmderID, cmderName } = this.record.defCampInfo;
    if (!cmderID || FriendProxy.isFriend(cmderID)) return;
    MessageProxy.addPushQuestion('您跟{0,color=#297db5,}惺惺相惜，是否要添加其为好友？', [cmderName], () =>
      FriendProxy.requestAddFriend(cmderID),
    );
  }

  private playBossShowupAni(): void {
    const movie = this.scene.addChild(new MovieClip());
    Object.assign(movie.scale(2).pos(this.scene.width / 2, MOVIE_TOP_PX), { pivotX: 175, loop: false });
    movie.once('complete', movie, movie.destroy);
    movie.load(ResManifest.bossShowUpSwf.url, ResManifest.bossShowUpSwf.atlas);
  }
}
