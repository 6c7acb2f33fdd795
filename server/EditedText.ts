import { readWhole } from './readWhole'

/** What a file says. */
export interface Reading {
  /** As much of it as can be read. */
  text: string
  /** Why players should not get it as it is. */
  fault?: string
  /** What its operator may not have meant. */
  doubt?: string
}

/** A text that the operator edits while people play. A slip in it takes nothing from them: until it is mended they get its last sound state. */
export class EditedText {
  private content: Buffer | undefined
  private text = ''
  private hasBeenSound = false

  constructor(private readonly file: string, private readonly read: (content: Buffer) => Reading) {}

  /** What players get now; empty when there is nothing. */
  async get(): Promise<string> {
    await this.update().catch((error) => console.error(`${this.file}:`, error))
    return this.text
  }

  /** What is wrong with the file is told once for each of its states. */
  private async update(): Promise<void> {
    const content = await readWhole(this.file).catch(() => Buffer.alloc(0))
    if (this.content?.equals(content)) return
    this.content = content
    const { text, fault, doubt } = this.read(content)
    if (!fault || !this.hasBeenSound) this.text = text
    this.hasBeenSound ||= !fault
    if (fault) console.error(`${this.file}: ${fault}. Until it is mended, players get ${this.hasBeenSound ? 'what it said before' : 'what can be read of it'}.`)
    else if (doubt) console.log(`${this.file}: ${doubt}.`)
  }
}
