// The templates of messages, notices and mail. {k} stands for the k-th parameter that the sender gives.
import { MessageType } from '../common/enums/inbox.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { newsTable } from '../common/tables/inbox.ts';

type Event = NonNullable<DraftOf<typeof newsTable>['events']>[number];
type News = NonNullable<Event['news']>[number];

const { MESSAGE, MAIL, NOTIFY, PUSH } = MessageType;
const MINE = 5;

const value = (index: number) => `{${index},color=#ff7800,}`;
const gain = (amount: number, item: number) => `${value(amount)}{${item},,item}`;
const who = value(0);
const date = (index: number) => `{${index},color=#ff7800,date}`;
const ITEMS = '{,,items}';

const event = (id: number, name: string, ...news: News[]): Event => ({ id, name, news });
const one = (type: number, content: string): News => ({ type, content });
/** In the inbox and at once on the screen. */
const both = (content: string): News[] => [one(MESSAGE, content), one(PUSH, content)];
const mail = (title: string, content: string): News => ({ type: MAIL, title, content });
/** An event of a family's log. It has a single text, which belongs to no kind of message. */
const familyEvent = (id: number, name: string, content: string) => event(id, name, { content });

const leftovers = (activity: string) =>
  mail(`${activity}奖励补发`, `您在${date(0)}的${activity}活动里忘了领奖，喵喵邮差给您送来了，签收请按爪印。`);

const placed = (title: string, what: string) =>
  mail(title, `${date(0)}的${what}里，您排在第${value(1)}名！奖励在信封里，请趁热打开。`);

const donation = (lucky: string) =>
  `${who}进行了{1,color=#ff7800,donate}，增加了${value(2)}点捐献进度，${lucky}为家族增加了${value(3)}点活跃，获得了${value(4)}点贡献度`;

