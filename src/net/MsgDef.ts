export { MsgDef, type Message, type MessageDraft, type MsgId } from '../../protocol/messages'
