import type { TextInput } from '#engine/ui/TextInput';
import { WordFilter } from '#framework/text/WordFilter';
import type { ChatService } from './ChatService';

/** Says what stands in the field. What doesn't go out, or is refused, is not lost. */
export function sayFrom(
  input: TextInput,
  chat: ChatService,
  channel: number,
  partner?: number,
): void {
  const { text } = input;
  const giveBack = () => {
    if (input.text === '') input.text = text;
  };
  const line = WordFilter.wordCensor(text);
  input.text = '';
  if (!chat.playerChatContent_C2S(channel, line, partner, giveBack)) giveBack();
}
