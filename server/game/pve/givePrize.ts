import type { ItemDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import { sendMail } from '#server/game/social/mail/mail';
import type { Player } from '#server/rules/Player';
import type { ItemCount } from '#tables/columns';

/**
 * Gives the reward of a fight, and returns it for the message with the result. Offline players get the reward by mail.
 */
export function givePrize(
  game: Game,
  player: Player,
  place: string,
  prize: readonly ItemCount[],
): ItemDTO[] {
  if (game.maps.instanceOf(player)) return game.goods.give(player, prize);
  mailPrize(game, player, place, prize);
  return [];
}

/** Mails the reward of a fight to a player who lost the connection. */
export function mailPrize(
  game: Game,
  player: Player,
  place: string,
  prize: readonly ItemCount[],
): void {
  if (prize.length === 0) return;
  const content = `您在${place}中途断线，此前的战果仍然有效，请领取奖励。`;
  sendMail(game, player, { title: `${place}奖励`, content, goods: prize });
}
