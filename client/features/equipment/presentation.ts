// Names, pictures and times that the equipment screens share.

/** How long a level-up is celebrated, and how long the strengthen master's banner stays. */
export const UPGRADE_SHOW_TIME_MS = 1500;

/** The slots' names, indexed by the `type` of equipment templates. */
export const SLOT_NAMES = ['武器', '衣服', '头盔', '戒指'];
/** By quality, from 1. */
export const QUALITY_NAMES = ['', '普通', '优秀', '精良', '史诗', '传说'];

export const STATISTIC_LOOKS = {
  atk: { name: '攻击', gainPicture: 'res/common/txt/shengjigongji.png' },
  def: { name: '防御', gainPicture: 'res/common/txt/shengjifangyu.png' },
  hp: { name: '生命', gainPicture: 'res/common/txt/shengjishengm.png' },
} as const;

/** The notifications after which a piece, or what the player can pay for it, may have changed. */
export const EQUIP_CHANGES = [
  'EQUIP_LEVEL_UP',
  's2c_equip_update',
  's2c_add_player_item_notify',
  's2c_del_player_item_notify',
  's2c_update_player_attribute_notify',
] as const;
