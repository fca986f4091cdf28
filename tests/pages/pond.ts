// What the driver is tried on: fish that can be reached, or not, each for another reason.
import { Rectangle } from '../../client/engine/core/geometry.ts';
import { Node } from '../../client/engine/display/node.ts';
import type { Pointer } from '../../client/engine/display/pointer.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { View } from '../../client/engine/layout/view.ts';

/** Tells in its text how it was touched. */
class Fish extends Node {
  text = 'calm';
  private since = 0;

  constructor(name: string, x: number, y: number, props: Partial<Pick<Node, 'visible' | 'disabled'>> = {}) {
    super();
    Object.assign(this, { name, x, y, ...props }).size(100, 60);
    this.graphics.rect(0, 0, 100, 60).fill(0xff9a2e);
    this.on('press', this, () => {
      this.since = performance.now();
    });
    this.on('click', this, () => {
      this.text = performance.now() - this.since > 400 ? 'held' : 'tapped';
    });
  }
}

class PondView extends View {
  btn_carp = this.addChild(new Fish('btn_carp', 20, 20));
  btn_shy = this.addChild(new Fish('btn_shy', 20, 120, { visible: false }));
  btn_asleep = this.addChild(new Fish('btn_asleep', 20, 220, { disabled: true }));
  btn_far = this.addChild(new Fish('btn_far', 900, 20));
  btn_under = this.addChild(new Fish('btn_under', 20, 320));
  btn_leaf = this.addChild(new Fish('btn_leaf', 10, 310));
  /** Two and a half fish wide. */
  tab_net = this.addChild(new Node());
  box_bowl = this.addChild(new Fish('box_bowl', 500, 1000));

  protected override createChildren() {
    this.tab_net.name = 'tab_net';
    this.tab_net.pos(20, 420).clip = new Rectangle(0, 0, 250, 60);
    for (let i = 0; i < 5; i++) this.tab_net.addChild(new Fish(`item${i}`, i * 100, 0));
    // A fish that is carried stays where it is let go.
    this.btn_carp.on('press', this, () => stage.on('move', this, this.carry));
    stage.on('release', this, () => stage.off('move', this, this.carry));
  }

  private carry({ x, y }: Pointer) {
    this.btn_carp.pos(x - 50, y - 30);
    this.box_bowl.text = `carp at ${Math.round(x)}, ${Math.round(y)}`;
  }
}

class ShoreView extends View {}

await stage.start({ width: 720, height: 1280 });
stage.addChild(new PondView());
// The other view comes a little late.
setTimeout(() => stage.addChild(new ShoreView()), 300);
