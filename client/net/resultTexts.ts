// The texts that the player sees for the server's result codes.
import { MSG_ERROR_CODE } from '../../common/result.ts';

type Name = keyof typeof MSG_ERROR_CODE;
type EndsSession = Extract<Name, `eEC_Login_${string}` | `eEC_Regist_${string}`>;

const GOT_ALREADY = '已经领取过奖励了';
const BUY_LIMIT = '已达到购买上限';

/** Results that are shown as a toast and leave the session running. */
const toasts: Record<Exclude<Name, EndsSession | 'eEC_Sucess'>, string> = {
  eEC_UnknownError: '系统繁忙！请稍候再试',
  eEC_LessLevel: '等级不足',
  eEC_LessVitality: '体力不足',
  eEC_LessVipLev: 'VIP等级不足',
  eEC_InvalidParam: '无效参数',
  eEC_PlayerIdError: '用户不存在',
  eEC_PackageFull: '背包满了',
  eEC_ConfigError: '配置错误',

  eEC_Rename_NameInvalid: '名字不得含有空格、敏感词等非法字符',
  eEC_Rename_SizeError: '名字长度错误',
  eEC_Rename_InvokeGameDBError: '请求游戏数据库错误',
  eEC_Rename_SelectGameDBError: '查询游戏数据库错误',
  eEC_Rename_NameExist: '名字已存在',
  eEC_Rename_ConfigError: '配置错误',

  eEC_GM_NameError: '名字错误',
  eEC_GM_ArgError: '参数错误',

  eEC_Hero_NotFoundHeroConfig: '没有这位英雄哦',
  eEC_Hero_HeroDoubleActive: '已拥有英雄',
  eEC_Hero_HeroStarOutOfRange: '没有这个星级哦',
  eEC_Hero_NotActive: '未拥有此英雄',
  eEC_Hero_MaxLevel: '英雄已经满级啦',
  eEC_Hero_MaxStar: '英雄已经满星啦',
  eEC_Hero_LevelConfigNotFound: '没有这个等级哦',
  eEC_Hero_StarConfigNotFound: '没有这个星级哦',
  eEC_Hero_LessLevel: '英雄等级不足',

  eEC_Item_ConfigNotFound: '查询物品配置失败',
  eEC_Item_TypeNotFound: '查询物品类型失败',
  eEC_Item_NotEnough: '物品不足',

  eEC_Equip_ItemIdError: '物品id错误',
  eEC_Equip_EquipIdError: '装备id错误',
  eEC_Equip_NoHearWeard: '没有英雄穿着',
  eEC_Equip_HeroIsNull: '英雄不存在',
  eEC_Equip_ConfigError: '装备配置错误',
  eEC_Equip_MaxLv: '已经最大等级',
  eEC_Equip_NotEnoughThing: '物品不足',
  eEC_Equip_CareerError: '职业错误',
  eEC_Equip_BeDressed: '已经被装备上',
  eEC_Equip_MoreThanPlayerLv: '超过玩家等级',

  eEC_Adventure_NotFoundAnyEvent: '前方风平浪静，请稍候再试',
  eEC_Adventure_NotInAdventure: '这次冒险已经结束啦',
  eEC_Adventure_NotFoundEventConfig: '喵喵在冒险中迷路了，请稍候再试',
  eEC_Adventure_TargetHasBeenStolenMuchTimes: '该玩家被频繁炮轰，请换个炮轰目标。',

  eEC_Draw_ConfigError: '抽奖配置错误',
  eEC_Draw_NotEnoughItem: '道具不足',

  eEC_BattleArray_EmptyIsInvalid: '阵容未配置',
  eEC_BattleArray_PosInvalid: '此位置不可用',

  eEC_Dungeon_ConfigError: '配置错误',
  eEC_Dungeon_PreConditionError: '前置条件未开启',
  eEC_Dungeon_Failed: '战斗失败',
  eEC_Dungeon_PlayTypeError: '战斗类型错误',
  eEC_Dungeon_NotEnoughStar: '星星数量不足',
  eEC_Dungeon_LimitLevelError: '前置关卡没通过',
  eEC_Dungeon_RewardGot: '礼包已经领取',
  eEC_Dungeon_NotEnoughLevel: '等级不足',
  eEC_Dungeon_NotEnoughTimes: '次数不足',
  eEC_Dungeon_CannotSweep: '不能扫荡',
  eEC_Dungeon_NotOpen: '这个副本还没有开放哦',
  eEC_Dungeon_BuyTimesLimit: BUY_LIMIT,
  eEC_Dungeon_ResetTimesLimit: '今日重置次数已用完',
  eEC_Dungeon_NotComplete: '先通关这一章再来吧',
  eEC_Dungeon_HeroIsTired: '有喵喵累趴下了，换一位上场吧',
  eEC_Dungeon_AlreadyComplete: '这里已经通关啦',
  eEC_Dungeon_GuardKilled: '当前守卫已被击杀',

  eEC_Lamp_BossNotFound: '未发现BOSS',
  eEC_Lamp_LampNotEnough: '北斗星数量不足',
  eEC_Lamp_ConfigError: '查询七星灯配置失败',
  eEC_Lamp_LampCountMax: '北斗星已满',

  eEC_Work_NoHeroActive: '没有英雄',
  eEC_Work_CollectMinTimeNotExpire: '未到可领取时间',
  eEC_Work_StealMinTimeNotExpire: '未到可偷窃时间',
  eEC_Work_StealTimesLimit: '偷窃次数不足',
  eEC_Work_TargetBeStolenTimesLimit: '被偷窃次数已满',
  eEC_Work_AlreadyStolen: '已经偷窃过',
  eEC_Work_StealTargetNotFriend: '被偷窃对象非好友',

  eEC_Friend_NotMyFriend: '不是好友',
  eEC_Friend_RewardSendedToday: '今天已经送过',
  eEC_Friend_CannotAddSelf: '不能添加自己',
  eEC_Friend_FriendAlreadyExist: '好友已经存在',
  eEC_Friend_GetPlayerInfoError: '获取玩家信息失败',
  eEC_Friend_CannotDeleteSelf: '不能删除自己',
  eEC_Friend_GetRewardError: '没有这个礼物',
  eEC_Friend_LessThanOpenlv: '未达到开启等级',
  eEC_Friend_RewardOutofTime: '记得下次早点来领取哦',
  eEC_Friend_FriendTypeError: '好友类型错误',
  eEC_Friend_OutofRewardMax: '超过了当日礼物上限',
  eEC_Friend_OutofFriendMax: '超过好友上限',
  eEC_Friend_RecommendTooSoon: '请求推荐好友间隔太短',

  eEC_Shop_NotFound: '未找到',
  eEC_Shop_BuyLimit: BUY_LIMIT,
  eEC_Shop_LessLevel: '等级不足，店长还不认识您呢',
  eEC_Shop_OffShelf: '这件商品已经下架啦',
  eEC_Shop_NotEnoughMoney: '金额不足',

  eEC_Arena_SelectRankError: '选择的排名错误',
  eEC_Arena_PlayerChanged: '玩家已经改变',
  eEC_Arena_NotEnoughTimes: '次数不足',
  eEC_Arena_ConfigError: '配置错误',
  eEC_Arena_NotEnoughLevel: '等级不足',
  eEC_Arena_BuyTimesLimit: '购买次数不足',
  eEC_Arena_CannotFightSelf: '不能挑战自己',

  eEC_Notify_TitleSizeLimit: '主题长度限制',
  eEC_Notify_MailNotFound: '邮件未找到',
  eEC_Notify_MailAttachmentNotFount: '邮件附件未找到',

  eEC_AddRecharge_NotReward: '没有可领取的礼物',
  eEC_AddRecharge_NotEnoughRecharge: '充值数量不足',
  eEC_AddRecharge_GotYet: '已经领取过',

  eEC_Chat_Cooldown: '您的发言太频繁啦',
  eEC_Chat_ChannelNotFound: '没有这个频道哦',
  eEC_Chat_ContentOversize: '内容太长啦，喵喵记不住',
  eEC_Chat_Forbid: '您的帐号暂时无法发言',
  eEC_Chat_LessLevel: '等级不足，还不能在这里发言哦',
  eEC_Chat_NotEnoughHorn: '喇叭不足',
  eEC_Chat_ContentInvalid: '喵喵听不懂这句话',
  eEC_Chat_ContentEmpty: '先写点什么吧',
  eEC_Chat_NotInFamily: '加入家族后才能在这里发言哦',

  eEC_Quest_ConfigNotFound: '任务未找到',
  eEC_Quest_NotComplete: '任务未完成',

  eEC_DailySign_AlreadySign: '今日已签到',

  eEC_Challenge_PlayerNotFound: '比武对象资料错误',
  eEC_Challenge_PlayerNotAllowPVP: '对方未开启比武',

  eEC_Fortune_MaxCount: '今日次数已用完',

  eEC_FirstRecharge_NoRecharge: '还没有充值',
  eEC_FirstRecharge_GotGif: GOT_ALREADY,
  eEC_LevelGift_HasGotGift: GOT_ALREADY,
  eEC_Vip_Expire: 'vip已过期',
  eEC_Vip_HasGotGift: GOT_ALREADY,

  eEC_SevenDay_Expired: '已过期',
  eEC_SevenDay_NotStarted: '活动还未开始',
  eEC_SevenDay_HasBought: '已购买',
  eEC_SevenDay_NotComplete: '未完成',

  eEC_Share_GiftLimit: '分享礼物已达上限',
  eEC_Invite_HasGotGift: '邀请礼物已领取',
  eEC_Shortcut_HasGotGift: '收藏礼物已领取',

  eEC_Cdkey_Expired: '该激活码已失效，不可领取礼包',
  eEC_Cdkey_Invalid: '无效的激活码',
  eEC_Cdkey_HasGotGift: '已领取过该礼包，不可重复领取',

  eEC_Vitality_BuyLimit: BUY_LIMIT,
  eEC_RandomShop_NotFound: '货架上没有这件商品哦',
  eEC_RandomShop_SoldOut: '已售完',
  eEC_RandomShop_RefreshLimit: '今日刷新次数已用完',
  eEC_WelfareItem_HasBeenCollected: '您下手慢了一步，礼物已经被领取了',

  eEC_Activity_TypeError: '活动类型错误',
  eEC_Activity_ConfigError: '活动还在布置，请稍候再试',
  eEC_Activity_NotStarted: '活动还未开始',
  eEC_Activity_Expired: '活动已经结束啦',
  eEC_Activity_IdError: '活动id错误',
  eEC_Activity_RoundIsOver: '这一轮已经结束啦，看看新的吧',
  eEC_Activity_GoodsNotFound: '没有这件商品哦',
  eEC_Activity_BuyLimit: BUY_LIMIT,
  eEC_Activity_SoldOut: '喵，已经被抢光啦',
  eEC_Activity_HasGotReward: '奖励已经领取',
  eEC_Activity_RewardNotFound: '奖励不存在',
  eEC_Activity_LessAmount: '充值数量不满足',
  eEC_Activity_LessDays: '充值天数不满足',
  eEC_Activity_NotOpen: '活动未开启',
  eEC_EverydayVitality_NotInTime: '不在活动时间内',
  eEC_EverydayVitality_HasGotGift: GOT_ALREADY,

  eEC_Achievement_NotFound: '没有这项成就哦',
  eEC_Achievement_NotComplete: '成就还没有达成哦',
  eEC_Achievement_HasGotReward: GOT_ALREADY,

  eEC_Family_NameExist: '名称已存在',
  eEC_Family_NameSizeTooShort: '名字太短',
  eEC_Family_NameSizeTooLong: '名字太长',
  eEC_Family_NameNotValid: '名字不合法',
  eEC_Family_AlreadyInFamily: '已经有家族',
  eEC_Family_InReqCD: '您的操作过于频繁',
  eEC_Family_NotInFamily: '不在家族中',
  eEC_Family_IdError: '家族id错误',
  eEC_Family_IsNotLeader: '不是族长',
  eEC_Family_MoreThanApplyLimit: '该家族的申请达到上限',
  eEC_Family_AlreadyApply: '已经申请过该家族',
  eEC_Family_MoreThanApplyReqLimit: '达到申请上限',
  eEC_Family_BeInDestroy: '目标家族不存在',
  eEC_Family_NotApplyThisFamily: '申请消息已过期',
  eEC_Family_SetDummyServiceIdError: '设置其他跨服节点失败',
  eEC_Family_ApplyConfirmResError: '审核申请操作指令错误',
  eEC_Family_IsNotManager: '不是管理员',
  eEC_Family_IsLeader: '是族长',
  eEC_Family_InThisFamilyYet: '已经在这个家族',
  eEC_Family_ConfigError: '配置错误',
  eEC_Family_MaxMemberCount: '家族成员数量达到最大',
  eEC_Family_KickMemberTypeError: '踢出的职位错误',
  eEC_Family_SetTypeError: '任命类型错误',
  eEC_Family_AlreadyThisType: '已经是这个类型',
  eEC_Family_MaxTypeCount: '该类型的成员数达到最大',
  eEC_Family_NoticeContentInvalid: '公告内容不合法',
  eEC_Family_NoticeOutOfSize: '超过最大字符限制',
  eEC_Family_NotEnoughLevel: '家族等级不够',
  eEC_Family_DonateMoreTimes: '超过捐献次数',
  eEC_Family_RequestToGameError: '家族请求错误',
  eEC_Family_InExitCD: '处在退出cd',
  eEC_Family_LessProgress: '进度不足',
  eEC_Family_ProgressGot: '该进度已经领取',

  eEC_WorldBoss_NotOpen: '世界boss未开启',
  eEC_WorldBoss_NotJoined: '先登上飞船再开炮吧',
  eEC_WorldBoss_IsDead: 'BOSS已经被打跑啦',
  eEC_WorldBoss_Cooldown: '炮弹冷却中',
  eEC_WorldBoss_AlreadyJoined: '您已经在飞船上啦',
  eEC_WorldBoss_InspireLimit: '士气已经满满的啦',
  eEC_WorldBoss_NoCooldown: '炮弹早就准备好啦',
  eEC_WorldBoss_BuyTimesLimit: BUY_LIMIT,
  eEC_WorldBoss_NoTreasure: '没有可以打开的宝箱哦',
  eEC_WorldBoss_HasGotTreasure: '这个宝箱已经打开过啦',

  eEC_MagicEquip_NotFound: '不存在',
  eEC_MagicEquip_MaxLevel: '等级上限',
  eEC_MagicEquip_MaxStar: '星级上限',
  eEC_MagicEquip_IsWorn: '装备',
  eEC_MagicEquip_WornByOther: '已装备',
};

