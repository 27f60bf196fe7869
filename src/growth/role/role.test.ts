import { afterEach, beforeEach, expect, it } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { upperLayers } from '#framework/upperLayers';
import { growthLines } from '#tables/balance/growth';
import { Badge } from '#ui/badges/badges';
import { BagService } from '#ui/bag/BagService';
import { EquipService } from '#ui/equip/EquipService';
import { upperFeatures } from '#world/upperFeatures';
import { ask, doubleTap, register, startPlaying, tap, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import { godEquips } from '../godequips/feature';
import type { GodEquipsMediator } from '../godequips/GodEquipsMediator';
import { shengti } from '../holybody/feature';
import type { ShengtiMediator } from '../holybody/ShengtiMediator';
import { role } from './feature';
import type { RoleMediator } from './RoleMediator';

const { ROLE, GOD_EQUIPS, SHENGTI, FASHION } = ScreenId;
const [FRAGMENT, PILL] = ['12003', '12004'];

await register(
  { services: { [ServiceId.BAG]: BagService, [ServiceId.EQUIP]: EquipService } },
  godEquips,
  shengti,
  role,
);
godEquips.firstConnection!();

const { god, body } = growthLines;
let told: unknown[];

beforeEach(() => {
  ({ told } = startPlaying([1050, 1502, 2681, 2721]));
});
afterEach(() => {
  for (const id of [ROLE, GOD_EQUIPS, SHENGTI]) toggle(id, -1);
});

it('upgrades a piece of god equipment tier by tier, or puts on a better piece from the bag', async () => {
  const { skin } = await openScreen<GodEquipsMediator>(GOD_EQUIPS);
  const state = () => ({
    pieces: [skin.m_item0, skin.m_item1]
      .filter(({ visible }) => visible)
      .map(({ m_txtLv }) => m_txtLv.text),
    button: skin.m_btnUpgrade.visible && skin.m_btnUpgrade.title,
    cost: skin.m_costInfo.visible && skin.m_costInfo.m_need_item.m_txt_count.text,
  });
  expect(state()).toEqual({ pieces: ['1阶诛仙剑'], button: '打  造', cost: '0/4' });
  doubleTap(skin.m_btnUpgrade);
  expect(told).toEqual([5202]);

  type(`@ item ${FRAGMENT} ${god.price(1) + 1}`);
  doubleTap(skin.m_btnUpgrade);
  expect(state()).toEqual({
    pieces: ['1阶诛仙剑', '2阶诛仙剑'],
    button: '打  造',
    cost: `1/${god.price(2)}`,
  });

  type('@ item 60104 1');
  expect(godEquips.badges![Badge.GOD_EQUIPS]!()).toBe(true);
  const [first] = skin.m_equipList.children;
  expect([state().button, state().cost, first!.m_lvup.visible]).toEqual(['穿  戴', false, true]);
  type(`@ item ${FRAGMENT} ${god.price(5)}`);
  doubleTap(skin.m_btnUpgrade);
  expect(state().pieces).toEqual(['4阶诛仙剑', '5阶诛仙剑']);
  expect(upperFeatures.godEquips!.getHuishouList().map(({ cfg }) => cfg.id)).toEqual(['60101']);

  type('@ raise god 15');
  expect(godEquips.badges![Badge.GOD_EQUIPS]!()).toBe(false);
  ask(2683, { slot: 1 });
  toggle(GOD_EQUIPS, -1);
  await openScreen(GOD_EQUIPS);
  expect(state()).toEqual({ pieces: ['15阶诛仙剑'], button: false, cost: false });
});

it("upgrades each part of the hero's holy body (a set of permanent bonuses) separately", async () => {
  const { skin } = await openScreen<ShengtiMediator>(SHENGTI);
  const lines = () =>
    skin.m_attrList.children.map(({ m_txtCur, m_txtNext }) =>
      [m_txtCur, m_txtNext].map(({ text }) => text.replace(/\[.*?\]/g, '')),
    );
  expect([skin.m_txtLv.text, skin.m_zdl.m_txtZdl.text]).toEqual(['0', '0']);
  expect(lines().at(-1)).toEqual(['伤害减免：0%', '伤害减免：0.2%']);
  tap(skin.m_btnAttr);
  tap(skin.m_btnLevelup);
  expect(told).toEqual(['当前未有圣体升过级', '材料不足']);

  type(`@ item ${PILL} ${body.price(1) + 3}`);
  tap(skin.m_btnLevelup);
  expect([skin.m_txtLv.text, skin.m_costInfo.m_txtItemCount.text]).toEqual([
    '1',
    `3/${body.price(2)}`,
  ]);
  expect(lines().at(-1)).toEqual(['伤害减免：0.2%', '伤害减免：0.4%']);
  tap(skin.m_tabList.itemAt(4)!);
  expect([skin.m_txtLv.text, lines().at(-1)]).toEqual(['0', ['伤害加成：0%', '伤害加成：0.2%']]);
});

it('puts on all better equipment with one tap, and tells when a locked feature will unlock', async () => {
  upperLayers.checkModuleOpenByPanelID = (id) => id !== FASHION && id !== GOD_EQUIPS;
  upperLayers.getUnlockText = () => '以后开启';
  ask(1501, {});
  const { skin } = await openScreen<RoleMediator>(ROLE);
  const arrows = () => skin.m_roleEquipList.children.filter(({ m_zdlUp }) => m_zdlUp.visible);
  tap(skin.m_btnZhuangbei);
  expect(told).toEqual(['无可替换装备']);

  type('@ item 20105 1');
  expect(arrows()).toHaveLength(1);
  tap(skin.m_btnZhuangbei);
  expect(arrows()).toHaveLength(0);

  const icons = skin.m_gongnengList.children.map(({ m_icon }) => m_icon.url);
  expect(icons.slice(0, 3)).toEqual([
    'ui://role/gongneng1_2',
    'ui://role/gongneng2_1',
    'ui://role/gongneng3_2',
  ]);
  told.length = 0;
  tap(skin.m_gongnengList.itemAt(0)!);
  tap(skin.m_btnShenzhuang);
  expect(told).toEqual(['以后开启', '以后开启']);
});
