// The files that each screen needs before it opens: those that its layout names, plus those listed here.
import { getSystemType } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import type { LayoutPlan, Plan, Source } from '../../engine/layout/layout.ts';
import { manifest } from '../../engine/load/manifest.ts';
import { fileOfPicture } from '../../engine/load/pictures.ts';
import type { Resource, ResourceList } from '../resources.ts';
import { ResManifest } from './manifest.ts';
import { getHeroAnim, getItemNameFont, getUIEffectSkeleton } from './paths.ts';

const atlases = (...names: string[]) => names.map(name => `res/atlas/res/${name}.atlas`);

/** Loaded with the main screen and kept until sign-out, so that no other screen has to list these files. */
const common: readonly string[] = [
  ResManifest.commonBgAtlas,
  ResManifest.commonBtnAtlas,
  ResManifest.commonIconAtlas,
  ResManifest.commonTxtAtlas,
  ResManifest.itemIconAtlas,
  ResManifest.playerAvatarAtlas,
  ResManifest.heroAvatarAtlas,
  ResManifest.mainTaskEffectAni,
  ResManifest.heroSkillAtlas,
  ResManifest.portraitAtlas,
  ...atlases('guide'),
  ...Object.values(ResManifest.fonts),
  ResManifest.getItemEffectAni,
];

/** Files that a screen's code uses but its layout does not name. */
const lists: Readonly<Record<string, readonly string[]>> = {
  MainView: common,
  LoginView: [ResManifest.logo_bg],
  SplashScreenView: [ResManifest.splashScreen],
  UserAgreementView: [ResManifest.userAgreementData],
  AdventureView: [ResManifest.adventureBg],
  AssistantView: atlases('combination'),
  BattleArrayView: [...atlases('acheivementbadge'), ResManifest.qualityLightAtlas],
  BattleVictoryView: [...atlases('battleresult'), 'res/uieffect/skeleton/victory.sk'],
  BattleDefeatView: [...atlases('battleresult'), 'res/uieffect/skeleton/failure.sk'],
  DrawSuccessView: atlases('draw'),
  DungeonView: [ResManifest.boxCanRewardAni],
  EquipView: atlases('herodetail'),
  HeroStrongView: [
    'res/scenebg/maochangjing2.jpg',
    ...atlases('equip', 'herodetail', 'herorank'),
    ResManifest.heroStarUpAtlas,
    ResManifest.heroLvUpAtlas,
    ResManifest.heroBreakThroughAtlas,
  ],
  BeginnerStoryView: [...atlases('storyani'), ResManifest.storyBgSound],
  SwitchSceneView: ['res/scenebg/yun.png'],
};

function skeletonsOf(heroes: Iterable<number>): ResourceList {
  if (!GameTool.EnableSkeleton) return null;
  return Array.from(heroes, getHeroAnim).map(figure =>
    typeof figure === 'string' ? figure : [figure.url, figure.atlas],
  );
}

/** The skeletons of the heroes in the default formation. */
const formation = () => skeletonsOf(GameData.BattleArrayProxy.getBattleArray().battleHeroes.values());
/** The skeletons of the heroes who wander about the home scene. */
const homeHeroes = () => skeletonsOf(GameData.RoleProxy.heroInfos.slice(0, 2).map(({ id }) => id));

/** The skeleton of the hero that the hero screens currently show. */
function detailHero(): ResourceList {
  const { detailHero } = GameData.HeroDetailProxy;
  return detailHero && skeletonsOf([detailHero.id]);
}

/** Files that depend on the game's state or the screen's parameters, and are worked out at each opening. */
export const dynamicResources: Readonly<Record<string, ResourceList>> = {
  AdventureView: formation,
  HomeView: [homeHeroes, getUIEffectSkeleton('reqiqiu')],
  BattleArrayView: formation,
  DreamLandView: formation,
  DreamLandBattleArrayView: formation,
  HeroDetailView: detailHero,
  HeroStrongView: detailHero,
  BatchUseView: ({ id }) => `res/font/${getItemNameFont(GameData.tables.items.items.get(Number(id))?.star)}.fnt`,
  HeroPreviewView: ({ heroID }) => skeletonsOf([Number(heroID)]),
  ShowHeroView: ({ id }) => (getSystemType(Number(id)) === 'MONSTER' ? null : skeletonsOf([Number(id)])),
};

export function resourcesOf(name: string, view: { readonly ui: unknown }): Resource[] {
  const found = new Set<string>();
  if (view.ui) collect(view.ui as LayoutPlan, found, new Set());
  return [...(lists[name] ?? []), ...[...found].filter(path => !common.includes(path))];
}

/** Adds the files that a layout names to `found`, including those of its nested views and list cells. */
function collect(layout: LayoutPlan, found: Set<string>, seen: Set<LayoutPlan>): void {
  if (seen.has(layout)) return;
  seen.add(layout);
  const enter = (source: Source) => {
    const inner = typeof source === 'function' ? (source as { ui?: unknown }).ui : source;
    if (inner) collect(inner as LayoutPlan, found, seen);
  };
  const visit = ({ props, holds, source, cell }: Plan) => {
    collectPaths(props, found);
    if (source) enter(source());
    if (typeof cell === 'function') enter(cell());
    else if (cell) visit(cell);
    if (holds) Object.values(holds).forEach(visit);
  };
  Object.values(layout.controls).forEach(visit);
  collectPaths(layout.timelines, found);
}

/** Adds every resource path and bitmap font that occurs in a value, at any depth, to `found`. */
function collectPaths(value: unknown, found: Set<string>, key = ''): void {
  if (typeof value === 'object' && value) {
    for (const [inner, each] of Object.entries(value)) collectPaths(each, found, inner);
  } else if (typeof value === 'string') {
    const path = key === 'font' ? `res/font/${value}.fnt` : value;
    if (/\.(png|jpg)$/.test(path)) found.add(fileOfPicture(path));
    else if (key === 'font' ? manifest.lists(path) : /^res\/.+\.(atlas|sk)$/.test(path)) found.add(path);
  }
}
