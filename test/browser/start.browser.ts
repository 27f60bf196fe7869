import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import type { NativeBridgeStub } from '#server/page/NativeBridgeStub';
import { gamePage } from '#tools/site/gamePage';
import { LocalGame } from '#tools/site/LocalGame';
import { openSite, type Site } from './browser';
import { builtGame } from './builtGame';
import { GamePage } from './GamePage';
import type { Lookout } from './lookout';

declare const ExternalInterface: NativeBridgeStub;
declare const game: Lookout;

const FIRST_MAP = 1001;
const RECONNECTING = '网络链接状态已断开，正重连中......';
const KICKED = '你的账号已在其他地方登录';
const BUSY = '服务器繁忙，请稍后重试';

const local = new LocalGame({ remembers: true });
let site: Site;

beforeAll(async () => {
  await local.startServer();
  site = await openSite([local.plugin, await builtGame()]);
}, 120_000);
afterEach(async () => {
  local.endpoints.recover();
  await site.closePages();
});
afterAll(async () => {
  await site.close();
  await local.gameServer.stop();
});

it('a new player names a hero, reaches the first map, reconnects, and goes straight to the map the next time', async () => {
  const game = await GamePage.open(site, 'ann');
  await game.reach(19);
  const name = await game.text(ScreenId.CREATE_ROLE, 'm_txtName');
  await game.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  expect(await game.onMap()).toEqual({ name, level: 1, map: FIRST_MAP });
  expect(site.errors).toEqual([]);

  await local.gameServer.stop();
  await game.shows(ScreenId.ALERT, 'm_txtMessage', RECONNECTING);
  await local.startServer();
  await expect.poll(() => local.gameServer.receivedOf(1003).length).toBe(1);
  await game.shows(ScreenId.ALERT, 'm_txtMessage', undefined);
  site.errors.length = 0;

  await game.load();
  await game.tap(ScreenId.SERVER, 'm_btnStart');
  expect(await game.onMap()).toEqual({ name, level: 1, map: FIRST_MAP });
  expect(game.steps).not.toContain(19);
  expect(site.errors).toEqual([]);
});

it('a new player who taps the visible buttons reaches the first map although every request fails twice', async () => {
  const manifest = await (await fetch(`${site.url}manifest.json`)).text();
  const failures = new Map<string, number>();
  const order: string[] = [];
  const game = await GamePage.open(site, 'bob', async (page) => {
    page.on('websocket', () => order.push('game server'));
    await page.route('**', (route) => {
      const { pathname, search } = new URL(route.request().url());
      const isOfThePage = /^\/$|manifest|lookout|scripts/.test(pathname);
      if (isOfThePage || manifest.includes(pathname.slice(1))) return route.continue();
      const [action] = /c=\w+&a=\w+/.exec(search) ?? [''];
      const count = failures.get(pathname + action) ?? 0;
      failures.set(pathname + action, count + 1);
      if (pathname.endsWith('login.aspx')) order.push(count < 2 ? 'no gate' : 'gate');
      return count < 2 ? route.abort() : route.continue();
    });
  });
  await game.tapWhatShows([ScreenId.SERVER, 'm_btnStart'], [ScreenId.CREATE_ROLE, 'm_btnCreate']);
  expect(await game.onMap()).toMatchObject({ level: 1, map: FIRST_MAP });
  expect(order.slice(0, 4)).toEqual(['no gate', 'no gate', 'gate', 'game server']);
});

it("shows a message if the website's security policy forbids code that is generated at runtime", async () => {
  const isStart = ({ pathname }: URL) => pathname === '/';
  const policy = { 'content-security-policy': "script-src 'self' 'unsafe-inline'" };
  const { page, log } = await GamePage.visit(site, site.url, 'eve', (opened) =>
    opened.route(isStart, async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, headers: { ...response.headers(), ...policy } });
    }),
  );
  await page.getByText('此页面的安全策略不允许运行游戏').waitFor();
  expect(log.join()).toContain("'unsafe-eval'");
});

