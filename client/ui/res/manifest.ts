// The resources that the game knows by name: shared atlases, effects, fonts, music and sounds. All paths are logical ones.
import { PUBLISH_CREDENTIAL } from '../../../common/data-files.ts';

const atlas = (name: string) => `res/atlas/res/${name}.atlas`;
const effect = (name: string) => atlas(`uieffect/${name}`);
const sound = (name: string) => `res/sound/mp3/${name}.mp3`;
const byName = <N extends string>(names: readonly N[], path: (name: N) => string) =>
  Object.fromEntries(names.map(name => [name, path(name)])) as Readonly<Record<N, string>>;

/** A movie clip's file and the atlas of its pictures. */
export interface Film {
  readonly url: string;
  readonly atlas: string;
}
const film = (url: string, atlasPath: string): Film => ({ url: `res/uieffect/${url}.swf`, atlas: atlasPath });

const treasureBox = (normal: string, glow: string, empty: string) => {
  const icon = (name: string) => `res/common/icon/${name}.png`;
  return { normal: icon(normal), glow: icon(glow), empty: icon(empty) };
};

export const ResManifest = {
  userAgreementData: 'res/data/user_agreement.json',
  wanyiwan_publish: PUBLISH_CREDENTIAL.path,
  /** The font subset for the game's own texts. `fullTtf` also covers what players may type. */
  ttf: 'res/font/fzcy.ttf',
  fullTtf: 'res/font/fzcy-full.ttf',
  /** Bitmap fonts by name. */
  fonts: byName(
    [
      'baoji-export',
      'huixue-export',
      'kouxue-export',
      'zhongdu-export',
      '6-export',
      '7-export',
      '8-export',
      '9-export',
      '10-export',
      '11-export',
      '12-export',
      'zhandouli-1-export',
      'mingci1',
      'vip-export',
    ],
    name => `res/font/${name}.fnt`,
  ),

  logo_bg: 'res/scenebg/loading2.jpg',
  logo: 'res/scenebg/logo_03.png',
  splashScreen: 'res/scenebg/splashscreen.png',
  adventureBg: 'res/scenebg/maoxian.jpg',

  commonBgAtlas: atlas('common/bg'),
  commonIconAtlas: atlas('common/icon'),
  commonBtnAtlas: atlas('common/btn'),
  commonTxtAtlas: atlas('common/txt'),
  heroSkillAtlas: atlas('skill'),
  itemIconAtlas: atlas('items'),
  battleTxtAtlas: atlas('battletxt'),
  heroAvatarAtlas: atlas('avatar'),
  playerAvatarAtlas: atlas('playeravatar'),
  portraitAtlas: atlas('portrait'),
  qualityLightAtlas: atlas('qualitylight'),
  talismanAtlas: atlas('magicequip'),
  petAtlas: atlas('petimg'),
  toastAtlas: atlas('toast'),

  heroStarUpAtlas: effect('herostarup'),
  heroLvUpAtlas: effect('herolvup'),
  heroBreakThroughAtlas: effect('herobreakthrough'),
  resonateUnlockAtlas: effect('resonateunlock'),
  worldbossAtlas: byName(
    ['worldbosscat', 'worldbossfire', 'worldbosshit', 'worldbossinspire', 'worldbosstrailing', 'worldbosstransform'],
    effect,
  ),
  bossShowUpAni: effect('bossshowup'),
  drawLightStartUPAni: effect('teen'),
  drawHeroLightStartUPAni: effect('draw'),
  mainTaskEffectAni: effect('task'),
  notifyShowAni: effect('notify'),
  boxCanRewardAni: effect('box'),
  talismanNomalAni: effect('talismannom'),
  talismanNomalStarAni: effect('talismanstar'),
  talismanStarUpAni: effect('talismanup'),
  donationSuccessUp: effect('donationup'),
  donationSuccessLeft: effect('donationleft'),
  donationSuccessFire: effect('donationfire'),
  pet1ShowAni: effect('pet1'),
  pet2ShowAni: effect('pet2'),
  getItemEffectAni: effect('getitem'),

  bossShowUpSwf: film('bossshowswf/boss', 'res/uieffect/bossshowswf/boss.json'),
  limitDrawStartSwf: film('limitdraw/limitdraw', effect('limitdraw')),
  familyDungeonSwf: film('familydungeon/familydungeon', effect('familydungeon')),
  treasureTwinkleSwf: film('treasureTwinkle/treasureTwinkle', effect('treasureTwinkle')),
  planetAdventureSwf: film('planetadventureswf/fighting', effect('planetadventureswf')),
  minevictorySwf: film('minevictory/minevictory', effect('minevictory')),
  mineFailSwf: film('minefail/minefail', effect('minefail')),

  mainBgSound: sound('main_city_background'),
  adventureBgSound: sound('adventure_background'),
  battleBgSound: sound('battle_background'),
  worldbossBgMusic: sound('attack_world_boss_bg'),
  planetadventureBgMusic: sound('star_adventure_bg'),
  dreamLandBgMusic: sound('dream_treasure_bg'),
  storyBgSound: sound('juqing'),

  openWinSound: sound('open'),
  closeWinSound: sound('close'),
  clickSound: sound('click'),
  lvUpSound: sound('up'),
  masterUpSound: sound('master_up'),
  battleWinSound: sound('battle_win'),
  battleFailSound: sound('battle_fail'),
  greatResultSound: sound('Great_re'),
  goodResultSound: sound('Good_re'),
  getHeroSound: sound('get_hero'),
  getGoldSound: sound('get_gold'),
  getBuySuccessSound: sound('get_buy_success'),
  getBuffSound: sound('get_buff'),
  getDebuffSound: sound('get_debuff'),
  adventureChickenSound: sound('adventure_chicken'),
  adventureBattleSound: sound('adventure_battle'),
  adventureBathSound: sound('adventure_bath'),
  adventureFriendSound: sound('adventure_friend'),
  shipFireSound: sound('ship_fire'),
  worldbossFireSound: sound('attack_world_boss'),
  worldbossHitSound: sound('effect_38'),
  worldbossChangeShellSound: sound('change_shell'),

  /** The pictures of each kind of chest: closed, its glow, and opened. */
  treasureboxRes: {
    king: treasureBox('xingjibaoxiang6', 'treasurebox_11', 'xingjibaoxiang7'),
    gold: treasureBox('treasurebox_1', 'treasurebox_11', 'treasurebox_12'),
    silver: treasureBox('treasurebox_2', 'treasurebox_21', 'treasurebox_22'),
    copper: treasureBox('treasurebox_3', 'treasurebox_31', 'treasurebox_32'),
  },
} as const;
