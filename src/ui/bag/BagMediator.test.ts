import { expect, it } from 'vitest';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { petGearId } from '#tables/balance/growth';
import { upperFeatures } from '#world/upperFeatures';
import { ask, register, startPlaying } from '../../../test/playing';
import { openScreen, registerScreen } from '../../../test/screens';
import { BagMediator } from './BagMediator';
import { BagService } from './BagService';

await register({ services: { [ServiceId.BAG]: BagService } });
registerScreen(ScreenId.BAG, 8700, BagMediator);

it('a tab that shows the items of two bags sorts them as one list, the rarest first', async () => {
  const { yun } = startPlaying([1050]);
  for (const id of [petGearId(1, 1), petGearId(1, 7), '10002', '12001', '12033']) yun.item(id);
  ask(1050, {});
  const { skin } = await openScreen<BagMediator>(ScreenId.BAG);
  const rarities = [0, 1, 2, 3, 4].map((index) =>
    Number(skin.m_list.itemAt(index)!.m_itemBg.url.at(-1)),
  );
  expect(new Set(rarities).size).toBeGreaterThan(2);
  expect(rarities).toEqual([...rarities].sort((a, b) => b - a));
});

it('adds new items behind the others while the bag is open', async () => {
  const { yun } = startPlaying([1050]);
  yun.item(petGearId(1, 1));
  ask(1050, {});
  const { skin } = await openScreen<BagMediator>(ScreenId.BAG);
  const rarity = (index: number) => skin.m_list.itemAt(index)!.m_itemBg.url.at(-1);
  const first = rarity(0);
  yun.item(petGearId(1, 7));
  ask(1050, {});
  expect(rarity(0)).toBe(first);
  expect(Number(rarity(1))).toBeGreaterThan(Number(first));
});

it('shows a different name for each fragment of the same rune', async () => {
  const { yun } = startPlaying([1050]);
  for (const id of ['401041', '401042', '40104']) yun.item(id);
  ask(1050, {});
  const { skin } = await openScreen<BagMediator>(ScreenId.BAG);
  skin.m_tab.index = 2;
  const names = [0, 1, 2].map((index) => skin.m_txtList.itemAt(index)!.m_txtName.text);
  expect(names.sort()).toEqual(['仙·玄甲纹', '玄甲纹碎片一', '玄甲纹碎片二']);
});

it('removes the arrow that marks better equipment when the hero puts on an even better piece', async () => {
  const { yun } = startPlaying([1050]);
  let tier = 0;
  const getEquipByPart = () => (tier ? { cfg: { level: tier } } : undefined);
  upperFeatures.godEquips = { getEquipByPart } as never;
  yun.item('60102');
  ask(1050, {});
  const { skin } = await openScreen<BagMediator>(ScreenId.BAG);
  skin.m_tab.index = 1;
  const arrows = () => skin.m_txtList.children.filter(({ m_zdlUp }) => m_zdlUp.visible).length;
  const before = arrows();
  tier = 3;
  dispatch(Events.GOD_EQUIP_CHANGED);
  expect(arrows()).toBe(before - 1);
});
