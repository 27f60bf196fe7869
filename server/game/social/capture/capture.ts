/*
 * Lets players attack others for rune fragments, with energy as the cost and protection as the
 * defence. A player first chooses a fragment, for which `targets` finds opponents. An attack or a
 * sweep then requires one of these, spends energy and lets `draw` decide the prize: a visible
 * fight gets there through its `finish` callback, a sweep directly. Energy and protection lie in
 * the same `record`, which the requests, the daily robbery and the filter for opponents share.
 */
import type { ItemDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { givePrize } from '#server/game/pve/givePrize';
import { HOUR } from '#server/rules/Clock';
import { lookUp } from '#server/rules/lookUp';
import type { Player } from '#server/rules/Player';
import { RegeneratingAttempts } from '#server/rules/RegeneratingAttempts';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { ArenaDB } from '#tables/arena/ArenaDB';
import { coinsOf } from '#tables/balance/curve';
import type { ItemCount } from '#tables/columns';
import { BagType } from '#tables/items/BagType';
import { Currency } from '#tables/items/Currency';
import { Chest } from '#tables/items/gifts';
import { UseKind } from '#tables/items/UseKind';
import { priceOfEnergy } from '#tables/rune/priceOfEnergy';
import { protections } from '#tables/rune/protections';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { sendMail } from '../mail/mail';
import { PlayerFight } from '../PlayerFight';
import { CaptureTargets, type Target } from './CaptureTargets';

const Refusal = {
  NO_ITEM: 1004,
  NO_ROOM: 1006,
  VIP_LEVEL: 4504,
  NO_ENERGY: 4601,
  NO_TARGET: 4602,
  BOUGHT_UP: 4603,
} as const;
const Setting = { MOST: 73, PRICES: 75, SWEEP_VIP: 76, A_DAY: 133 } as const;

const MAP = 3803;
const PLACE = '神纹争夺';
const BOUGHT = 'energyBought';
/**
 * Energy that one purchase gives. Also the most that a player can use for a series of attacks without a visible fight.
 */
const PACK = 5;
/** Reward for a victory without another prize, in multiples of the coins that a monster of the hero's level drops. */
const CONSOLATION = 10;
/** Time of day when bots try to capture fragments of players, and their chance of success. */
const ROBBERY = { time: '16:00', chance: 0.4 } as const;

/**
 * A function rather than a constant, so the setting is read when needed. It gives both the energy
 * of a new record and the limit of `energy`.
 */
const mostEnergy = (): number => ConfigDB.getNumber(Setting.MOST);

/**
 * A new record starts with the most energy and without protection, since 0 lies before
 * `clock.now`. Callers change the returned object in place.
 */
const record = roleRecord('capture', () => ({
  /** Remaining energy, and the time when the next point is regained. */
  times: mostEnergy(),
  recoveryTime: 0,
  /** Time until which the player's fragments are protected. */
  protectedUntil: 0,
}));

/** Captures of rune fragments: players fight for those of others, and may lose their own. */
export const capture = (game: Game): ServerFeature => {
  const { clock, goods, maps, players, tables, tries } = game;
  const { treasureDic } = game.index(ArenaDB);
  const energy = new RegeneratingAttempts(game, {
    name: 'restoredEnergy',
    record,
    most: mostEnergy,
    aDay: () => ConfigDB.getNumber(Setting.A_DAY),
  });
  const fights = new Map<Player, PlayerFight>();

  const describeEnergy = (player: Player) => {
    const { times: useCount, ...recovery } = energy.restore(player);
    return { useCount, ...recovery };
  };
  // Players without a session get the refill too, but no message.
  tries.listen((player) => {
    energy.refill(player);
    if (player.session) player.push(2067, describeEnergy(player));
  });
  const requireEnergy = (player: Player, amount: number): void => {
    if (energy.restore(player).times < amount) refuse(Refusal.NO_ENERGY);
  };

  // ---- rune fragments

  const isFragment = (id: string): boolean => goods.getRow(id)?.type === UseKind.RUNE_FRAGMENT;
  const fragmentsOf = (player: Player): string[] =>
    goods
      .entries(player, BagType.RUNES)
      .map(({ itemId }) => itemId!)
      .filter(isFragment);
  // Protection ends at the very moment `protectedUntil`, because equal times don't count as
  // protected.
  const isProtected = (player: Player): boolean => record(player).protectedUntil > clock.now;
  const targets = new CaptureTargets(
    game,
    (player, fragment) => !isProtected(player) && goods.count(player, fragment) > 0,
  );

  // Takes the piece from the victim and writes to them, but gives the robber nothing. That is up
  // to the caller: `draw` returns the fragment as a prize, while with a bot from `sendRobber` it
  // is simply gone. The victim must own the fragment.
  function rob(victim: Player, robber: Player, fragment: string): void {
    goods.take(victim, [[fragment, 1]]);
    const content = `${robber.role.name}从您手中夺走了${goods.getRow(fragment)!.name}。使用免战牌可保护碎片。`;
    sendMail(game, victim, { title: '碎片被夺', content });
  }

  /** Draws the prize of a victory: the fragment with a certain chance, or another item. */
  function draw(player: Player, { player: loser, isRobot }: Target, fragment: string): ItemCount {
    const chances = treasureDic[goods.getRow(fragment)!.rareLevel]!;
    // Example for the order of draws: with 0.3 here and an `extrProbability` of 0.5, the fragment
    // comes in 30% of victories, the chest in 0.7 * 0.5 = 35%, and coins in the other 35%.
    const chance = isRobot ? chances.robotProbability : chances.playerProbability;
    // A bot counts as an owner without a look at its bag. A player may have lost the last piece
    // since being chosen, so the count is checked again here; without that, `rob` would try to
    // take what is not there.
    const mayHaveIt = loser.isBot || goods.count(loser, fragment) > 0;
    if (mayHaveIt && game.random() < chance) {
      if (!loser.isBot) rob(loser, player, fragment);
      return [fragment, 1];
    }
    if (game.random() < chances.extrProbability) return [Chest.SILVER, 1];
    return [Currency.COIN, CONSOLATION * coinsOf(player.role.level)];
  }

  function finish(player: Player, target: Target, fragment: string, suc: boolean): void {
    const prize = suc ? [draw(player, target, fragment)] : [];
    player.push(2060, { ...ok, suc, itemDTO: givePrize(game, player, PLACE, prize) });
  }

  /** Decides up to five attacks at once without showing the fights. Stops when the player has won a fragment. */
  function sweep(player: Player, target: Target, fragment: string) {
    const suc: boolean[] = [];
    const itemDTO: ItemDTO[] = [];
    // `suc` holds one result per attack and thus also counts them. While it is empty, `at(-1)` is
    // undefined and the first attack takes place. Results of false, false, true end the loop after
    // three attacks, with two of the five points unspent.
    while (suc.length < PACK && !suc.at(-1)) {
      energy.use(player);
      const prize = draw(player, target, fragment);
      itemDTO.push(...goods.give(player, [prize]));
      // The prize itself tells the result: a chest or coins instead of the fragment count as
      // false.
      suc.push(prize[0] === fragment);
    }
    return { ...ok, suc, itemDTO };
  }

  /** Lets a bot take a rune fragment from a player. Returns false if the player has none or is protected. */
  function sendRobber(victim: Player): boolean {
    const fragments = fragmentsOf(victim);
    const robber = game.pick(players.bots);
    if (isProtected(victim) || fragments.length === 0 || !robber) return false;
    rob(victim, robber, game.pick(fragments)!);
    return true;
  }
  clock.daily(ROBBERY.time, () => {
    for (const player of players.persons) {
      if (game.random() < ROBBERY.chance) sendRobber(player);
    }
  });

  return {
    answers: {
      // The client only reports that the player has opened the screen for captures. That needs no reply.
      1760: () => {},

      2056: (player, { templateId }) => {
        if (!isFragment(templateId)) refuse(Refusal.NO_ITEM);
        const { times: jingli } = energy.restore(player);
        const dto = targets.choose(player, templateId);
        return { ...ok, dto, jingli, buycount: tries.used(player, BOUGHT) };
      },

      2057: (player) => {
        const bought = tries.used(player, BOUGHT);
        // A VIP level without a row allows no purchase, since 0 makes the next check refuse.
        const { energyBuy = 0 } = tables.VIP[player.role.vipLevel] ?? {};
        if (bought >= energyBuy) refuse(Refusal.BOUGHT_UP);
        const price = priceOfEnergy(ConfigDB.getValue(Setting.PRICES)!, bought);
        // Payment comes before the count and the energy, so a player who lacks the diamonds is
        // refused with nothing changed. The price depends on the purchases made before this one.
        goods.take(player, [[Currency.DIAMOND, price]]);
        tries.use(player, BOUGHT);
        energy.restore(player);
        record(player).times += PACK;
        return { ...ok, buycount: bought + 1, jingli: energy.restore(player).times };
      },

      2058: (player, request) => {
        maps.requireField(player);
        const target = targets.require(player, request);
        requireEnergy(player, 1);
        // Paid at the start, after the checks that may refuse. Losing or leaving the fight gives
        // nothing back.
        energy.use(player);
        const fight = new PlayerFight(game, {
          map: MAP,
          sides: [player, target.player],
          isImage: true,
          finish: (winner, _, hasLeft) => {
            if (!hasLeft) finish(player, target, request.templateId, winner === player);
          },
        });
        fights.set(player, fight);
        return { ...ok, jingli: energy.restore(player).times };
      },

      2061: (player, request) => {
        const target = targets.require(player, request);
        if (!target.isRobot) refuse(Refusal.NO_TARGET);
        if (player.role.vipLevel < ConfigDB.getNumber(Setting.SWEEP_VIP)) refuse(Refusal.VIP_LEVEL);
        // The full pack is required even though `sweep` may stop earlier, because its loop spends
        // energy without checking what is left.
        requireEnergy(player, PACK);
        return sweep(player, target, request.templateId);
      },

      2062: (player) => ({ ...ok, time: record(player).protectedUntil }),

      2063: (player, { itemid }) => {
        const hours = lookUp(protections, itemid) ?? refuse(Refusal.NO_ITEM);
        goods.take(player, [[itemid, 1]]);
        const own = record(player);
        // Times add up: with 2 hours left, an item of 8 hours protects for 10 hours from now. Once
        // protection has run out, the old end is ignored and counting starts now.
        own.protectedUntil = Math.max(clock.now, own.protectedUntil) + hours * HOUR;
        return { ...ok, time: own.protectedUntil };
      },

      2064: (player, { itemid }) => {
        const { compose = [] } = tables.GodRune[itemid] ?? {};
        if (compose.length === 0) refuse(Refusal.NO_ITEM);
        const price = compose.map((fragment): ItemCount => [fragment, 1]);
        goods.demand(player, price);
        // Both this check and `demand` come before `take`, so a refusal leaves the fragments in
        // the bag.
        if (!goods.hasRoom(player, [[itemid, 1]])) refuse(Refusal.NO_ROOM);
        goods.take(player, price);
        goods.give(player, [[itemid, 1]]);
        return { ...ok, itemid };
      },

      2065: (player) => {
        fights.get(player)?.leave(player);
        return ok;
      },

      2066: (player) => ({ jingli: energy.restore(player).times }),
      2067: describeEnergy,
    },

    left(player) {
      fights.delete(player);
      targets.forget(player);
    },
    returned: (player) => void fights.delete(player),

    commands: {
      fragments: {
        help: 'Give all fragments of a rune but one: @ fragments 40101',
        // Leaves out the first fragment: of four in `compose`, the last three are given.
        run(player, rune = '40101') {
          const { compose = [] } = tables.GodRune[rune] ?? {};
          if (compose.length === 0) return `没有这种神纹: ${rune}`;
          goods.give(
            player,
            compose.slice(1).map((fragment) => [fragment, 1]),
          );
        },
      },

      rob: {
        help: "Let a bot rob one of the player's rune fragments",
        run: (player) => (sendRobber(player) ? undefined : '没有可夺的碎片'),
      },
    },
  };
};
