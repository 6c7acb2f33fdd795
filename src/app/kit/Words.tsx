/*
 * Builds a page with one line for each text style, a speech bubble and an empty list.
 */
import { Sprite } from '../../engine/visuals'
import { Column, EmptyState, SpeechBubble, Text, type TextLook, textStyles } from '../../ui'
import { Group, Page } from './KitPage'

/**
 * Read from the styles themselves, so a new style appears here unasked; the cast is needed because
 * Object.keys yields plain strings.
 */
const looks = Object.keys(textStyles) as TextLook[]

export function Words(next: () => void) {
  return (
    <Page title="文 字" next={next}>
      <Group title="文字样式" y={240} h={640}>
        <Column gap={6} w={640}>
          {looks.map((look) => <Text look={look} text={look === 'banner' ? '胜 利' : `${look} 合成防线 1234`} />)}
        </Column>
      </Group>
      <Group title="气泡与空列表" y={-330} h={400}>
        <SpeechBubble text="长按可以移除伙伴！" x={-170} y={-40} />
        <Sprite frame="icon/chick" w={110} h={110} x={-170} y={-110} />
        <EmptyState icon="icon/box" text="还没有邮件" x={170} />
      </Group>
    </Page>
  )
}
