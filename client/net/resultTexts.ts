// What the player reads when the server refuses something.
import { MSG_ERROR_CODE } from '../../common/result.ts';

type Name = keyof typeof MSG_ERROR_CODE;
type EndsSession = Extract<Name, `eEC_Login_${string}` | `eEC_Regist_${string}`>;

const GOT_ALREADY = '已经领取过奖励了';

/** Shown as a toast, and the game goes on. */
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
  eEC_Rename_SizeError: '名字太长或太短啦',
  eEC_Rename_InvokeGameDBError: '改名失败，请稍候再试',
  eEC_Rename_SelectGameDBError: '改名失败，请稍候再试',
  eEC_Rename_NameExist: '名字已存在',
  eEC_Rename_ConfigError: '暂时不能改名哦',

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

  eEC_Item_ConfigNotFound: '没有这个物品哦',
  eEC_Item_TypeNotFound: '这个物品不能这样用哦',
  eEC_Item_NotEnough: '物品不足',

  eEC_Equip_ItemIdError: '没有这种装备哦',
  eEC_Equip_EquipIdError: '未拥有此装备',
  eEC_Equip_NoHearWeard: '没有英雄穿着这件装备',
  eEC_Equip_HeroIsNull: '未拥有此英雄',
  eEC_Equip_ConfigError: '这件装备不能再提升啦',
  eEC_Equip_MaxLv: '已经最大等级',
  eEC_Equip_NotEnoughThing: '材料不足',
  eEC_Equip_CareerError: '这位英雄穿不了这件装备',
  eEC_Equip_BeDressed: '装备正被其他英雄穿着',
  eEC_Equip_MoreThanPlayerLv: '装备等级不能超过玩家等级',

  eEC_Adventure_NotFoundAnyEvent: '前方风平浪静，请稍候再试',
  eEC_Adventure_NotInAdventure: '这次冒险已经结束啦',
  eEC_Adventure_NotFoundEventConfig: '喵喵在冒险中迷路了，请稍候再试',
  eEC_Adventure_TargetHasBeenStolenMuchTimes: '该玩家被频繁炮轰，请换个炮轰目标。',

  eEC_Draw_ConfigError: '抽奖配置错误',
  eEC_Draw_NotEnoughItem: '招募卡不足',

  eEC_BattleArray_EmptyIsInvalid: '阵容未配置',
  eEC_BattleArray_PosInvalid: '这个位置还没有开放哦',

  eEC_Dungeon_ConfigError: '没有这个关卡哦',
  eEC_Dungeon_PreConditionError: '请先通过前面的关卡',
  eEC_Dungeon_Failed: '战斗失败',
  eEC_Dungeon_PlayTypeError: '这个关卡不能这样挑战哦',
  eEC_Dungeon_NotEnoughStar: '星星数量不足',
  eEC_Dungeon_LimitLevelError: '还没有到达这个关卡',
  eEC_Dungeon_RewardGot: GOT_ALREADY,
  eEC_Dungeon_NotEnoughLevel: '等级不足，先去练练爪子吧',
  eEC_Dungeon_NotEnoughTimes: '今日挑战次数已用完',
  eEC_Dungeon_CannotSweep: '不能扫荡',
  eEC_Dungeon_GuardKilled: '当前守卫已被击杀',

  eEC_Lamp_BossNotFound: '封印里没有首领哦',
  eEC_Lamp_LampNotEnough: '北斗星数量不足',
  eEC_Lamp_ConfigError: '北斗星暂时黯淡了，请稍候再试',
  eEC_Lamp_LampCountMax: '北斗星已满',

  eEC_Work_NoHeroActive: '还没有能打工的英雄',
  eEC_Work_CollectMinTimeNotExpire: '未到可领取时间',
  eEC_Work_StealMinTimeNotExpire: '现在还没有什么可偷的',
  eEC_Work_StealTimesLimit: '今日偷窃次数已用完',
  eEC_Work_TargetBeStolenTimesLimit: '这里已经被偷光啦',
  eEC_Work_AlreadyStolen: '已经偷过这里啦',
  eEC_Work_StealTargetNotFriend: '只能偷好友的哦',

  eEC_Friend_NotMyFriend: '你们还不是好友哦',
  eEC_Friend_RewardSendedToday: '今天已经送过',
  eEC_Friend_CannotAddSelf: '不能加自己为好友哦',
  eEC_Friend_FriendAlreadyExist: '你们已经是好友啦',
  eEC_Friend_GetPlayerInfoError: '找不到这位玩家',
  eEC_Friend_CannotDeleteSelf: '不能删除自己哦',
  eEC_Friend_GetRewardError: '没有可领取的礼物',
  eEC_Friend_LessThanOpenlv: '等级不足，还不能交好友哦',
  eEC_Friend_RewardOutofTime: '记得下次早点来领取哦',
  eEC_Friend_FriendTypeError: '不能这样操作这位好友哦',
  eEC_Friend_OutofRewardMax: '今日领取次数已用完',
  eEC_Friend_OutofFriendMax: '好友数量已达上限',
  eEC_Friend_RecommendTooSoon: '请求推荐好友间隔太短',

  eEC_Shop_NotFound: '未找到',
  eEC_Shop_NotEnoughMoney: '金额不足',

  eEC_Arena_SelectRankError: '不能挑战这个名次哦',
  eEC_Arena_PlayerChanged: '玩家已经改变',
  eEC_Arena_NotEnoughTimes: '今日挑战次数已用完',
  eEC_Arena_ConfigError: '竞技场正在打扫，请稍候再试',
  eEC_Arena_NotEnoughLevel: '等级不足，竞技场还没有开放',
  eEC_Arena_BuyTimesLimit: '今日购买次数已用完',
  eEC_Arena_CannotFightSelf: '不能挑战自己',

  eEC_Notify_TitleSizeLimit: '标题太长啦',
  eEC_Notify_MailNotFound: '邮件已经不在啦',
  eEC_Notify_MailAttachmentNotFount: '邮件附件未找到',

  eEC_AddRecharge_NotReward: '没有可领取的礼物',
  eEC_AddRecharge_NotEnoughRecharge: '累计充值还不够哦',
  eEC_AddRecharge_GotYet: GOT_ALREADY,

  eEC_Chat_Cooldown: '您的发言太频繁啦',
  eEC_Chat_ChannelNotFound: '没有这个频道哦',
  eEC_Chat_ContentOversize: '内容太长啦，喵喵记不住',
  eEC_Chat_Forbid: '您的帐号暂时无法发言',

  eEC_Quest_ConfigNotFound: '没有这个任务哦',
  eEC_Quest_NotComplete: '任务还没有完成',

  eEC_DailySign_AlreadySign: '今日已签到',

  eEC_Challenge_PlayerNotFound: '找不到这位玩家',
  eEC_Challenge_PlayerNotAllowPVP: '对方未开启比武',

  eEC_Fortune_MaxCount: '今日次数已用完',

  eEC_FirstRecharge_NoRecharge: '还没有充值',
  eEC_FirstRecharge_GotGif: GOT_ALREADY,
  eEC_LevelGift_HasGotGift: GOT_ALREADY,
  eEC_Vip_Expire: 'vip已过期',
  eEC_Vip_HasGotGift: GOT_ALREADY,

  eEC_SevenDay_Expired: '活动已经结束',
  eEC_SevenDay_NotStarted: '活动还未开始',
  eEC_SevenDay_HasBought: '已经购买过啦',
  eEC_SevenDay_NotComplete: '目标还没有达成',

  eEC_Share_GiftLimit: '分享礼物已达上限',
  eEC_Invite_HasGotGift: GOT_ALREADY,
  eEC_Shortcut_HasGotGift: GOT_ALREADY,

  eEC_Cdkey_Expired: '该激活码已失效，不可领取礼包',
  eEC_Cdkey_Invalid: '无效的激活码',
  eEC_Cdkey_HasGotGift: '已领取过该礼包，不可重复领取',

  eEC_Vitality_BuyLimit: '已达到购买上限',
  eEC_RandomShop_SoldOut: '已售完',
  eEC_WelfareItem_HasBeenCollected: '您下手慢了一步，礼物已经被领取了',

  eEC_Activity_HasGotReward: GOT_ALREADY,
  eEC_Activity_RewardNotFound: '没有这份奖励哦',
  eEC_Activity_LessAmount: '还差一点点才能领取哦',
  eEC_Activity_LessDays: '天数还不够哦',
  eEC_Activity_NotOpen: '活动未开启',
  eEC_EverydayVitality_NotInTime: '不在活动时间内',

  eEC_Family_NameExist: '名称已存在',
  eEC_Family_NameSizeTooShort: '名称太短啦',
  eEC_Family_NameSizeTooLong: '名称太长啦',
  eEC_Family_NameNotValid: '名称不得含有空格、敏感词等非法字符',
  eEC_Family_AlreadyInFamily: '已经有家族啦',
  eEC_Family_InReqCD: '您的操作过于频繁',
  eEC_Family_NotInFamily: '还没有加入家族',
  eEC_Family_IdError: '找不到这个家族',
  eEC_Family_IsNotLeader: '只有族长才能这样做哦',
  eEC_Family_MoreThanApplyLimit: '这个家族的申请太多啦，请稍候再试',
  eEC_Family_AlreadyApply: '已经申请过啦，请耐心等待',
  eEC_Family_MoreThanApplyReqLimit: '同时申请的家族太多啦',
  eEC_Family_BeInDestroy: '目标家族不存在',
  eEC_Family_NotApplyThisFamily: '申请消息已过期',
  eEC_Family_SetDummyServiceIdError: '家族正忙，请稍候再试',
  eEC_Family_ApplyConfirmResError: '申请处理失败，请稍候再试',
  eEC_Family_IsNotManager: '只有族长和副族长才能这样做哦',
  eEC_Family_IsLeader: '族长不能这样做哦',
  eEC_Family_InThisFamilyYet: '已经在这个家族里啦',
  eEC_Family_ConfigError: '家族正忙，请稍候再试',
  eEC_Family_MaxMemberCount: '家族人数已满',
  eEC_Family_KickMemberTypeError: '不能开除这位成员',
  eEC_Family_SetTypeError: '没有这个职位哦',
  eEC_Family_AlreadyThisType: '已经是这个职位啦',
  eEC_Family_MaxTypeCount: '这个职位的人数已满',
  eEC_Family_NoticeContentInvalid: '公告含有敏感词等非法字符',
  eEC_Family_NoticeOutOfSize: '公告太长啦',
  eEC_Family_NotEnoughLevel: '等级不足，还不能加入家族',
  eEC_Family_DonateMoreTimes: '今日贡献次数已用完',
  eEC_Family_RequestToGameError: '家族请求错误',
  eEC_Family_InExitCD: '处在退出cd',
  eEC_Family_LessProgress: '家族贡献进度不足',
  eEC_Family_ProgressGot: GOT_ALREADY,

  eEC_WorldBoss_NotOpen: '世界boss未开启',
  eEC_WorldBoss_Cooldown: '炮弹冷却中',

  eEC_MagicEquip_NotFound: '未拥有此宝贝',
  eEC_MagicEquip_MaxLevel: '已经满级啦',
  eEC_MagicEquip_MaxStar: '已经满阶啦',
  eEC_MagicEquip_IsWorn: '正被英雄带在身边，请先卸下',
  eEC_MagicEquip_WornByOther: '已装备',
};

/** Shown in an alert that leads back to the sign-in screen. */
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
