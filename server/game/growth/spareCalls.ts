/*
 * Maps each summoning item to the material that replaces it and to a check of whether the player
 * owns all that it can summon. `exchange` applies this map: it takes the spare items and mails the
 * materials. It runs after changes of goods that touch such an item, and when a player enters,
 * which covers items received offline.
 */
import type { Game, ServerFeature } from '#server/Game';
import { sendMail } from '#server/game/social/mail/mail';
import type { Player } from '#server/rules/Player';
import { growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { MountDB } from '#tables/mount/MountDB';
import { PetDB } from '#tables/pet/PetDB';
import { mountGrowth } from './mount/mountGrowth';
import { petGrowth } from './pet/petGrowth';

/** Number of upgrade materials that replace one unneeded item. */
const WORTH = 2;

interface Call {
  material: string;
  /** Returns whether the player owns everything that the item can summon. */
  isAnswered(player: Player): boolean;
}

/**
 * Exchanges items that would summon a companion whom the player already owns for upgrade materials. Some companions
 * come from two sources.
 */
export const spareCalls = (game: Game): ServerFeature => {
  const { goods } = game;
  const calls = new Map<string, Call>();
  // A second companion with the same item wraps the check of the first, so both must be owned
  // before the item is spare. The material of the one added last is used.
  const add = (material: string, item: string, isHere: Call['isAnswered']) => {
    const others = calls.get(item);
    const isAnswered = (player: Player) => isHere(player) && (others?.isAnswered(player) ?? true);
    calls.set(item, { material, isAnswered });
  };
  for (const { id, activation } of game.index(PetDB).pets) {
    add(growthLines.petLook.material, activation[0], (player) =>
      Boolean(petGrowth(player).looks[id]),
    );
  }
  for (const { id, activation } of game.index(MountDB).huanhuaList) {
    add(growthLines.mountSkin.material, activation[0], (player) =>
      Boolean(mountGrowth(player).stars[id]),
    );
  }

  function exchange(player: Player, items: Iterable<string>): void {
    const spare: ItemCount[] = [];
    const worth: ItemCount[] = [];
    for (const item of items) {
      const call = calls.get(item);
      // Unknown items and those still needed count as 0 and are skipped, so `items` may hold any
      // ids.
      const count = call?.isAnswered(player) ? goods.count(player, item) : 0;
      if (count === 0) continue;
      spare.push([item, count]);
      worth.push([call!.material, WORTH * count]);
    }
    if (spare.length === 0) return;
    goods.take(player, spare);
    const names = spare.map(([item]) => goods.getRow(item)!.name).join('、');
    const content = `您的伙伴早已到来，多余的${names}已化作进阶材料，请查收。`;
    sendMail(game, player, { title: '多余的信物', content, goods: worth });
  }

  goods.listen((player, ids) => {
    if (player.isBot || ![...ids].some((id) => calls.has(id))) return;
    // Ownership and counts are read when `exchange` runs, not now, so pieces left over from a
    // summoning are spare once the companion is there.
    player.after(() => exchange(player, ids));
  });

  return {
    entered: (player) => exchange(player, calls.keys()),
  };
};
