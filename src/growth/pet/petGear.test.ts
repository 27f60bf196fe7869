import { expect, it } from 'vitest';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { petGrowth } from '#server/game/growth/pet/petGrowth';
import { petGearId } from '#tables/balance/growth';
import { BagService } from '#ui/bag/BagService';
import { ask, register, startPlaying } from '../../../test/playing';
import { pet } from './feature';
import { PetModel } from './PetModel';

const SLOT = 1;
const TIERS = [1, 2, 3, 4, 5, 6, 7];
/** Returns the number of pieces of tier 1 that a piece of a tier is worth. */
const worth = (tier: number): number => (tier > 0 ? 3 ** (tier - 1) : 0);

await register({ services: { [ServiceId.BAG]: BagService } }, pet);

it('merging makes exactly the piece of pet gear that the screen has announced, and wastes no other piece', () => {
  const { bed, yun } = startPlaying([1050, 1775]);
  const { goods } = bed.game;
  const { gear } = petGrowth(yun.player);
  const count = (tier: number) => goods.count(yun.player, petGearId(SLOT, tier));
  const sum = () => TIERS.reduce((all, tier) => all + count(tier) * worth(tier), 0);
  const shown = () => singleton(PetModel).getVOByPart(SLOT);
  const counts = [0, 1, 2, 4, 9];
  let composed = 0;
  for (const worn of [0, 1, 2, 3, 6, 7]) {
    for (const low of counts) {
      for (const middle of counts) {
        for (const high of [0, 1, 3]) {
          gear[SLOT] = worn;
          [low, middle, high].forEach((many, index) => {
            const id = petGearId(SLOT, index + 1);
            if (many > 0) goods.give(yun.player, [[id, many]]);
          });
          singleton(PetModel).slotEquip.clear();
          for (const cmd of [1050, 1775]) ask(cmd, {});
          const what = `${worn} on, ${low}, ${middle} and ${high} in the bag`;
          const before = sum() + worth(worn);
          const { status, vo } = shown();
          const price = singleton(PetModel).getPrice(SLOT);
          const named = price?.piece.cfg.level ?? 0;
          const has = [low, middle, high][named - 1] || named === worn;
          if (price && before > 0) expect(has, `${what}, ${named} named`).toBeTruthy();
          ask(1777, { slot: SLOT });
          expect(gear[SLOT], what).toBe(status ? vo!.cfg.level : worn);
          expect(price ? price.owned >= price.needed : false, what).toBe(status);
          expect(sum() + worth(gear[SLOT]!), what).toBe(before);
          if (status) composed++;
          for (const tier of TIERS) {
            if (count(tier) > 0) goods.take(yun.player, [[petGearId(SLOT, tier), count(tier)]]);
          }
        }
      }
    }
  }
  expect(composed).toBeGreaterThan(100);
});
