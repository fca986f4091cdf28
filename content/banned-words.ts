/** What players may not write in names or chat: insults first, then phrases of cheats and impostors. */
export const bannedWords =
  `傻逼 傻B 傻比 煞笔 沙比 傻叉 操你 草你妈 艹你 日你妈 干你娘 你妈的 他妈的 你妈逼 妈逼 尼玛 狗日的 王八蛋 混蛋
  贱人 贱货 婊子 杂种 畜生 去死 狗屎 脑残 智障 白痴 滚犊子 fuck Fuck FUCK shit Shit SHIT bitch Bitch asshole
  裸聊 约炮 一夜情 赌博 博彩 六合彩 代开发票 办证 刷钻 代充 低价充值 出售外挂 外挂下载 私服 加微信 加QQ 加群领
  官方客服 客服专员 系统管理员 游戏管理员 官方人员`.split(/\s+/);
