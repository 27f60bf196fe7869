import type { ChatDTO } from '#framework/net/messages.generated';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok } from '#server/rules/refuse';
import { doneBy } from '../marriage/couples';
import { Channel, write } from './saying';

/** The last private chat message that a player has written, if any. */
const lastWhisper = roleRecord('lastWhisper', () => ({ lines: [] as ChatDTO[] }));

/** Private chat messages that may not have reached a player, because the client has sent nothing since. */
const unconfirmedWhispers = roleRecord('unconfirmedWhispers', () => ({
  lines: [] as ChatDTO[],
  lastHeard: 0,
}));

/** Sends a private chat message, and returns it. */
export function whisper(speaker: Player, friend: Player, msg: string): ChatDTO {
  const chatDTO = { ...write(speaker, Channel.PRIVATE, msg), targetId: friend.id };
  friend.push(1351, { ...ok, type: Channel.PRIVATE, chatDTO });
  if (!speaker.isBot) lastWhisper(speaker).lines = [chatDTO];
  if (!friend.isBot) {
    forgetConfirmedWhispers(friend);
    unconfirmedWhispers(friend).lines.push(chatDTO);
  }
  return chatDTO;
}

/** Forgets private chat messages that must have reached the player, because the client has sent something since. */
export function forgetConfirmedWhispers(player: Player): void {
  const record = unconfirmedWhispers(player);
  const { lastHeard = record.lastHeard } = player.session ?? {};
  if (lastHeard === record.lastHeard) return;
  record.lines = [];
  record.lastHeard = lastHeard;
}

/**
 * Sends private chat messages again that may have been lost with the connection. They are marked by `doneBy`, so that
 * the client can ignore those that it already has.
 */
export function repeatWhispers(player: Player): void {
  const unconfirmed = unconfirmedWhispers(player);
  unconfirmed.lastHeard = player.session!.lastHeard;
  for (const chatDTO of [...lastWhisper(player).lines, ...unconfirmed.lines]) {
    player.push(1351, { ...doneBy(player), type: Channel.PRIVATE, chatDTO });
  }
}
