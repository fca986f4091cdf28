// The parts of random names (a habit and a thing, such as 爱打滚小鱼干), and the cost of renaming.
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { randomNameTable, renameTable } from '../common/tables/rename.ts';

const split = (list: string) => list.trim().split(/\s+/);
const each = (first: string, list: string) => split(list).map(rest => `${first}${rest}`);

const familyNames = [
  ...each(
    '爱',
    `打滚 干饭 晒背 露肚 偷吃 踩奶 磨爪 睡觉 撒娇 钻箱 追光 拆家 唱歌 发呆 刨坑 喝汤 爬树 抓蝶 看鱼 数星
    熬夜 溜达 装傻 舔毛 听雨 蹭腿 占座 咬线 打盹 拍照`,
  ),
  ...each('会', '飞檐 喷火 隐身 拖地 算命 煮面 弹琴 爬墙 变脸 游泳 开锁 记仇 装睡 倒立 打鼓 写诗 分身 摸鱼 劈叉 眨眼'),
  ...each('怕', '洗澡 黄瓜 打雷 吹风 剪毛 体检 搬家 吃药 减肥 起床 胶带 橘皮 陌生 称重 冷场'),
  ...each('想', '放假 加餐 回窝 当王 出道 上天 躺平 吃鱼 长高 暴富 旅行 翻身 摘星 看海 看雪'),
  ...each('不', '减肥 洗脸 上班 认输 加班 掉毛 讲理 挑食 怕狗 起床 服老 迷路'),
  ...split(
    `圆滚滚 胖乎乎 毛茸茸 软绵绵 懒洋洋 笑眯眯 慢吞吞 香喷喷 亮晶晶 黑漆漆 白花花 气鼓鼓 傻乎乎 乐呵呵 轻飘飘
    圆溜溜 甜丝丝 暖洋洋 静悄悄 雄赳赳 酸溜溜 凉飕飕 神叨叨 脆生生 金灿灿 绿油油 红彤彤 醉醺醺 美滋滋 困兮兮
    贪睡的 暴躁的 佛系的 嘴馋的 害羞的 机智的 迷糊的 勇敢的 高冷的 话多的 路过的 走丢的 加班的 退休的 蒙面的
    半夜的 隔壁的 楼上的 门口的 屋顶的 沙发上 冰箱里 纸箱里 月亮上 云朵上 窗台上 被窝里 碗边的 树洞里 井底下
    三花 橘座 奶牛 狸花 玳瑁 银渐 蓝胖 短腿 卷耳 长毛 大脸 单眼皮 双下巴 黑眼圈 小短腿
    东街 西市 南山 北海 江湖 武林 喵星 火星 深海 云端 雪原 沙漠 古堡 码头 屋檐 冠军 船长 教主 掌门 少爷
    传说中 二手的 限量版 加大号 迷你版 进口的 手工的 现烤的 刚出炉 祖传的 野生的 自称是`,
  ),
];

const lastNames = split(
  `小鱼干 毛线球 猫罐头 纸箱 铃铛 肉垫 汤圆 饭团 年糕 包子 馒头 饺子 烧麦 麻薯 布丁 泡芙 奶盖 豆花 米线 蛋挞
  煎饼 油条 锅盔 肉松 海苔 芝麻 花生 栗子 核桃 红薯 土豆 南瓜 冬瓜 萝卜 白菜 蘑菇 豆芽 玉米 番茄 茄子
  橘子 柚子 桃子 梨子 柿子 荔枝 芒果 椰子 西瓜 葡萄 草莓 樱桃 石榴 杏仁 山楂 话梅 果冻 软糖 汽水 可乐
  豆浆 奶茶 咖啡 拿铁 抹茶 可可 酸奶 奶酪 黄油 吐司 饼干 曲奇 蛋糕 甜筒 雪糕 薯片 爆米花 棉花糖 巧克力 辣条
  螺蛳粉 小笼包 糖葫芦 烤红薯 臭豆腐 麻辣烫 火锅 烤串 鸡腿 虾饺 鱼丸 鱿鱼 章鱼 河豚 金枪鱼 三文鱼 沙丁鱼 小龙虾 大闸蟹 海胆
  大侠 女侠 掌柜 捕快 书生 道长 剑客 刺客 镖师 厨子 船夫 渔夫 樵夫 画师 琴师 医生 队长 老板 经理 实习生
  大王 将军 元帅 国王 公主 王子 骑士 法师 射手 战士 忍者 海盗 牛仔 侦探 博士 教授 校长 班长 冠军 明星
  尾巴 胡须 爪子 耳朵 肚皮 脑袋 鼻子 尖牙 睫毛 呼噜 喵喵 阿喵 团子 球球 豆豆 毛毛 花花 胖胖 圆圆 点点
  云朵 月亮 星星 太阳 闪电 彩虹 雪花 露珠 微风 浪花 石头 贝壳 羽毛 气球 风筝 灯笼 拖鞋 袜子 围巾 帽子
  枕头 被子 沙发 扫把 拖把 铁锅 茶壶 勺子 雨伞 闹钟 算盘 罗盘 火箭 飞船 滑板 木马 陀螺 积木 弹弓 喇叭`,
);

export const randomName: DraftOf<typeof randomNameTable> = { familyNames, lastNames };

export const rename: DraftOf<typeof renameTable> = {
  rename: [
    [0, 0, 0],
    [1, 1, 30],
    [2, 2, 30],
    [3, 3, 30],
    [4, 4, 30],
    [5, 999, 30],
  ].map(([reviseMin, reviseMax, number]) => ({
    reviseMin: reviseMin!,
    reviseMax: reviseMax!,
    id: SystemID.MONEY,
    number: number!,
  })),
};
