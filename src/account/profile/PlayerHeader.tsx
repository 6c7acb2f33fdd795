/*
 * Lays out an avatar cell as a button and ties it to a new PlayerHeaderItem, which fills the
 * figure node and switches the selection mark.
 */
import { Figure } from '../../engine/Figure'
import { part, type Place } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'
import { SoundButton } from '../../ui'
import { PlayerHeaderItem } from './PlayerHeaderItem'

/** The cell of an avatar, 108 units wide. */
export function PlayerHeader({ onClick, ref, ...props }: Omit<Place, 'parts' | 'children'> & { onClick?: () => void; ref?: (item: PlayerHeaderItem) => void }) {
  // The item's node fields are set only while the tree below is built, so a caller must not set an
  // avatar from within ref. An own onClick replaces the item's notification.
  const item = new PlayerHeaderItem()
  ref?.(item)
  return (
    <SoundButton name="PlayerHeader" w={108} h={108} {...props} onClick={onClick ?? (() => item.onClickItem())} parts={[part(Sprite, { frame: 'ui/card' }), item]}>
      <Sprite name="selected" frame="ui/card_selected" w={116} h={116} ref={(mark) => (item.selectedFlagNode = mark.node)} active={false} />
      <node name="figure" ref={(node) => (item.rootNode = node)} y={2} scale={0.72} />
    </SoundButton>
  )
}

/** The avatar of a player who has chosen none. */
export function PlayerDefaultHeader() {
  return (
    <node name="PlayerDefaultHeader">
      <Figure picture="ArtAssets/Avatar/Prefab/R0130" scale={1.9} />
    </node>
  )
}
