/** A node of the trie of banned words: maps each next character to its subtree. */
interface Branch extends Map<string, Branch> {
  isWord?: boolean;
}

/** Finds banned words in players' texts. Matching is exact and case-sensitive. */
export class SensitiveWordFilter {
  private readonly root: Branch = new Map();

  /** From the text of the word list, which has one word a line. */
  static fromLines(text: string): SensitiveWordFilter {
    return new SensitiveWordFilter(text.split(/\r?\n/));
  }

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
