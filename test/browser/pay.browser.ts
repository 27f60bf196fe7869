import { afterAll, beforeAll, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { LocalGame } from '#tools/site/LocalGame';
import { openSite, type Site } from './browser';
import { builtGame } from './builtGame';
import { GamePage } from './GamePage';
import type { Lookout } from './lookout';

declare const game: Lookout;

/** A day of the server with sales of packs and bags. */
const SALES = 9;

const local = new LocalGame({ remembers: true });
let site: Site;
let buyer: GamePage;

beforeAll(async () => {
  await local.startServer();
  const { clock } = local.gameServer.game;
  clock.skip(clock.startOf(SALES) - clock.now);
  site = await openSite([local.plugin, await builtGame()]);
  buyer = await GamePage.open(site, 'hua');
  await buyer.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await buyer.onMap();
}, 180_000);
afterAll(async () => {
  await site.close();
  await local.gameServer.stop();
});

const diamonds = () => local.store.find('open-hua', 1)!.diamond;
const orders = () => local.endpoints.servedTo('Pay.preOrder').length;

/** Taps a price repeatedly until the app shows its payment page. */
async function order(goodsId: number): Promise<void> {
  const tap = (id: number) => {
    for (let time = 0; time < 10; time++) game.excutePayWay(6, id, '60元宝');
  };
  await expect
    .poll(async () => {
      await buyer.page.evaluate(tap, goodsId);
      return buyer.page.locator('#pay-sheet').count();
    })
    .toBe(1);
}

const choose = (button: string) =>
  buyer.page.locator('#pay-sheet').getByRole('button', { name: button, exact: true }).click();

it('delivers each purchase exactly once, and nothing without a payment, whatever fails in between', async () => {
  const before = diamonds();
  const expectGain = (sum: number) => expect.poll(() => diamonds() - before).toBe(sum);
  for (const ending of ['取消', '支付被拒绝']) {
    await order(1001);
    await choose(ending);
  }
  expect(orders()).toBe(2);

  // The first purchase also gives a bonus, and the rewards of the offer for the first top-up.
  await order(1001);
  await choose('已支付，但没有回音');
  await expectGain(240);

  await order(1001);
  local.endpoints.disturb(/Pay\.paid/, 'cut');
  await choose('支付');
  await local.gameServer.stop();
  await local.startServer();
  expect(diamonds() - before).toBe(240);
  local.endpoints.recover();
  await expectGain(300);

  await order(1001);
  local.gameServer.dropAll();
  await choose('支付');
  await expectGain(360);

  await order(2001);
  await choose('支付');
  await expect.poll(() => buyer.page.evaluate(() => game.Core.hero!.vipLevel)).toBe(2);

  // Buys a pack (5030) and a bag of items (6012), too, which are on sale on this day.
  for (const [goodsId, sum] of [
    [5030, 660],
    [6012, 900],
  ] as const) {
    await order(goodsId);
    await choose('支付');
    await expectGain(sum);
  }
  expect(orders()).toBe(8);
});
