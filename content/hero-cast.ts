// The cast: each cat is met in three ranks of the same career. The comment above a cat is how it looks, in the
// order outline, hat, hands, fur, habit; all ranks of a cat wear the picture of the first (from 901001).

export const Career = { Warrior: 1, Archer: 2, Mage: 3 } as const;
export type Career = (typeof Career)[keyof typeof Career];

/** In the order of `Career`, but counted from 0. */
export const CAREER_NAMES = ['战士', '射手', '法师'];
export const RANK_NAMES = ['R', 'SR', 'SSR'];

export interface CastMember {
  /** The names of its R, SR and SSR rank. */
  names: readonly [r: string, sr: string, ssr: string];
  career: Career;
  /** One line about the cat in each rank, told on its soul pieces. The higher ranks joke about the shared dress. */
  jokes: readonly [r: string, sr: string, ssr: string];
  /** What it says in a fight, four to seven characters each. */
  shouts: readonly string[];
}

const { Warrior, Archer, Mage } = Career;

/**
 * The place in this list is the last part of the ids, so a new cat goes to the end: the first is 901001, 902001 and
 * 903001.
 */
const members = {
  // Square in a cardboard box; box helmet with a red feather; paper sword, pot lid with a fish; orange tabby; brave frown.
  box: {
    names: ['纸箱骑士', '铁皮骑士', '黄金骑士'],
    career: Warrior,
    jokes: ['下雨天不出征，盔甲会软。', '铁皮订好了还没到货，先穿着纸箱。', '黄金甲太沉，在纸箱里面写了个“金”。'],
    shouts: ['纸箱不可侵犯', '看我胶带斩', '轻拿轻放喵', '此面朝上！'],
  },
  // Wide straw hat; fishing rod with a blue fish; cream cat, half-shut eyes, a bubble at the nose; sleeps standing.
  fisher: {
    names: ['瞌睡渔夫', '梦钓高手', '东海钓神'],
    career: Archer,
    jokes: [
      '鱼咬钩了他没醒，鱼等急了自己跳上来。',
      '梦里换了新草帽，醒来还是这一顶。',
      '都成神了还戴旧草帽，说是睡惯了。',
    ],
    shouts: ['呼……上钩了', '再睡五分钟', '别吵到鱼', '梦里也有鱼'],
  },
  // Yellow raincoat with ear hood; huge blue and white umbrella; calico; brings the weather of her mood.
  umbrella: {
    names: ['晴雨小姐', '雷雨小姐', '彩虹女神'],
    career: Mage,
    jokes: ['她说今天有雨，太阳就不敢出来。', '升级只换了天气，没换雨衣。', '七色裙子怕淋湿，一直罩着黄雨衣。'],
    shouts: ['收衣服啦！', '局部有雷喵', '雨伞不外借', '天气听我的'],
  },
  // Red headband, huge red boxing gloves, blue belt shorts; grey cat, plaster on the cheek; spars with his own tail.
  boxer: {
    names: ['铁拳小灰', '铁拳教练', '铁拳霸王'],
    career: Warrior,
    jokes: ['每天打沙袋一百下，沙袋是自己的窝。', '当了教练，拳套还是学员时那副。', '金腰带？系在短裤里面，怕刮花。'],
    shouts: ['左勾爪！', '我还能打', '尾巴别躲', '一拳一条鱼'],
  },
  // Blue cap with a paper plane badge; throws paper planes, satchel; white cat with grey mask; runs on the spot.
  post: {
    names: ['飞机邮差', '特快邮差', '星际邮差'],
    career: Archer,
    jokes: ['信都折成飞机寄，收信看风向。', '新制服也寄丢了，是他自己寄的。', '上太空也穿这身，邮局不报销宇航服。'],
    shouts: ['您的快件！', '请签收喵', '加急！加急！', '风向正好'],
  },
  // Grey bun with a pencil through it, round red glasses; open book and pointer; grey cat in plum dress; says hush.
  librarian: {
    names: ['严厉馆长', '静音馆长', '万卷天师'],
    career: Mage,
    jokes: ['图书馆里掉一根毛，她都听得见。', '新裙子走路有声音，只好穿回旧的。', '读了一万卷书，没有一卷是讲穿搭的。'],
    shouts: ['嘘——小声点', '逾期要罚款', '禁止咬书角', '第三排，安静'],
  },
  // Tall chef hat, grand moustache; frying pan with an egg; stout brown cat, white jacket; tastes everything first.
  chef: {
    names: ['洗碗小工', '铁锅大厨', '满汉厨神'],
    career: Warrior,
    jokes: ['洗碗不用水，都是舔干净的。', '升了大厨，洗碗时的衣服接着穿。', '厨神的新袍子太香，被他先尝了。'],
    shouts: ['大火收汁！', '加鸡蛋吗？', '先尝一口', '趁热挨打'],
  },
  // Brown cowboy hat, green scarf; two bright water pistols; ginger cat with badge; blows the dripping muzzle dry.
  cowboy: {
    names: ['滴水牛仔', '水枪牛仔', '洪水警长'],
    career: Archer,
    jokes: ['全镇最快的枪，最怕弄湿的毛。', '水枪换大了一号，帽子的钱就没了。', '警徽是原来那枚，多擦了两遍。'],
    shouts: ['举起爪子来', '别弄湿我', '正午见分晓', '水还没用完'],
  },
  // Upside-down ice cream cone as a witch hat, icing hair with a cherry; ice lolly wand; pink cat; licks her wand.
  icecream: {
    names: ['冰棍学徒', '甜筒魔女', '圣代女王'],
    career: Mage,
    jokes: ['法杖越打越短，因为她在偷吃。', '换过新帽子，化了，只好戴回甜筒。', '女王的王冠，和学徒的一个口味。'],
    shouts: ['冻住不许动', '要加巧克力', '舔一口就好', '甜到你牙疼'],
  },
  // Blue pirate hat with a fishbone, eye patch; anchor; black and white cat in a red coat; swaps the patch's eye.
  pirate: {
    names: ['澡盆水手', '独眼船长', '七海霸主'],
    career: Warrior,
    jokes: ['航海日志第一页写着：水有点凉。', '当上船长，只是把眼罩换了一边。', '七片海的财宝，没买一件新外套。'],
    shouts: ['开船不等猫', '宝藏归我喵', '抛锚！抛你！', '眼罩戴反了'],
  },
  // Round glass diving helmet, orange suit; bubble gun; blue-grey cat; checks the water with one toe.
  diver: {
    names: ['鱼缸潜水员', '泡泡潜水员', '龙宫贵客'],
    career: Archer,
    jokes: ['潜水十年，一滴水都没碰过。', '新潜水服防水，可他又不下水。', '龙宫赴宴也戴鱼缸，说这是正装。'],
    shouts: ['咕噜咕噜', '氧气够吗？', '泡泡别戳', '我不下水！'],
  },
  // Teapot-lid cap on white hair, long eyebrows and beard; steaming teapot; white cat in green; sips, never hurries.
  sage: {
    names: ['茶馆伙计', '茶壶仙翁', '云顶茶仙'],
    career: Mage,
    jokes: ['端茶从来不洒，路上就喝完了。', '仙翁的袍子和伙计的一样，多了茶渍。', '三百年没换衣服，说是在养包浆。'],
    shouts: ['先喝杯茶', '火候未到', '烫着你没？', '第二泡更香'],
  },
  // Red and gold lion-dance head with pompoms; embroidered ball; golden cat in lion trousers; shakes the mane.
  lion: {
    names: ['狮尾小弟', '狮头师兄', '舞狮小将'],
    career: Warrior,
    jokes: ['狮子的后半截，最怕前半截急刹车。', '混到了狮头，裤子还是狮尾那条。', '行头祖传三代，三代都是他。'],
    shouts: ['采青咯！', '锣鼓敲起来', '尾巴跟上！', '狮子也是猫'],
  },
  // Little white wings, halo, blond curl; heart-tipped bow; pink cat in a toga; winks.
  cupid: {
    names: ['红线学徒', '月老跑腿', '爱心弓手'],
    career: Archer,
    jokes: ['箭箭命中爱情，就是总射错猫。', '跑腿没有工装，翅膀还是学徒时借的。', '转正那天，光环只换了一节电池。'],
    shouts: ['爱你哟！', '射歪也是爱', '小心心动', '单身的别跑'],
  },
  // Giant purple afro, star glasses; disco ball; brown cat in a white open shirt; points at the sky.
  disco: {
    names: ['广场舞新人', '舞池领队', '迪斯科之王'],
    career: Mage,
    jokes: ['左脚踩右脚，踩出了新舞步。', '领队和新人撞衫，他说新人学他。', '复古了三十年，这身终于又流行了。'],
    shouts: ['跟我摇摆喵', '灯光师！', '音乐别停', '扭起来！'],
  },
  // A perfect white ball with tiny feet; soup bowl as a helmet; big soup spoon as a mace; rolls instead of walking.
  dumpling: {
    names: ['芝麻汤圆', '汤圆队长', '汤圆元帅'],
    career: Warrior,
    jokes: ['别戳肚子，会流芝麻。', '队长服也是白的圆的，不信你看。', '元帅和小兵一个样，区别在馅里。'],
    shouts: ['滚过来啦！', '皮薄馅大', '烫！烫！烫！', '不许数卡路里'],
  },
  // A striped sock pulled over the head as a ninja mask, toe end flopping; dried-fish throwing stars; black cat; tiptoes.
  ninja: {
    names: ['袜子忍者', '无影袜忍', '天下第一袜'],
    career: Archer,
    jokes: ['洗衣机里少的那只袜子，是他拿走的。', '换了另一只袜子，可惜是同一双。', '天下第一袜，就是从没换过的那只。'],
    shouts: ['你看不见我', '另一只呢？', '鱼干飞镖！', '隐身中，勿扰'],
  },
  // Sits on a round robot vacuum as if on a flying carpet; monk's cap and beads; broom as staff; pale ginger; bows.
  monk: {
    names: ['扫地小僧', '扫地长老', '扫地神僧'],
    career: Mage,
    jokes: ['扫了一上午地，掉了一上午毛。', '长老的僧袍，是小僧那件放长了线。', '衣服是身外之物，所以只有一件。'],
    shouts: ['施主，让让', '前方有障碍', '尘归尘喵', '电量不足……'],
  },
  // Yellow crash helmet with a toy propeller; delivery box on the back, chopsticks as lances; brown tabby; checks the clock.
  courier: {
    names: ['外卖新手', '准时骑手', '闪电骑神'],
    career: Warrior,
    jokes: ['从没迟到过，只是汤会少一点。', '送得太快，新头盔一直没追上他。', '成了神，平台还是只发这一套。'],
    shouts: ['餐到了！', '麻烦给好评', '还剩三分钟', '汤没洒！'],
  },
  // Trench coat, flat cap with sewn-on floppy dog ears; big flash camera; beige cat; ducks behind any bush.
  reporter: {
    names: ['实习狗仔', '王牌狗仔', '头条之王'],
    career: Archer,
    jokes: ['再说一遍，狗仔是职业，他是猫。', '王牌的伪装，就是打扮成实习生。', '独家爆料：他的衣柜里只有这一件。'],
    shouts: ['看镜头！', '闪你一下', '这是头条！', '我不是狗'],
  },
  // Star-dotted hood and veil; a fishbowl with a goldfish as crystal ball; smoky purple cat; stares at the fish, drools.
  seer: {
    names: ['鱼缸占卜师', '金鱼预言家', '锦鲤大祭司'],
    career: Mage,
    jokes: ['算来算去，结果都是今晚吃鱼。', '她早就算到，升级不发新衣服。', '祭司的新袍子，拿去换鱼食了。'],
    shouts: ['你有血光喵', '鱼说你会输', '天机不可舔', '今晚吃鱼'],
  },
  // Panda hood with round ears, black rings painted round the eyes; bamboo staff; white cat; paint smears when he sweats.
  panda: {
    names: ['冒牌熊猫', '编外国宝', '镇馆之宝'],
    career: Warrior,
    jokes: ['竹子一口没吃，门票一张没少收。', '没有编制，就领不到新头套。', '文物不许翻新，头套也算。'],
    shouts: ['我是国宝！', '竹子真难吃', '颜料掉了', '拍照请排队'],
  },
  // Pompom hat and a scarf three times her length; crossbow that shoots balls of yarn; cream longhair; gets tangled.
  knitter: {
    names: ['毛线新手', '毛线弩手', '织女猎手'],
    career: Archer,
    jokes: ['织了三年毛衣，被自己缠住了两年半。', '织了件新衣服，和旧的一针不差。', '给银河织完围巾，没线给自己了。'],
    shouts: ['别扯线头！', '缠住你咯', '我解不开了', '送你件毛衣'],
  },
  // Fur standing out in a perfect dandelion ball, sparks at the tips; balloon on a string; yellow-white cat; zaps handshakes.
  sparky: {
    names: ['静电毛球', '炸毛电王', '炸毛雷神'],
    career: Mage,
    jokes: ['冬天最好别摸他，夏天也最好别。', '换过发型，一秒钟又炸回来了。', '雷神的披风粘在背上，找不着了。'],
    shouts: ['别摸我！', '噼里啪啦', '握个手吧', '毛又炸了'],
  },
  // Inflatable green dinosaur suit, the cat's face in its neck window; tail as a club, tiny useless arms; waddles.
  dinosaur: {
    names: ['漏气恐龙', '充气霸王龙', '侏罗纪霸主'],
    career: Warrior,
    jokes: ['走两步就得补口气，越走越生气。', '还是那件恐龙服，多打了两下气。', '一亿年没换皮，补丁都在里面。'],
    shouts: ['嗷呜——喵！', '手太短了', '别拿针！', '谁在漏气？'],
  },
  // White headband and wristbands; racket and a shuttlecock; slim silver tabby; cannot help pouncing on the feathers.
  badminton: {
    names: ['捡球少年', '羽球高手', '羽球天王'],
    career: Archer,
    jokes: ['每局捡十二个球，交上来十一个。', '赢来的新球衣，被他叼去垫窝了。', '天王还戴捡球时的头带，说是转运。'],
    shouts: ['看我扣杀！', '羽毛归我', '这球出界！', '换新球喵'],
  },
  // White curled concert wig, tailcoat; fishbone baton; tuxedo cat; starts singing at three in the morning.
  conductor: {
    names: ['夜半歌手', '三点指挥家', '午夜交响王'],
    career: Mage,
    jokes: ['凌晨三点准时开演，观众都是被迫的。', '半夜三点太黑，换了礼服也没猫看。', '假发还是那顶，掌声还是拖鞋。'],
    shouts: ['喵嗷嗷嗷——', '高音预备！', '观众请起床', '再来一曲'],
  },
  // Bucket as a general's helmet with a brush crest, apron cape; mop held like a halberd; white and ginger cat; polishes foes.
  mop: {
    names: ['拖把新兵', '拖把将军', '洁癖战神'],
    career: Warrior,
    jokes: ['报到第一天，把军营拖成了溜冰场。', '将军的头盔，是新兵的桶洗了洗。', '新战袍怕弄脏，一次也没穿过。'],
    shouts: ['地刚拖过！', '脱鞋再打', '一尘不染！', '小心地滑'],
  },
  // Red festival jacket, singed whiskers, a lit fuse on the cap; bamboo firework tube on the shoulder; ginger; covers his ears.
  firework: {
    names: ['哑炮学徒', '烟花师傅', '除夕炮王'],
    career: Archer,
    jokes: ['胆子最小的猫，放最响的炮。', '新棉袄炸了个洞，又穿回旧的。', '年年说过年穿新衣，年年是这件。'],
    shouts: ['捂好耳朵！', '点火就跑', '新年好喵！', '咦，没响？'],
  },
  // A catnip plant growing out of the hat, spiral eyes; bubbling green flask; mint-tinted white cat; sways and giggles.
  herbalist: {
    names: ['薄荷药童', '薄荷药师', '忘忧谷主'],
    career: Mage,
    jokes: ['每种药都先自己试，所以一直没醒。', '他坚信自己换了衣服，别告诉他。', '谷主的华服放在哪儿，他也忘了。'],
    shouts: ['嘿嘿嘿嘿', '吸一口吧', '地在转喵', '药到猫倒'],
  },
} satisfies Record<string, CastMember>;

/** The names by which content/ and art/ call the cats. */
export type CatName = keyof typeof members;

export const cast: readonly (CastMember & { readonly cat: CatName })[] = Object.entries(members).map(
  ([cat, member]) => ({ cat: cat as CatName, ...member }),
);
