/*
 * Builds chat lines and sends them to the players who may hear them; `say` does both, while
 * `write` only builds, for callers that deliver the line themselves.
 */
import type { ChatDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';

export const Channel = { CROSS_SERVER: 1, SERVER: 2, CAMP: 3, PRIVATE: 5 } as const;

/** Sends a chat line to everybody in a channel except its speaker. Returns the line. */
export function say(game: Game, speaker: Player, channel: number, msg: string): ChatDTO {
  const chatDTO = write(speaker, channel, msg);
  const camp = speaker.role.camp;
  for (const each of game.players.online) {
    // A camp line reaches only players with the speaker's camp number; other channels ignore
    // camps.
    const hears = each !== speaker && (channel !== Channel.CAMP || each.role.camp === camp);
    if (hears) each.push(1351, { ...ok, type: channel, chatDTO });
  }
  return chatDTO;
}

export function write({ id, role, stored }: Player, channel: number, msg: string): ChatDTO {
  const { vipLevel, gender: sex, level } = role;
  const isCrossServer = channel === Channel.CROSS_SERVER;
  // A missing server id counts as 1.
  const name = isCrossServer ? `s${stored.serverId || 1}.${role.name}` : role.name;
  return { guid: id, name, vipLevel, msg, sex, level, tribeId: role.camp };
}