/** Results that are shown in an alert that leads back to the sign-in screen. */
const endings: Partial<Record<EndsSession, string>> = {
  eEC_Login_CreatePlayerError: '创建角色失败',
  eEC_Login_LoginOnAnotherTerminal:
    '警告警告！！！您的喵星账号在其他地方登录了！如果不是主人的操作，请及时联系客服小助手！',
  eEC_Login_AccountNotExist: '喵星帐号不存在哦',
  eEC_Login_Forbid: '您的帐号暂时无法登录',
  eEC_Login_Busy: '服务器正忙，请稍候再试',
  eEC_Regist_AccountIsExist: '该帐号已存在',
  eEC_Regist_AccountNameLengthError: '帐号名长度错误',
  eEC_Regist_OnlyNeedLetterOrNumber: '帐号名不符合要求',
  eEC_Regist_PasswordError: '密码不符合要求',
};

const names = new Map(Object.entries(MSG_ERROR_CODE).map(([name, code]) => [code as number, name as Name]));

export interface ResultText {
  readonly text: string;
  readonly endsSession: boolean;
}

export function resultText(code: number): ResultText {
  const name = names.get(code);
  const failed = /^eEC_(Login|Regist)_/.exec(name ?? '')?.[1];
  if (!failed) {
    return { text: toasts[name as keyof typeof toasts] ?? `未知错误\n喵星代号${code}`, endsSession: false };
  }
  const action = failed === 'Login' ? '登录' : '注册';
  return { text: endings[name as EndsSession] ?? `${action}失败\n(喵星代号:${code})`, endsSession: true };
}
