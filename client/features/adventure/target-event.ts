// What the raid and the guess share: their black bands, their finish request, and their way back to the scene.
import type { PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image } from '../../engine/layout/controls.ts';
import type { Image } from '../../engine/widgets/image.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import type { Screen } from '../../ui/Screen.ts';
import { ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';

const band = { width: 960, height: 120, centerX: 0, visible: false };

/** The layer of the bands, which also keeps taps from the scene. */
export const blackBands = () =>
  box(
    { fill: true, mouseEnabled: true },
    {
      img_masktop: image({ ...band, skin: 'res/common/icon/heidi.png', top: 0 }),
      img_maskbot: image({ ...band, skin: 'res/common/icon/heidi1.png', bottom: 0 }),
    },
  );

export function slideInBands(
  { img_masktop, img_maskbot }: { img_masktop: Image; img_maskbot: Image },
  ms: number,
): void {
  img_masktop.visible = img_maskbot.visible = true;
  tweens.from(img_masktop, { centerX: -GameData.maxWidth }, ms);
  tweens.from(img_maskbot, { centerX: GameData.maxWidth }, ms);
}

/** Asks for the outcome. After a refusal or a lost line there is none to show, so the screen closes. */
export function requestFinish(view: Screen, showOutcome: () => void, picked?: PlayerId): void {
  if (GameTool.SIMULATE_LOGIN) {
    GameData.AdventureProxy.isWin = false;
    showOutcome();
    return;
  }
  const { answered, failed } = GameData.ItemProxy.expectGains(
    // This handler runs before the model has taken in the reply.
    () => clock.atFrameEnd(view, showOutcome),
    () => view.destroyed || UIManager.shutdown(view),
  );
  const fields = { operated: true, player_id: picked };
  if (!SocketManager.sendMsg('c2s_finish_adventure_request', fields, answered, undefined, failed)) failed();
}

/** Ends the step when its screen closes, for whatever reason. */
export class TargetEventMediator<V> extends ScreenMediator<V> {
  override onRemove(): void {
    super.onRemove();
    this.sendNotification('SHOW_ADVENTURE_HEROES');
    GameData.AdventureProxy.endEvent();
  }
}
