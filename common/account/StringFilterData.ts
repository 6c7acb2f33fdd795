import { Singleton } from '../Singleton'
import { BreakWords, ordinaryWords, SensitiveWords, SensitiveWordsSub1, type SensitiveWordRow } from './SensitiveWords'

/** A letter in the tree of all words; `flag` marks the end of one. */
interface WordNode {
  readonly next: Map<string, WordNode>
  flag: boolean
}

const makeNode = (): WordNode => ({ next: new Map(), flag: false })

/** Finds words that nobody should read, also where signs stand between their letters. */
export class StringFilterData extends Singleton {
  private readonly breakChars = new Set(BreakWords.config.map(({ word }) => word))
  private readonly allWords = this.grow([...SensitiveWords.config, ...SensitiveWordsSub1.config])
  private readonly judgeWords = this.grow(SensitiveWords.config.filter(({ wordType }) => wordType))

  IsBreakChar(char: string): boolean {
    return this.breakChars.has(char)
  }

  /** Of all words, or of those that are covered in names. */
  HasWarningWords(text: string, isWholeList = true): boolean {
    return this.findWords([...text.toLowerCase()], isWholeList ? this.allWords : this.judgeWords).length > 0
  }

  /** Covers each letter of the words, and the signs between and before them. */
  FilterWarningWords(text: string): string {
    const chars = [...text]
    for (const [from, to] of this.findWords(chars, this.judgeWords)) chars.fill('*', from, to + 1)
    return chars.join('')
  }

  private grow(words: readonly SensitiveWordRow[]): WordNode {
    const root = makeNode()
    for (const { bytes } of words) {
      let node = root
      for (const char of bytes) {
        if (!node.next.has(char)) node.next.set(char, makeNode())
        node = node.next.get(char)!
      }
      node.flag = true
    }
    return root
  }

  /** First and last place of each word; of two that begin at one place the shorter one counts. */
  private findWords(chars: readonly string[], root: WordNode): [from: number, to: number][] {
    const found: [number, number][] = []
    for (let from = 0; from < chars.length; from++) {
      const to = this.endOfWord(chars, from, root)
      if (to < 0 || this.isChance(chars, from, to)) continue
      found.push([from, to])
      from = to
    }
    return found
  }

  /** Whether one ordinary word ends within it, and the next begins there. */
  private isChance(chars: readonly string[], from: number, to: number): boolean {
    const lettersOf = (part: readonly string[]) => part.filter((char) => !this.IsBreakChar(char)).join('')
    for (let middle = from + 1; middle <= to; middle++) {
      const [before, after] = [lettersOf(chars.slice(0, middle)), lettersOf(chars.slice(middle))]
      if (ordinaryWords.some((word) => before.endsWith(word)) && ordinaryWords.some((word) => after.startsWith(word))) return true
    }
    return false
  }

  private endOfWord(chars: readonly string[], from: number, root: WordNode): number {
    let node: WordNode | undefined = root
    for (let at = from; at < chars.length; at++) {
      if (this.IsBreakChar(chars[at])) continue
      node = node.next.get(chars[at])
      if (!node) return -1
      if (node.flag) return at
    }
    return -1
  }
}
