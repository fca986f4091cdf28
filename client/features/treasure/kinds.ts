// Talismans and pets share their model and all their screens. This table holds everything in which they differ.
import { ResManifest } from '../../ui/res/manifest.ts';
import { getPetIcon, getTalismanIcon } from '../../ui/res/paths.ts';

export const TALISMAN = {
  proxy: 'TalismanProxy',
  table: 'magic_equip',
  /** The part of the message names that tells the kinds apart. */
  family: 'magic_equip',
  reminder: 'Talisman',
  pieceType: 'TALISMAN_PIECE',
  bagLimit: 'talismanMax',
  levelItemID: 610013,
  batchDelayMs: 1000,
  /** The screen parameters that hold a serial id and a template id. */
  serialParam: 'talismanID',
  templateParam: 'talismanTplID',
  picker: 'TalismanReplaceView',
  preview: 'MagicEquipPreviewView',
  recycle: 'RecycleMagicEquipView',
  name: '宝物',
  levelWord: '培养',
  stepWord: '修炼',
  currentText: '当前法宝',
  getPicture: getTalismanIcon,
  pictureAtlas: ResManifest.talismanAtlas,
  scene: 'res/scenebg/baowu_01.jpg',
  /** The atlases of the effects around the picture; empty for one that the kind lacks. */
  glowEffect: ResManifest.talismanNomalAni,
  pawEffect: '',
  effectFrameMs: 100,
  twinkleEffect: ResManifest.talismanNomalStarAni,
} as const;

export const PET = {
  proxy: 'PetProxy',
  table: 'pet_equip',
  family: 'pet',
  reminder: 'Pet',
  pieceType: 'PET_PIECE',
  bagLimit: 'petMax',
  levelItemID: 610015,
  batchDelayMs: 500,
  serialParam: 'petID',
  templateParam: 'petTplID',
  picker: 'PetReplaceView',
  preview: 'PetPreviewView',
  recycle: 'RecyclePetView',
  name: '宠物',
  levelWord: '喂养',
  stepWord: '进化',
  currentText: '当前宠物',
  getPicture: getPetIcon,
  pictureAtlas: ResManifest.petAtlas,
  scene: 'res/scenebg/chongwu_01.jpg',
  glowEffect: ResManifest.pet2ShowAni,
  pawEffect: ResManifest.pet1ShowAni,
  effectFrameMs: 80,
  twinkleEffect: '',
} as const;

export type Kind = typeof TALISMAN | typeof PET;
