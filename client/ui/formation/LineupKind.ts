import type { BattleArrayType } from '../../../common/rules/player.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import type { SlotDetail } from './BattleArrayHeroView.ts';

/** What sets an activity's own line-up apart, for `LineupEditorView` and `LineupPromptView`. */
export interface LineupKind {
  readonly type: BattleArrayType;
  readonly editorTitle: string;
  /** What the prompt asks before the line-up sets out. */
  readonly question: string;
  /** The words before the total, such as "总战斗力：". */
  readonly totalCaption: string;
  total(): number;
  /** Fills the line-up where it needs that. It runs whenever the editor or the prompt opens. */
  prepare(): void;
  /** What a slot shows beneath the hero's name. */
  detailOf(hero: HeroInfo): SlotDetail;
  /** The order of the editor's roster, after the heroes of the line-up have been put first. */
  compare(a: HeroInfo, b: HeroInfo): number;
  /** Says why no hero can be added or removed, as the editor's hint and as a toast; undefined while that is allowed. */
  lockReason?(): string | undefined;
  /** Runs after the player has swapped two positions. */
  onSwapped?(from: number, to: number): void;
}
