// What a screen needs before it opens: the pictures and fonts that its layout names, and what is listed here beside.
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import type { LayoutPlan, Plan, Source } from '../../engine/layout/layout.ts';
import { manifest } from '../../engine/load/manifest.ts';
import { fileOfPicture } from '../../engine/load/pictures.ts';
import type { Resource, ResourceList } from '../resources.ts';
import { ResManifest } from './manifest.ts';
import { getHeroAnim, getUIEffectSkeleton } from './paths.ts';

const atlases = (...names: string[]) => names.map(name => `res/atlas/res/${name}.atlas`);

/** Comes with the main screen and stays as long as the player does, so that no other screen has to ask for it. */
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
  ResManifest.battleTxtAtlas,
  ResManifest.portraitAtlas,
  ...atlases('guide'),
  ...Object.values(ResManifest.fonts),
  ResManifest.getItemEffectAni,
];

/** What the code of a screen shows, and its layout doesn't name. */
const lists: Readonly<Record<string, readonly string[]>> = {
  MainView: common,
  LoginView: [ResManifest.logo_bg],
  SplashScreenView: [ResManifest.splashScreen],
  UserAgreementView: [ResManifest.userAgreementData],
  AdventureView: [ResManifest.adventureBg],
  BattleArrayView: [...atlases('acheivementbadge'), ResManifest.qualityLightAtlas, 'res/scenebg/zhandoudi.jpg'],
  BattleVictoryView: ['res/uieffect/skeleton/victory.sk'],
  BattleDefeatView: ['res/uieffect/skeleton/failure.sk'],
  DungeonView: [ResManifest.boxCanRewardAni],
  WorldBossView: [
    ...atlases('rankingicon', 'skilleffect/205010'),
    'res/scenebg/worldboss.jpg',
    ResManifest.boxCanRewardAni,
    ...Object.values(ResManifest.worldbossAtlas),
  ],
  HeroStrongView: [
    'res/scenebg/maochangjing2.jpg',
    ...atlases('equip', 'herodetail'),
    ResManifest.heroStarUpAtlas,
    ResManifest.heroLvUpAtlas,
    ResManifest.heroBreakThroughAtlas,
  ],
  BeginnerStoryView: [...atlases('storyani'), ResManifest.storyBgSound],
  SwitchSceneView: ['res/scenebg/yun.png'],
};

function figures(heroes: Iterable<number>): ResourceList {
  if (!GameTool.EnableSkeleton) return null;
  return Array.from(heroes, getHeroAnim).map(figure =>
    typeof figure === 'string' ? figure : [figure.url, figure.atlas],
  );
}

/** The heroes of the default formation. */
const formation = () => figures(GameData.BattleArrayProxy.getBattleArray().battleHeroes.values());
/** Those who walk about at home. */
const homebodies = () => figures(GameData.RoleProxy.heroInfos.slice(0, 2).map(({ id }) => id));

/** Whom the hero screens are about. */
function detailHero(): ResourceList {
  const { detailHero } = GameData.HeroDetailProxy;
  return detailHero && figures([detailHero.id]);
}

/** What is another thing each time. */
export const dynamicResources: Readonly<Record<string, ResourceList>> = {
  AdventureView: formation,
  HomeView: [homebodies, getUIEffectSkeleton('reqiqiu')],
  BattleArrayView: formation,
  HeroDetailView: detailHero,
  HeroStrongView: detailHero,
  ShowHeroView: ({ id }) => figures([Number(id)]),
};

export function resourcesOf(name: string, view: { readonly ui: unknown }): Resource[] {
  const found = new Set<string>();
  if (view.ui) collect(view.ui as LayoutPlan, found, new Set());
  return [...(lists[name] ?? []), ...[...found].filter(path => !common.includes(path))];
}

/** Cells and views that a layout brings in count too. */
function collect(layout: LayoutPlan, found: Set<string>, seen: Set<LayoutPlan>): void {
  if (seen.has(layout)) return;
  seen.add(layout);
  const enter = (source: Source) => {
    const inner = typeof source === 'function' ? (source as { ui?: unknown }).ui : source;
    if (inner) collect(inner as LayoutPlan, found, seen);
  };
  const visit = ({ props, holds, source, cell }: Plan) => {
    read(props, found);
    if (source) enter(source());
    if (typeof cell === 'function') enter(cell());
    else if (cell) visit(cell);
    if (holds) Object.values(holds).forEach(visit);
  };
  Object.values(layout.controls).forEach(visit);
  read(layout.timelines, found);
}

/** All paths in a value, however deep, and the fonts of drawn letters. */
function read(value: unknown, found: Set<string>, key = ''): void {
  if (typeof value === 'object' && value) {
    for (const [inner, each] of Object.entries(value)) read(each, found, inner);
  } else if (typeof value === 'string') {
    const path = key === 'font' ? `res/font/${value}.fnt` : value;
    if (/\.(png|jpg)$/.test(path)) found.add(fileOfPicture(path));
    else if (key === 'font' ? manifest.lists(path) : /^res\/.+\.(atlas|sk)$/.test(path)) found.add(path);
  }
}
