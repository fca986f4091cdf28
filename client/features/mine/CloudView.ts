import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { screen } from '../../ui/Screen.ts';

const skin = 'res/cloud/kuangquyunduo.png';
/** Where a crossing ends: just outside the left edge. */
const HOME_X_PX = -340;

const cloud = (centerY: number) => ({ skin, alpha: 0.7, x: HOME_X_PX, centerY });
const smallCloud = (x: number, y: number) => image({ skin, x, y, scaleX: 0.55, scaleY: 0.55 });

const CloudUI = layout('ui.GrabbingMine.CloudUI', {
  img_cloud0: image(cloud(-330), { img_small0: smallCloud(210, -34) }),
  img_cloud1: image(cloud(150), { img_small1: smallCloud(200, 64) }),
  img_cloud2: image(cloud(410)),
});

/** The clouds that drift over the mine map, from right to left. */
export class CloudView extends screen(() => CloudUI) {
  protected override onOpened(): void {
    this.drift(this.img_cloud0, 45_000);
    this.drift(this.img_cloud1, 60_000);
    this.drift(this.img_cloud2, 30_000);
  }

  private drift(cloud: Node, crossingMs: number): void {
    cloud.x = this.width - HOME_X_PX;
    tweens.to(cloud, { x: HOME_X_PX }, crossingMs, 'linear', () => this.drift(cloud, crossingMs));
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    CloudView: object;
  }
}