export const news: DraftOf<typeof newsTable> = {
  mailTime: 15 * 24 * 60 * 60,
  events: [
    event(1000, '欢迎', one(MESSAGE, '欢迎来到喵星！先找个舒服的纸箱坐下，冒险不着急。')),
    event(1001, '偷袭成功', one(PUSH, `偷袭${who}成功，获得${gain(2, 1)}，记得擦掉爪印。`)),
    event(1002, '偷袭失败', one(PUSH, `没打过${who}，捡到${gain(2, 1)}就溜了，不丢猫。`)),
    event(1003, '猜中土豪', one(PUSH, `恭喜您，猜对了，${who}是富豪，获得${gain(2, 1)}`)),
    event(1004, '猜错土豪', one(PUSH, `很遗憾，${who}不是富豪，获得${gain(2, 1)}`)),
    event(1005, '偷窃', one(PUSH, `您偷窃${who}成功，获得${gain(2, 1)}，${gain(4, 3)}`)),
    event(1006, '切磋', one(PUSH, `和${who}切磋了一场，获得${gain(2, 1)}，友谊第一。`)),
    event(1007, '打工收益', one(PUSH, `甜点屋收工，获得${gain(1, 0)}，${gain(3, 2)}`)),
    event(1008, '比武胜利', one(PUSH, `比武赢了${who}，今晚加餐！`)),
    event(1009, '比武失败', one(PUSH, `比武输给了${who}，回去磨磨爪子再来。`)),
    event(2001, '被炮击', ...both(`${who}炮轰了您的家园，震掉了${gain(2, 1)}`)),
    event(2002, '被猜中', ...both(`${who}认出您是土豪，顺走了${gain(2, 1)}`)),
    event(2003, '被偷窃', ...both(`${who}趁您打盹，偷走了${gain(2, 1)}，${gain(4, 3)}`)),
    event(2004, '切磋落败', one(MESSAGE, `${who}路过时和您切磋，您让了他一招，大概。`)),
    event(2005, '应战胜利', ...both(`${who}上门挑战，被您请了出去。`)),
    event(2006, '应战失败', ...both(`${who}上门挑战，赢了。门请修一下。`)),
    event(2007, '护盾生效', ...both(`${who}炮轰您的家园，护盾稳稳挡住，一根毛都没掉。`)),
    event(2008, '伙计赎身', ...both(`${who}打了回来，赎走了自由，您的店少了${gain(1, 2)}，${gain(3, 4)}`)),
    event(2009, '被抓打工', ...both(`${who}把您抓去甜点屋打工，您的店少了${gain(1, 2)}，${gain(3, 4)}`)),
    event(2010, '伙计被抢', ...both(`${who}打上门来，抢走了您的伙计${value(1)}，还带走${gain(2, 3)}，${gain(4, 5)}`)),
    event(2011, '掌柜换人', ...both(`${who}打败了您的掌柜${value(1)}，从今天起您给他打工，蛋糕照做。`)),
    event(2012, '没有伙计可抢', ...both(`${who}打上门来，一个伙计也没抓着，只好拿走${gain(1, 2)}，${gain(3, 4)}`)),
    event(2013, '赎回自由', ...both(`您打败了${who}，赎回自由！获得${gain(1, 2)}，${gain(3, 4)}`)),
    event(2014, '抓到伙计', ...both(`您打败了${who}，他现在是您的伙计了。获得${gain(1, 2)}，${gain(3, 4)}`)),
    event(2015, '抢到伙计', ...both(`您打败了${who}，把他的伙计${value(1)}带回了家。获得${gain(2, 3)}，${gain(4, 5)}`)),
    event(2016, '没有伙计', ...both(`您打败了${who}，可惜没能带回伙计。获得${gain(1, 2)}，${gain(3, 4)}`)),
    event(2017, '好友收气球', ...both(`好友${who}帮您收了热气球，获得${ITEMS}`)),
    event(2018, '资源矿被抢夺', mail('矿产遭人抢夺', `${who}抢夺了您的资源矿！您本次占领{1,,time}，请查收奖励。`)),
    event(2019, '炮轰落空', ...both(`${who}炮轰您的家园，可惜打偏了，一根毛都没掉。`)),
    event(
      3001,
      '维护预告',
      mail('停服维护通知', `${date(0)}{-1,,8点}停服维护，喵喵们要去洗澡，请提前下线。`),
      one(NOTIFY, `${date(0)}{-1,,8点}停服维护，喵喵们要去洗澡，请提前下线。`),
    ),
    event(3002, '维护补偿', mail('维护补偿', '洗完澡了，毛还没干。让您久等，请收下这份小礼物。')),
    event(
      3003,
      '冒险之星',
      mail('冒险之星', `${who}在冒险里表现突出，获得${gain(2, 1)}，全喵星为您鼓掌。`),
      one(NOTIFY, `${who}在冒险里表现突出，获得${gain(2, 1)}！`),
    ),
    event(3004, 'VIP每日礼包', mail('VIP每日礼包', `${date(0)}的VIP礼包到了，丝带是猫系的，有点乱。`)),
    event(3005, '竞技场奖励', mail('竞技场每日奖励', `${date(0)}的竞技场奖励请查收，奖杯擦过了。`)),
    event(3006, '连充返利', leftovers('连充返利')),
    event(3007, '累充返利', leftovers('累充返利')),
    event(3008, '累计消耗返利', leftovers('累计消耗返利')),
    event(3009, '消耗体力返利', leftovers('每日消耗体力返利')),
    event(3010, '每日消耗返利', leftovers('每日消耗返利')),
    event(3011, '消费排行', placed('消费排行榜奖励', '消费排行榜')),
    event(3012, '战力比拼', mail('战力比拼奖励', `战力比拼结束，您排在第${value(0)}名！肌肉可以放松了。`)),
    event(3013, '炮轰单次伤害', placed('炮轰星球单发奖励', '炮轰星球单发伤害榜')),
    event(3014, '炮轰总伤害', placed('炮轰星球伤害奖励', '炮轰星球总伤害榜')),
    event(3015, '星球击毁', mail('星球击毁奖励', `${date(0)}，最后一炮是您打的！星球碎了一地，奖励请收好。`)),
    event(3016, '资源矿奖励', mail('矿产争夺奖励', '您占领资源矿{0,,time}，请查收奖励。')),
    event(3017, '本服争霸', placed('本服争霸奖励', '本服争霸赛')),
    event(3018, '全服争霸', placed('全服争霸奖励', '全服争霸赛')),
    event(3019, '争霸档位', mail('争霸赛档位奖励', `${date(0)}的争霸赛里，您进了第${value(1)}档，请收下奖励。`)),
    event(4001, '招财暴击', one(NOTIFY, `${who}拜招财猫拜出了${value(1)}倍暴击，金币滚得满地都是！`)),
    event(4002, '获得高级装备', one(NOTIFY, `${who}在{1,color=#ff7800,function}获得了{2,,item}，闪得大家睁不开眼！`)),
    event(4003, '获得高级宝物', one(NOTIFY, `${who}在{1,color=#ff7800,function}获得了宝物{2,,item}！`)),
    event(4004, '获得高级宠物', one(NOTIFY, `${who}在{1,color=#ff7800,function}带回了{2,,item}，它已经上了沙发！`)),
    event(5001, '获得英雄', one(NOTIFY, `${who}在{1,color=#ff7800,function}遇见了{2,,hero}，从此形影不离！`)),
    event(5002, '占领有主矿', one(MINE, `${who}夺走了${value(1)}在${value(2)}矿区第${value(3)}页的${value(4)}`)),
    event(5003, '占领无主矿', one(MINE, `${who}夺走了在${value(1)}矿区第${value(2)}页的${value(3)}`)),
    event(6001, '公告', one(NOTIFY, '{0}')),
    event(6002, '系统邮件', mail('{0}', '{0}')),
    familyEvent(7001, '加入家族', `恭喜成员${who}加入了家族`),
    familyEvent(7002, '被踢出家族', `成员${who}被逐出家族`),
    familyEvent(7003, '职务变化', `成员${who}被任命为{1,color=#ff7800,family}`),
    familyEvent(7004, '退出家族', `${who}离开了家族`),
    familyEvent(7005, '修改公告', `${who}修改了家族公告`),
    familyEvent(7006, '获得活跃度', `${who}击杀了帮派boss，获得${value(1)}点活跃度`),
    event(7007, '家族解散', one(MESSAGE, `您所在的家族${who}解散了，好聚好散，鱼各一半。`)),
    event(7008, '被移出家族', one(MESSAGE, `${who}把您请出了家族${value(1)}，外面风景也不错。`)),
    familyEvent(7009, '捐献动态(触发暴击)', donation('鸿运当头触发暴击，')),
    familyEvent(7010, '捐献动态(无暴击)', donation('')),
    familyEvent(
      7011,
      '每日任务获得贡献',
      `${who}完成了{1,color=#ff7800,dailytask}，为家族增加了${value(2)}点活跃，获得了${value(3)}点贡献度`,
    ),
    familyEvent(
      7012,
      '消耗钻石获得贡献',
      `${who}消耗了${value(1)}钻石，为家族增加了${value(2)}点活跃，获得了${value(3)}点贡献度`,
    ),
    familyEvent(
      7013,
      '家族副本活跃度',
      `${who}挑战了魔王宝藏守卫，为家族增加了${value(1)}点活跃，获得了${value(2)}点贡献度`,
    ),
  ],
};
