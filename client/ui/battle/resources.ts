import { startingType } from '../../../common/enums/battle.ts';
import type { SkillInfo } from '../../../common/tables/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { getBuffTemplate, getEffectSound, getSkillInfo } from '../../model/battle-templates.ts';
import { ResManifest } from '../res/manifest.ts';
import { getHeroAnim, getSkillEffect } from '../res/paths.ts';
import type { ResourceList } from '../resources.ts';

/** The rays behind a talisman, and the heal after a dream-land fight. */
export const TALISMAN_EFFECT = '010';
export const CURE_EFFECT = 205009;

/** What flies to the target for a blow that starts on the caster. It is drawn pointing up. */
export const missileOf = (effectID: number): string => `${effectID}_missile`;

const animationsOf = ({ prepare_effect, effects }: SkillInfo) => [
  prepare_effect,
  ...effects.flatMap(({ effectid, hitid, starting }) => [
    effectid,
    hitid,
    effectid && starting === startingType.self ? missileOf(effectid) : 0,
  ]),
];

/** All that the loaded record needs on the stage. */
export function battleResources(): ResourceList {
  const { actionInfos, atkCampInfo, isWin } = GameData.BattleFieldProxy.battleInfo;
  const buffs = actionInfos.flatMap(action => action.actionBuffInfos);
  const skillIDs = new Set([
    ...actionInfos.map(action => action.actionCastInfo?.skillID),
    ...actionInfos.flatMap(action => action.actionDamageInfos.map(damage => damage.skillId)),
    ...buffs.map(buff => buff.skillID),
  ]);
  const animations = [
    TALISMAN_EFFECT,
    CURE_EFFECT,
    ...[...skillIDs].map(getSkillInfo).flatMap(skill => (skill ? animationsOf(skill) : [])),
    ...buffs.map(buff => getBuffTemplate(buff.id)?.buffEffect),
  ];
  const { getBuffSound, getDebuffSound, battleWinSound, battleFailSound } = ResManifest;
  const sounds = [
    ...animations.map(id => (typeof id === 'number' ? getEffectSound(id) : '')),
    getBuffSound,
    getDebuffSound,
    isWin ? battleWinSound : battleFailSound,
  ];
  const figures = GameTool.EnableSkeleton ? atkCampInfo.heroInfos.map(hero => getHeroAnim(hero.id)) : [];
  return [
    'res/atlas/res/battlefield.atlas',
    ResManifest.battleTxtAtlas,
    animations.map(id => (id ? getSkillEffect(id) : null)),
    GameData.SoundProxy.filesOf(sounds),
    figures.map(figure => (typeof figure === 'string' ? figure : [figure.url, figure.atlas])),
  ];
}
