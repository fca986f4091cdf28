import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { box, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onColor } from '../../ui/common/styles.ts';
import { getPlanetAni } from '../../ui/res/paths.ts';
import { LoopingSkeleton } from './LoopingSkeleton.ts';

const SWITCH_DELAY_MS = 1000;
const CENTRE = { x: 150, y: 110 };
const SCALE = { scaleX: 1.2, scaleY: 1.2 };

const PlanetUI = layout(
  'ui.WorldBoss.PlanetUI',
  {
    img_nextboss: box({ ...SCALE, alpha: 0 }),
    img_currboss: box({ ...CENTRE, ...SCALE }),
    lab_bossname: label({ ...onColor(36), centerX: 0, y: -274 }),
  },
  {
    width: 300,
    height: 270,
    timelines: {
      switchPlanetAni: {
        fps: 60,
        keys: {
          img_currboss: { x: { 0: CENTRE.x, 60: -250 }, y: { 0: CENTRE.y, 60: -140 }, alpha: { 0: 1, 60: 0 } },
          img_nextboss: { x: { 0: 550, 60: CENTRE.x }, y: { 0: -140, 60: CENTRE.y }, alpha: { 0: 0, 60: 1 } },
        },
      },
    },
  },
);

/** The planet under fire, with its name. After its end it makes way for the next one, and then calls `switchedHandler`. */
export class PlanetView extends viewOf(() => PlanetUI) {
  switchedHandler = () => {};
  private readonly current = new LoopingSkeleton(this.img_currboss, 'idle');
  private readonly next = new LoopingSkeleton(this.img_nextboss, 'idle');

  protected override createChildren(): void {
    this.switchPlanetAni.on('complete', this, () => {
      this.switchPlanetAni.index = 0;
      this.switchedHandler();
    });
  }

  /** Shows the model's planets, and starts the change from one to the other if that is due. */
  show(): void {
    const model = GameData.WorldBossProxy;
    const { boss } = GameData.tables.world_boss;
    const [planet, next] = [boss.get(model.currBossLevel), boss.get(model.nextBossLevel)];
    if (!planet || model.isBossSwitching) return;
    this.lab_bossname.text = `${planet.name}:${planet.lv}级`;
    this.next.show('');
    this.current.show(getPlanetAni(planet.icon));
    if (!next || !model.needSwitchBoss) return;
    this.next.show(getPlanetAni(next.icon));
    model.isBossSwitching = true;
    this.switchPlanetAni.index = 0;
    clock.after(SWITCH_DELAY_MS, this, this.playSwitch);
  }

  flinch(): void {
    this.current.play('hit');
  }

  /** Returns the skeletons to the pool. */
  release(): void {
    clock.cancelAll(this);
    this.current.show('');
    this.next.show('');
  }

  private playSwitch(): void {
    this.switchPlanetAni.play();
  }
}
