/*
 * Lets a married player fight in an instance beside a copy of the spouse, and sells further tries
 * for diamonds. Request 2584 checks the conditions and schedules start, which builds the
 * PartyFight and stores it in fights, where the requests for revival and damages find it. The
 * tries used and bought are counted in tries under two separate keys.
 */
import type { Game, ServerFeature } from '#server/Game';
import { PartyFight } from '#server/game/pve/challenge/PartyFight';
import { givePrize } from '#server/game/pve/givePrize';
import { requireLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { Currency } from '#tables/items/Currency';
import { MapType } from '#tables/map/MapType';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import type { MarryInstanceCfg } from '#tables/marriage/MarryInstanceCfg';
import { requireSpouse } from './couples';

const Refusal = { NO_TRIES: 2611, BOUGHT_UP: 6055, NOT_YET: 0 } as const;
const TRIES = 'coupleDungeon';
const BOUGHT = 'boughtCoupleDungeon';

/** Dungeon for a player together with a copy of the spouse, who may be offline. */
export const coupleDungeon = (game: Game): ServerFeature => {
  const { maps, tries, goods, actionCounter, strength, tables } = game;
  // The end of a fight does not remove its entry; forget does so when the player leaves or
  // returns.
  const fights = new Map<Player, PartyFight>();

  const rowFor = ({ role }: Player) => game.index(MarriageDB).getFuben(role.level)!;
  // With a max of 2, 1 bought and 2 used, 1 is left.
  const triesLeft = (player: Player) =>
    rowFor(player).max + tries.used(player, BOUGHT) - tries.used(player, TRIES);

  // The try is used here, so only a win costs one. A loss or a timeout leaves the number
  // unchanged.
  const reward = (player: Player, { id, rewardShow }: MarryInstanceCfg) => {
    tries.use(player, TRIES);
    actionCounter.report(player, 'clearedCoupleDungeon', id);
    return givePrize(game, player, '同心试炼', rewardShow);
  };

  const start = (player: Player, spouse: Player, row: MarryInstanceCfg) => {
    // Refers to fight, which is declared below. That works as long as the callbacks run only after
    // the constructor has returned.
    const finish = (isWin: boolean) => {
      fight.instance.end();
      player.push(2586, { isWin, items: isWin ? reward(player, row) : [] });
    };
    const fight = new PartyFight(game, {
      ...row,
      timeOut: () => finish(false),
      cleared: () => finish(true),
    });
    fights.set(player, fight);
    fight.enter([player]);
    const [x, y] = fight.instance.field.map.birthPoint!;
    // Puts the copy two cells beside the player's starting point: for a birth point of 30, 40 it
    // stands at 28, 40.
    fight.instance.addFighter(spouse, { cell: [x! - 2, y!] });
    fight.instance.populate();
  };

  const forget = (player: Player) => void fights.delete(player);

  return {
    answers: {
      2584: (player, { fubenId }) => {
        maps.requireField(player);
        const spouse = requireSpouse(game, player);
        const row = tables.MarryInstance[fubenId];
        // An unknown dungeon is refused with the same code as a lack of tries.
        if (!row || triesLeft(player) <= 0) return refuse(Refusal.NO_TRIES);
        requireLevel(player, row.lv);
        player.after(() => start(player, spouse, row));
        return { ...ok, fubenId };
      },

      2585: (player) => {
        maps.leaveInstance(player, MapType.COUPLE_DUNGEON);
        return ok;
      },

      2587: (player, { guid, yb }) => {
        const fight = fights.get(player) ?? refuse(Refusal.NOT_YET, { guid });
        fight.revive(player, guid, yb);
        return { ...ok, guid };
      },

      2588: (player) => ({
        fubenCount: triesLeft(player),
        buyCount: tries.used(player, BOUGHT),
        partnerZdl: strength.powerOf(requireSpouse(game, player)),
      }),

      2589: (player) => {
        requireSpouse(game, player);
        const { buyNumber, buyCost } = rowFor(player);
        if (tries.used(player, BOUGHT) >= buyNumber) refuse(Refusal.BOUGHT_UP);
        // Taken before the purchase is counted, so if this throws, the player has not used up a
        // purchase.
        goods.take(player, [[Currency.DIAMOND, buyCost]]);
        tries.use(player, BOUGHT);
        return { ...ok, buyCount: tries.used(player, BOUGHT) };
      },

      2590: (player) => fights.get(player)?.describeDamages() ?? {},
    },

    left: forget,
    returned: forget,
  };
};
