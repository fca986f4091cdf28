// The home town: what its balloons hold and what its cats say.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { signatureTable, welfareItemsTable } from '../common/tables/home.ts';

export const welfareItems: DraftOf<typeof welfareItemsTable> = {
  harvestTimes: 10,
  maxRewardNum: 2,
  bornTime: 30 * 60,
  places: 3,
  kinds: [
    { type: 1, name: '热气球1倍', weight: 85, multiple: 1 },
    { type: 2, name: '热气球5倍', weight: 15, multiple: 5 },
  ],
  reward: [
    { id: SystemID.GOLD, amount: 500, perLevel: 60 },
    { id: SystemID.FOOD, amount: 200, perLevel: 25 },
  ],
};

export const signature: DraftOf<typeof signatureTable> = {
  homeRefreshTime: 40000,
  signature: `今天去哪儿冒险喵？
谁动了我的纸箱？
太阳这么好，不睡可惜了。
我没有偷吃，是鱼自己进来的。
铲屎的，该开饭了。
今天也要加油打呼噜。
这块地砖是我的。
刚才那只蝴蝶在笑我。
毛线球今天又赢了我。
请问，小鱼干往哪边走？
我只睡了十六个小时。
甜点屋的味道飘过来了。
你看，云像一条鱼。
别看我胖，我是毛多。
昨晚三点，我唱得怎么样？
窗台是用来摔杯子的。
我在巡逻，不是在散步。
尾巴又跟着我了。
今天谁值班？反正不是我。
听说隔壁开了新罐头。
我数到三就起床。一，二，二点五……
那个箱子有点小，我试试。
放心，我会原谅你的，等会儿。
下雨天适合吃火锅，鱼的那种。
我刚舔完毛，别摸。
喵星第一帅，排名不分先后。
想当年，我也追过自己的尾巴。
一只猫的快乐，就是再来一只鱼。
你回来啦，罐头呢？
风一吹，我就想跑。
今天的目标：什么也不做。
我闻到了冒险的味道，还有虾。
沙发是公共的，我先坐。
打工使我快乐，发工资使我更快乐。
有没有猫一起去炮轰星球？
我把拖鞋藏好了，不用谢。
早上好，中午好，晚安。
月亮看起来很好吃。
谁家的鱼缸没盖盖子？
这条路我闭着眼也能走。哎哟。
装备擦亮了，肚子擦圆了。
我不挑食，我只挑好吃的。
刚刚有只狗对我笑，我有点慌。
今天的毛很听话。
请给我一个纸箱，我能撑起地球。
金币会滚，猫会追，很公平。
等我长大了，要当一只大猫。
钓鱼的那位，鱼都走了。
为什么门一关，我就想出去？
我在思考，看起来像在发呆而已。
别急，队长还没睡醒。
小声点，馆长在附近。
如果你找不到我，就打开罐头。
我今天只摔了两个杯子。
胡子告诉我，今天有好事。
冒险归来，第一件事是躺下。
我们去屋顶上开会吧。
那朵花刚才咬我，真的。
有钱没钱，回家过年，带鱼。
我可以帮你看店，不可以帮你看鱼。
一个喷嚏，吓跑三只鸭子。
黄瓜！哦，是你啊。
吸尘器走了没有？
我只是路过冰箱，路过了七次。
英雄也要午休。
谁赢了？我刚才眨眼了。
这里风水好，适合埋鱼骨头。
让我再想五分钟，闭着眼想。
听，是开罐头的声音！
你踩到我的影子了。
今天的我，比昨天多一根胡子。
热气球上有礼物，我够不着。
朋友，一起晒肚皮吗？
下辈子还当猫，这辈子先当好。
我有九条命，还剩九条。
明天见，明天还是我。`.split('\n'),
};
