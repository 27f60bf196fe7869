import type { ChatDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok } from '#server/rules/refuse';

export const Channel = { CROSS_SERVER: 1, SERVER: 2, CAMP: 3, PRIVATE: 5 } as const;
/** Number of other servers that bots claim to come from in channels for all servers. */
const OTHER_WORLDS = 8;

/** Sends a chat line to everybody in a channel except its speaker. Returns the line. */
export function say(game: Game, speaker: Player, channel: number, msg: string): ChatDTO {
  const chatDTO = write(speaker, channel, msg);
  const camp = speaker.role.camp;
  for (const each of game.players.online) {
    const hears = each !== speaker && (channel !== Channel.CAMP || each.role.camp === camp);
    if (hears) each.push(1351, { ...ok, type: channel, chatDTO });
  }
  return chatDTO;
}

export function write({ id, role, stored }: Player, channel: number, msg: string): ChatDTO {
  const { vipLevel, gender: sex, level } = role;
  const world = stored.serverId || 2 + ((id / 1000) % OTHER_WORLDS);
  const name = channel === Channel.CROSS_SERVER ? `s${world}.${role.name}` : role.name;
  return { guid: id, name, vipLevel, msg, sex, level, tribeId: role.camp };
}
