// Celebration effects: coins for gold (more gold, more coins) and a banner for a new player level.
import { GameData } from '../app/GameData.ts';
import { clamp, Point } from '../engine/core/geometry.ts';
import type { Node } from '../engine/display/node.ts';
import { make } from '../engine/layout/view.ts';
import { CollectGoldView, SplashView } from './common/coins.ts';
import { PlayerLevelUpView } from './common/PlayerLevelUpView.ts';
import { ResManifest } from './res/manifest.ts';
import { UIManager } from './UIManager.ts';

export function showGoldSplash(gold: number, x = UIManager.realW / 2, y = UIManager.realH / 2): void {
  make(SplashView).showGold(clamp(gold / 100, 10, 50), x, y);
  GameData.SoundProxy.playSound(ResManifest.getGoldSound);
}

export function showGoldCollect(
  gold: number,
  from = new Point(),
  to = new Point(0, UIManager.realH),
  parent: Node = UIManager.toastLayer,
): void {
  make(CollectGoldView).showGold(clamp(gold / 10_000, 10, 25), from, to, parent);
}

export function showPlayerLevelUp(): void {
  make(PlayerLevelUpView).open(UIManager.toastLayer);
}
