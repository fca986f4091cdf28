/** A node of the trie of banned words: maps each next character to its subtree. */
interface Branch extends Map<string, Branch> {
  isWord?: boolean;
}

/** Finds banned words in players' texts. Matching is exact and case-sensitive. */
export class SensitiveWordFilter {
  private readonly root: Branch = new Map();

  constructor(words: Iterable<string>) {
    for (const word of words) {
      let branch = this.root;
      for (const char of word) {
        const next: Branch = branch.get(char) ?? new Map();
        branch.set(char, next);
        branch = next;
      }
      branch.isWord = true;
    }
  }

  /** Replaces each character of a banned word with "*". */
  replaceSensitiveWord(text: string): string {
    const chars = [...text];
    for (let i = 0; i < chars.length; i++) {
      const length = this.longestAt(chars, i);
      chars.fill('*', i, i + length);
      i += Math.max(0, length - 1);
    }
    return chars.join('');
  }

  containsBadWords(text: string): boolean {
    const chars = [...text];
    return chars.some((_, i) => this.longestAt(chars, i) > 0);
  }

  private longestAt(chars: readonly string[], start: number): number {
    let longest = 0;
    let branch: Branch | undefined = this.root;
    for (let i = start; i < chars.length; i++) {
      branch = branch.get(chars[i]!);
      if (!branch) break;
      if (branch.isWord) longest = i + 1 - start;
    }
    return longest;
  }
}

/** The banned words: insults first, then phrases used for scams or to impersonate staff. */
const WORDS = `傻逼 傻B 傻比 煞笔 沙比 傻叉 操你 草你妈 艹你 日你妈 干你娘 你妈的 他妈的 你妈逼 妈逼 尼玛 狗日的 王八蛋 混蛋
  贱人 贱货 婊子 杂种 畜生 去死 狗屎 脑残 智障 白痴 滚犊子 fuck Fuck FUCK shit Shit SHIT bitch Bitch asshole
  裸聊 约炮 一夜情 赌博 博彩 六合彩 代开发票 办证 刷钻 代充 低价充值 出售外挂 外挂下载 私服 加微信 加QQ 加群领
  官方客服 客服专员 系统管理员 游戏管理员 官方人员`;

/** The filter for player names and chat. */
export const sensitiveWords = new SensitiveWordFilter(WORDS.split(/\s+/));
