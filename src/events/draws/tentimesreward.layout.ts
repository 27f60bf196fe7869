// Package "tentimesreward": results of a treasure hunt or a lottery
import { component, group, loader, row, shape } from '#engine/ui/layout';
import { bright, c, g, rarity, Slot, title } from '#layouts/lib';
import { burst, rareWord, resultParts, turningCard } from '#layouts/parts/drawnCards';

/** Face of a card, in the colour of its rarity. */
const face = (level: keyof typeof rarity) =>
  component({ w: 112, h: 150 })({
    rim: shape({ cover: true, fill: g.gold, radius: 12 }),
    ground: shape({ cover: 4, fill: [rarity[level][0], c.night], radius: 9 }),
  });
export const face1 = face(1);
export const face2 = face(2);
export const face3 = face(3);
export const face4 = face(4);
export const face5 = face(5);
export const face6 = face(6);
export const face7 = face(7);
export const RewardCard = turningCard({
  m_ground: loader({ cover: true }),
  m_slot: Slot({ center: 'x', y: 14 }),
  m_txtName: bright('', { x: 2, right: 2, bottom: 12, size: 18, textAlign: 'center' }),
});

export const LoneCard = component({ w: 112, h: 150 })({ m_card: RewardCard() });

export const TenTimesReward = component({ w: 632, h: 580 })({
  ...resultParts,
  name: title('获得奖励', { center: 'x', y: 34, size: 44 }),
  upper: row({ center: 'x', y: 122, gap: 8 })({
    m_card0: RewardCard(),
    m_card1: RewardCard(),
    m_card2: RewardCard(),
    m_card3: RewardCard(),
    m_card4: RewardCard(),
  }),
  // Card for a single draw, which is larger than those for ten.
  m_lone: LoneCard({ center: true, scale: 1.65, pivot: [0.5, 0.5] }),
  lower: row({ center: 'x', y: 302, gap: 8 })({
    m_card5: RewardCard(),
    m_card6: RewardCard(),
    m_card7: RewardCard(),
    m_card8: RewardCard(),
    m_card9: RewardCard(),
  }),
});

export const RareCard = component({ w: 220, h: 220 })({
  disc: group({ cover: true })({
    rim: shape({ cover: true, fill: g.gold, round: true, shadow: 16 }),
    ground: shape({ cover: 10, fill: g.dream, round: true }),
  }),
  m_slot: Slot({ x: 66, y: 66, scale: 1.6, pivot: [0.5, 0.5] }),
});
export const TenSuperReward = component({ w: 600, h: 600 })({
  ...burst,
  m_card: RareCard({ center: true }),
  name: rareWord(''),
});
