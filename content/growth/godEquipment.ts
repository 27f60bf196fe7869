import { ScreenId } from '#framework/core/ScreenId';
import { gainsAt } from '#tables/balance/gains';
import { growthLines } from '#tables/balance/growth';
import type { ItemPicture } from '#tools/art/icons/items';
import type { World } from '../World';

const { steps, price, material, opens } = growthLines.god;

/** Names, pictures and descriptions of the god equipment for the slots 1 to 8 */
const pieces: readonly (readonly [name: string, picture: ItemPicture, describe: string])[] = [
  ['诛仙剑', 'godblade', '上古神兵，锋芒可断山河。'],
  ['紫绶仙衣', 'godrobe', '仙霞织就，万法难侵。'],
  ['玄龟护腕', 'godbracers', '玄龟之甲所制，坚不可摧。'],
  ['踏云履', 'godboots', '足踏祥云，一步千里。'],
  ['九凤冠', 'godhelmet', '九凤朝阳，神光护体。'],
  ['乾坤玉坠', 'godnecklace', '内藏乾坤，灵气不绝。'],
  ['混元戒', 'godring', '混元一气，暗藏杀机。'],
  ['捆仙带', 'godbelt', '可缚神仙，亦护真身。'],
];

/** Returns the id of a piece of god equipment. "60103" is tier 3 for slot 1. */
export const godId = (part: number, tier: number): string => String(60000 + 100 * part + tier);

/**
 * Returns the piece of god equipment that every twentieth stage gives as a reward. It is about a tier higher than what
 * the hero can forge by then.
 */
export function godPieceOf(stage: number): string | undefined {
  const far = stage - opens;
  if (far < 0 || far % 20 !== 0) return undefined;
  return godId(1 + ((far / 20) % pieces.length), 2 + Math.floor(far / 25));
}

export function addGodEquipment(world: World): void {
  pieces.forEach(([name, url, describe], index) => {
    const part = index + 1;
    for (let tier = 1; tier <= steps; tier++) {
      world.add('Artifact', {
        id: godId(part, tier),
        name,
        describe,
        equipPart: part,
        // Every third tier has a rarer look, up to the highest rarity.
        rareLevel: 3 + Math.floor((tier - 1) / 3),
        level: tier,
        ...gainsAt('god', part, tier),
        getUrl: `godequips:打造:${ScreenId.GOD_EQUIPS}`,
        url,
        dropUrl: url,
      });
      world.add('ArtifactAdvanced', {
        id: 100 * part + tier,
        part,
        level: tier,
        expend: [material, price(tier)],
      });
    }
  });
}
