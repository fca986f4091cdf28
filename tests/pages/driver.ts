// The page on which the test driver is tested: fish that it can reach, or cannot, each for another reason.
import type { Node } from '../../client/engine/display/node.ts';
import type { Pointer } from '../../client/engine/display/pointer.ts';
import { stage } from '../../client/engine/display/stage.ts';
import { View } from '../../client/engine/layout/view.ts';
import { Label } from '../../client/engine/text/label.ts';
import { TextInput } from '../../client/engine/text/text-input.ts';
import { Button } from '../../client/engine/widgets/button.ts';
import { List } from '../../client/engine/widgets/list.ts';

/** A button whose label tells how it was last touched. */
class Fish extends Button {
  private since = 0;

  constructor() {
    super();
    this.size(100, 60).label = 'calm';
    this.on('press', this, () => {
      this.since = performance.now();
    });
    this.clickHandler = () => {
      this.label = performance.now() - this.since > 400 ? 'held' : 'tapped';
    };
  }
}

class PondView extends View {
  btn_carp = this.add(new Fish(), { name: 'btn_carp', x: 20, y: 20 });
  btn_shy = this.add(new Fish(), { name: 'btn_shy', x: 20, y: 120, visible: false });
  btn_asleep = this.add(new Fish(), { name: 'btn_asleep', x: 20, y: 220, disabled: true });
  btn_far = this.add(new Fish(), { name: 'btn_far', x: 900, y: 20 });
  btn_under = this.add(new Fish(), { name: 'btn_under', x: 20, y: 320 });
  btn_leaf = this.add(new Fish(), { name: 'btn_leaf', x: 10, y: 310 });
  list_shoal = this.add(new List<Fish>(), { name: 'list_shoal', x: 20, y: 420, width: 100, height: 180 });
  input_name = this.add(new TextInput(), {
    name: 'input_name',
    x: 300,
    y: 20,
    width: 300,
    height: 40,
    text: 'Bubbles',
  });
  box_bowl = this.add(new Fish(), { name: 'box_bowl', x: 500, y: 1000 });
  btn_eel = this.add(new Fish(), { name: 'btn_eel', x: 300, y: 220 });
  btn_pike = this.add(new Fish(), { name: 'btn_pike', x: 300, y: 320 });
  lab_carp = this.add(new Label(), { name: 'lab_carp', x: 300, y: 100 });

  protected override createChildren() {
    this.list_shoal.makeCell = Fish;
    this.list_shoal.array = [1, 2, 3, 4, 5];
    // The carp can be carried, and tells where it is.
    this.btn_carp.on('press', this, () => stage.on('move', this, this.carry));
    stage.on('release', this, () => stage.off('move', this, this.carry));
    // These two lock the pond once: the eel as the pointer arrives, the pike while it is pressed.
    this.btn_eel.once('over', this, this.lockBriefly);
    this.btn_pike.once('press', this, () => setTimeout(() => this.lockBriefly()));
  }

  private lockBriefly() {
    this.mouseEnabled = false;
    addEventListener('pointerup', () => setTimeout(() => (this.mouseEnabled = true)), { once: true });
  }

  private add<N extends Node>(node: N, props: Partial<N>): N {
    Object.assign(node, props);
    return this.addChild(node);
  }

  private carry({ x, y }: Pointer) {
    this.btn_carp.pos(x - 50, y - 30);
    this.lab_carp.text = `${Math.round(x)}, ${Math.round(y)}`;
  }
}

class ShoreView extends View {}

await stage.start({ width: 720, height: 1280 });
stage.addChild(new PondView());
// The other view comes a little late.
setTimeout(() => stage.addChild(new ShoreView()), 300);
