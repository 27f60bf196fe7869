import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { growthLines } from '#tables/balance/growth';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { GodRuneVO } from '#tables/rune/GodRuneVO';
import * as alert from '#ui/alert/alert';
import { BagProxy } from '#ui/bag/BagProxy';
import { BagService } from '#ui/bag/BagService';
import { line } from '../../../test/field';
import { stepFrame } from '../../../test/frames';
import { ask, register, startPlaying, tap, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import { godRune } from './feature';
import type { GodRuneChangeMediator } from './GodRuneChangeMediator';
import type { GodRuneMediator } from './GodRuneMediator';
import { GodRuneModel, RuneCheck } from './GodRuneModel';
import type { RunePhagocytosisMediator } from './RunePhagocytosisMediator';

const { GOD_RUNE, GOD_RUNE_CHANGE, RUNE_PHAGOCYTOSIS } = ScreenId;
const [WEAR, STRENGTHEN, REFINE] = [0, 1, 2];
/** Two runes for the second slot, a pill, and the stone for refinement. */
const [COMMON, RARE, PILL, ORE] = ['40201', '40204', '13702', '11311'];
const OTHER_PART = '40103';

const { price } = growthLines.rune;
const ore = growthLines.runeRefine.price(1);

await register({ services: { [ServiceId.BAG]: BagService } }, godRune);

let told: unknown[];

beforeEach(() => {
  ({ told } = startPlaying([1050, 2053]));
});
afterEach(() => {
  for (const id of [GOD_RUNE, GOD_RUNE_CHANGE, RUNE_PHAGOCYTOSIS]) toggle(id, -1);
});

function give(...items: [id: string | undefined, count: number][]): void {
  for (const [id, count] of items) {
    type(`@ item ${id} ${count}`);
  }
}
const model = () => singleton(GodRuneModel);
const runesOf = (id: string | undefined) =>
  singleton(BagProxy).getItemVOsByItemID(id!) as GodRuneVO[];
const plain = (text: string) => text.replace(/\[.*?\]/g, '').trim();

it('the experience value of a rune includes everything that was spent on its levels and its refinement', () => {
  give([RARE, 1]);
  const [rune] = runesOf(RARE);
  Object.assign(rune!, { strengthenlevel: 3, strengthenExp: 40, refinelevel: 2 });
  // Experience of the rune itself, of its current and its earlier levels, and of two copies.
  expect(model().getRuneExp(rune!)).toBe(400 + 40 + (price(2) + price(3)) + 2 * 400);
});

it('equips the best runes with one tap, and lists all runes in the bag that fit a slot', async () => {
  const { skin } = await openScreen<GodRuneMediator>(GOD_RUNE);
  tap(skin.m_btn_change);
  expect(told).toEqual(['无可替换神纹']);
  give([COMMON, 1], [RARE, 1]);
  expect(model().checkType(RuneCheck.WEAR)).toBe(true);
  tap(skin.m_btn_change);
  expect(skin.m_icon_1.m_txt_name.text).toBe('仙·破军纹');
  expect(Number(skin.m_zdl.m_txtZdl.text)).toBeGreaterThan(0);
  expect(model().checkType(RuneCheck.WEAR)).toBe(false);

  const list = await openScreen<GodRuneChangeMediator>(GOD_RUNE_CHANGE);
  list.updateItems(singleton(GoodsConfigParse).getItemVOByArr([RARE, 1]) as GodRuneVO);
  stepFrame();
  // A rune that is only a reward can't be worn.
  expect(list.skin.m_list.children.map((row) => row.m_txtName.text)).toEqual(['凡·破军纹']);
  list.updateItems(model().slotRunes[2]!);
  stepFrame();
  const rows = list.skin.m_list.children;
  expect(rows.map((row) => [row.m_txtName.text, row.m_tip.visible, row.m_btnBuy.visible])).toEqual([
    ['仙·破军纹', true, false],
    ['凡·破军纹', false, true],
  ]);
  tap(rows[1]!.m_btnBuy);
  expect(skin.m_icon_1.m_txt_name.text).toBe('凡·破军纹');
  expect(runesOf(RARE)).toHaveLength(1);
});

it('spends the selected items to raise the level of a rune', async () => {
  give([RARE, 1]);
  ask(2052, {});
  give([COMMON, 2], [PILL, 10]);
  const screen = await openScreen<GodRuneMediator>(GOD_RUNE);
  const { skin } = screen;
  screen.setTab(STRENGTHEN);
  stepFrame();
  expect([skin.m_equiplist.count, model().curRonglian.length]).toEqual([10, 10]);
  expect(model().curRonglian.every(({ cfg }) => cfg.id === PILL)).toBe(true);

  tap(skin.m_equiplist.children[0]!.m_btn_close);
  expect(skin.m_txt_curbar.text).toBe(`经验：1800/${price(2)}`);
  expect(skin.m_equiplist.children[0]!.m_click.visible).toBe(true);
  const opened = vi.spyOn(facade, 'executeMediator');
  tap(skin.m_equiplist.children[0]!.m_click);
  expect(opened.mock.calls.map(([id]) => id)).toContain(RUNE_PHAGOCYTOSIS);
  const power = model().curRune!.zdl;
  const promised = Number(plain(skin.m_txt_addlevel.text).split('+')[1]);
  const before = model().curRune!.strengthenInfo!.atk;
  tap(skin.m_btn_qianghua);
  let [level, left] = [1, 1800];
  while (left >= price(level + 1)) left -= price(++level);
  const { strengthenlevel, strengthenExp } = model().curRune!;
  expect([strengthenlevel, strengthenExp]).toEqual([level, left]);
  expect(model().curRune!.strengthenInfo!.atk - before).toBe(promised);
  expect(model().curRune!.zdl).toBeGreaterThan(power);
  expect(runesOf(PILL)).toHaveLength(1);
  expect(skin.m_txt_curbar.text).toBe(`经验：${left + 200 + 2 * 50}/${price(level + 1)}`);

  type('@ raise rune 99');
  screen.setTab(WEAR);
  screen.setTab(STRENGTHEN);
  expect(skin.m_txt_curbar.text).toBe('已满级');
});

it('asks the player before a refined rune is used up to strengthen another one', async () => {
  give([RARE, 1]);
  ask(2052, {});
  give([COMMON, 2], [PILL, 10]);
  const [refined] = runesOf(COMMON);
  refined!.refinelevel = 1;
  model().curRune = model().slotRunes[2];
  const screen = await openScreen<RunePhagocytosisMediator>(RUNE_PHAGOCYTOSIS);
  const { skin } = screen;
  screen.updateRonglianItem();
  stepFrame();
  const tick = (index: number) => {
    skin.m_list.scrollTo(index);
    stepFrame();
    const item = model().findRonglian()[index]!;
    const row = skin.m_list.children.find(({ m_txtName, m_txt_exp }) =>
      [item.getName(), `经验:${model().getAllRonglianExp([item])}`].every((text) =>
        [m_txtName.text, m_txt_exp.text].includes(text),
      ),
    )!;
    tap(row.m_ck_ronglian);
  };
  const asked = vi.spyOn(alert, 'showAlert').mockImplementation(() => {});
  const index = model().findRonglian().indexOf(refined!);
  tick(index);
  expect(asked).toHaveBeenCalledOnce();
  expect(plain(skin.m_txt_exp.text)).toBe('获得经验:0');
  asked.mock.calls[0]![0].callback!(1 as never, undefined as never);
  expect(plain(skin.m_txt_exp.text)).toBe('获得经验:50');
  tap(skin.m_btn_ok);
  expect(model().curRonglian).toEqual([refined]);
});

it('refines a rare rune only while the bag contains a copy of the rune and enough stones', async () => {
  give([RARE, 1], [OTHER_PART, 1]);
  ask(2052, {});
  give([RARE, 1], [ORE, ore - 1], [OTHER_PART, 1]);
  expect(model().checkStrengthRune(1)).toBe(true);
  const screen = await openScreen<GodRuneMediator>(GOD_RUNE);
  const { skin } = screen;
  screen.setTab(REFINE);
  expect([skin.m_txt_cost1.text, skin.m_txt_cost2.text]).toEqual(['1/1', `${ore - 1}/${ore}`]);
  tap(skin.m_btn_cost);
  expect([told, model().checkType(RuneCheck.REFINE)]).toEqual([['精炼材料不足'], false]);
  give([ORE, 1]);
  expect([skin.m_txt_cost2.text, model().checkType(RuneCheck.REFINE)]).toEqual([
    `${ore}/${ore}`,
    true,
  ]);
  tap(skin.m_btn_cost);
  expect(model().slotRunes[2]!.refinelevel).toBe(1);
  expect(skin.m_txt_cost1.text).toBe('0/1');
});

it('quick repeated taps on the button that strengthens a rune do not spend the same items twice', async () => {
  give([RARE, 1]);
  ask(2052, {});
  give([PILL, 20]);
  const screen = await openScreen<GodRuneMediator>(GOD_RUNE);
  screen.setTab(STRENGTHEN);
  const { answer } = line;
  const waiting: [cmd: number, record: object][] = [];
  line.answer = (cmd, record) => waiting.push([cmd, record]);
  for (let taps = 0; taps < 3; taps++) tap(screen.skin.m_btn_qianghua);
  line.answer = answer;
  for (const request of waiting) ask(...request);
  expect([told, runesOf(PILL).length]).toEqual([[], 10]);
  // After the answer, the next ten can be devoured.
  tap(screen.skin.m_btn_qianghua);
  expect(runesOf(PILL)).toHaveLength(0);
});

it('a late answer about a strengthened rune does not select that rune after a change of the tab', async () => {
  give([COMMON, 1]);
  ask(2052, {});
  give([PILL, 1]);
  const screen = await openScreen<GodRuneMediator>(GOD_RUNE);
  screen.setTab(REFINE);
  const { guid } = model().slotRunes[2]!;
  ask(2054, { guid, guidArr: [runesOf(PILL)[0]!.guid] });
  expect(model().curRune).toBeUndefined();
  expect(model().slotRunes[2]!.strengthenlevel).toBe(2);
  screen.setTab(WEAR);
});

it('preselects a rune that can be strengthened, and otherwise the best one that the hero wears', () => {
  give([COMMON, 1], [OTHER_PART, 1]);
  ask(2052, {});
  expect(model().findRune()!.rareLevel).toBe(4);
  expect(model().findRune(5)).toBeUndefined();
  give([COMMON, 1]);
  expect(model().findRune()!.itemId).toBe(COMMON);
});