it('the player can try again after a cancelled login, and the start continues only once after a successful one', async () => {
  const game = await GamePage.open(site, 'cat', (page) =>
    page.addInitScript(() => {
      ExternalInterface.cancelledLogins = 2;
    }),
  );
  const toast = game.page.getByText('只有登陆后才能进入游戏.');
  for (let cancelled = 1; cancelled <= 2; cancelled++) {
    await toast.waitFor();
    await toast.evaluate((element) => element.remove());
    await game.tapLoadingButton();
  }
  await game.reach(19);
  expect(game.steps.filter((step) => step === 13)).toHaveLength(1);
});

it('the player can still start the game after the app and the list of servers have sent invalid data', async () => {
  local.endpoints.reply(/^Config.read$/, '{"errcode":0,"KVList":"{}"}');
  local.endpoints.reply(/login.aspx/, '<html>');
  const game = await GamePage.open(site, 'dan', (page) =>
    page.addInitScript(() => {
      ExternalInterface.loginData = 'no json';
    }),
  );
  for (const loginData of ['null', '{"token":"dan","successcb":1}']) {
    await game.logs('登陆失败');
    game.log.length = 0;
    await game.page.evaluate((data) => {
      ExternalInterface.loginData = data;
    }, loginData);
    await game.tapLoadingButton();
  }
  await game.reach(14);
  expect(await game.serverName()).toBe(BUSY);
  local.endpoints.recover();
  await game.tap(ScreenId.SERVER, 'm_btnStart');
  await game.reach(19);
});

it.each([
  ['which already shows the map', false],
  ['which is still loading', true],
])('a login on another device ends the game on the first device, %s', async (_, isLoading) => {
  const user = isLoading ? 'eve' : 'fay';
  const first = await GamePage.open(site, user, async (page) => {
    if (isLoading) await page.route('**/mini.jpg*', () => {});
  });
  await first.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await first.skipStory();
  await first.logs('enterMap complete');
  const second = await GamePage.open(site, user);
  await second.tap(ScreenId.SERVER, 'm_btnStart');
  await second.onMap();
  await first.shows(ScreenId.ALERT, 'm_txtMessage', KICKED);
  const sessions = [...local.gameServer.sessions].filter(({ userId }) => userId === `open-${user}`);
  expect(sessions).toHaveLength(1);
  await first.tap(ScreenId.ALERT, 'm_btnOk1');
  await first.page.waitForFunction('!window.game');
});

it('reports the start and the result of each purchase to the company that runs the game', async () => {
  const buyer = await GamePage.open(site, 'gil');
  await buyer.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await buyer.onMap();
  const clicks = () => local.endpoints.reports.filter(({ kind }) => kind === '11/31');
  const buy = (payResult: string) =>
    buyer.page.evaluate((result) => {
      ExternalInterface.payResult = result;
      game.excutePayWay(6, 1001, '60元宝');
    }, payResult);
  await buy('{"errcode":0}');
  await expect.poll(clicks).toHaveLength(2);
  // A tap that follows at once counts as a double tap and is ignored.
  await expect
    .poll(async () => {
      await buy('{"errcode":1,"errmsg":"cancelled"}');
      return clicks();
    })
    .toHaveLength(4);
  expect(clicks().map(({ body }) => [body.button_name, body.button_subname])).toEqual([
    ['charge', 'begin'],
    ['charge', 'success'],
    ['charge', 'begin'],
    ['charge', 'error'],
  ]);
});

it('the development server runs the game directly from its source files', async () => {
  const sources = await openSite([gamePage, local.plugin]);
  const page = await sources.newPage();
  const created = page.waitForEvent('console', (line) => line.text().endsWith('step=19'));
  await page.goto(sources.url);
  await created;
  expect(sources.errors).toEqual([]);
  await sources.close();
});
