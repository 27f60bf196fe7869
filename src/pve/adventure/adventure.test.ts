import { beforeEach, expect, it, vi } from 'vitest';
import { ticker } from '#engine/time/ticker';
import { Core } from '#framework/core/Core';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import type { HeroVO } from '#world/HeroVO';
import { tap } from '../../../test/finger';
import { stepFrames } from '../../../test/frames';
import { push, sent } from '../../../test/screenBed';
import { goTo, isShown, openScreen, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { AdventureMediator } from './AdventureMediator';
import { AdventureProxy } from './AdventureProxy';
import { AdventureService } from './AdventureService';
import { AdventureTipsMediator } from './AdventureTipsMediator';

facade.registerInlineProxy(AdventureService, ServiceId.ADVENTURE);
registerScreen(ScreenId.ADVENTURE, 8700, AdventureMediator);
registerScreen(ScreenId.ADVENTURE_TIPS, 8700, AdventureTipsMediator);

const [QUESTION, PURCHASE, PATRON_GIFT, DOUBLED_GIFT] = [1, 3, 5, 7];
const refused = { code: { ok: false, code: 3605 } };

beforeEach(async () => {
  fillTables((rows) => {
    rows.add('Item', { id: '10008', name: '白银宝箱' });
    for (const pretype of [QUESTION, PURCHASE, PATRON_GIFT, DOUBLED_GIFT]) {
      rows.add('Adventure', {
        id: pretype,
        name: `奇遇${pretype}`,
        pretype,
        cost: '2:20',
        price: '1:500',
        answer1: '进',
        answer2: '守',
        questionReply1: '锐气可嘉',
        questionReply2: '沉得住气',
      });
    }
  });
  $DD.ani = {};
  singleton(AdventureProxy);
  const moneyMaps = { 10201: { id: '10201', count: 500 }, 10101: { id: '10101', count: 19 } };
  Core.hero = { id: 5, level: 8, moneyMaps } as Partial<HeroVO> as HeroVO;
  goTo(MapType.FIELD);
  for (const id of [ScreenId.ADVENTURE, ScreenId.ADVENTURE_TIPS]) toggle(id, -1);
});

const itemDTO = [{ itemId: '10008', count: 1 }];
async function meet(adventureID: number): Promise<AdventureMediator> {
  push(1801, { adventureID, itemDTO });
  return openScreen(ScreenId.ADVENTURE);
}

it('shows the hint to a random encounter only while one is waiting and the hero is not in a fight', async () => {
  await openScreen(ScreenId.ADVENTURE_TIPS);
  goTo(MapType.TOWER);
  push(1801, { adventureID: PURCHASE });
  expect(isShown(ScreenId.ADVENTURE_TIPS)).toBe(false);
  goTo(MapType.FIELD);
  expect(isShown(ScreenId.ADVENTURE_TIPS)).toBe(true);
  push(1806);
  expect([isShown(ScreenId.ADVENTURE_TIPS), singleton(AdventureProxy).adventureID]).toEqual([
    false,
    0,
  ]);
  push(1801, { adventureID: PURCHASE, adventureState: 1 });
  expect(isShown(ScreenId.ADVENTURE_TIPS)).toBe(false);
});

it('sends the original number of an answer from a shuffled list, and shows the reward for ten seconds', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.9);
  const { skin } = await meet(QUESTION);
  const [first, second] = skin.m_answerList.children;
  expect(first!.title).toBe('A: 守');
  tap(first!);
  expect(sent).toEqual([[1802, { answerIndex: 2 }]]);
  tap(second!);
  push(1802, { itemDTO });
  expect([skin.m_txtQuestion.text, skin.m_btnLingqu.title]).toEqual(['沉得住气', '关闭(10s)']);

  // The next encounter stays hidden until the player has closed the result of this one.
  push(1801, { adventureID: PURCHASE });
  expect(skin.m_txtQuestion.text).toBe('沉得住气');
  stepFrames(9000);
  expect(isShown(ScreenId.ADVENTURE)).toBe(true);
  stepFrames(3000);
  expect(isShown(ScreenId.ADVENTURE)).toBe(false);
  expect(sent).toHaveLength(1);
});

it('keeps the order of the shuffled answers when the server sends the same encounter again', async () => {
  const dice = vi.spyOn(Math, 'random').mockReturnValue(0.9);
  const { skin } = await meet(QUESTION);
  dice.mockReturnValue(0.1);
  push(1801, { adventureID: QUESTION, itemDTO });
  expect(skin.m_answerList.children[0]!.title).toBe('A: 守');
});

it('shows a new encounter and its price in place of the previous one, and ignores a tap meant for that', async () => {
  const { skin } = await meet(DOUBLED_GIFT);
  const enough = skin.m_txtCost.color;
  expect([skin.m_btn_double.visible, skin.m_btn_giveup.visible]).toEqual([true, false]);
  push(1801, { adventureID: PURCHASE, itemDTO });
  expect(resizeMgr.stage.ignoresTouchesUntil).toBeGreaterThan(ticker.now);
  expect([skin.m_txtName.text, skin.m_btnLingqu.title]).toEqual(['奇遇3', '购买']);
  expect([skin.m_txtCost.text, skin.m_txtCost.color === enough]).toEqual(['20', false]);
  tap(skin.m_btnLingqu);
  expect([sent, isShown(ScreenId.ADVENTURE)]).toEqual([[[1806, { db: false }]], false]);
});

it('opens the payment screen if the server refuses a gift that only paying players get', async () => {
  const charge = vi.spyOn(Core, 'charge').mockReturnValue();
  for (const [id, times] of [
    [PURCHASE, 0],
    [PATRON_GIFT, 1],
  ] as const) {
    push(1801, { adventureID: id });
    push(1806, refused);
    expect(charge).toHaveBeenCalledTimes(times);
  }
});
