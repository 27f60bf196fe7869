import type { TextInput } from '#engine/ui/TextInput';
import { WordFilter } from '#framework/text/WordFilter';
import type { ChatService } from './ChatService';

/** Sends the text of an input field to the chat. The text returns to the field if it is not sent or is refused. */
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
