import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import type { TextField } from '#engine/text/TextField';
import type { UIObject } from '#engine/ui/UIObject';
import type { Mediator } from '#framework/modules/Mediator';
import type { Frame } from '#tools/screens/page';
import { openSite, type Site } from './browser';
import { builtPage } from './builtPage';

declare const frame: Frame;
type ScreenName = keyof Frame['ids'];

let site: Site;
let page: Page;

/** Loads the page again, so that the package of no screen is loaded. */
async function start(): Promise<void> {
  await page?.close();
  page = await site.open('screens.html');
  await page.waitForFunction('window.frame?.facade.mm.getCfg(8).showState === 2');
}

beforeAll(async () => {
  site = await openSite([await builtPage('screens.html')]);
  await start();
});
afterEach(() =>
  page.evaluate(() => {
    const { main, shared, ...others } = frame.ids;
    for (const id of Object.values(others)) frame.toggle(id, -1);
  }),
);
afterAll(() => site.close());

/**
 * Taps a part of a screen: `tap('shop', 'm_panelTop.m_btnBack')`. Waits for parts that cover it, such as the fading
 * background of a popup.
 */
async function tap(screen: ScreenName, path: string): Promise<void> {
  const look = ([screen, path]: readonly [ScreenName, string]) => {
    const { skin } = frame.facade.getMediatorSync<Mediator<any>>(frame.ids[screen])!;
    const part: UIObject = path.split('.').reduce((parent, name) => parent[name], skin);
    part.settleLayout();
    const { x, y, width, height } = part.display.getBounds(frame.stage);
    const place = [x + width / 2, y + height / 2] as const;
    return part.display.contains(frame.stage.hitTest(...place)) && place;
  };
  const place = await page.waitForFunction(look, [screen, path] as const);
  await page.touchscreen.tap(...((await place.jsonValue()) as [number, number]));
}

const isShown = (id: number) =>
  page.evaluate((id) => frame.facade.mm!.getCfg(id)!.showState === 2, id);

/** Returns the open screens, except for the permanent ones. */
const shown = () =>
  page.evaluate(() => {
    const { shared, ...ids } = frame.ids;
    return Object.entries(ids)
      .filter(([, id]) => frame.facade.mm!.getCfg(id)!.showState === 2)
      .map(([name]) => name);
  });

/** Returns the value at a path in a screen's component, such as `m_txtName.text`. */
const skinOf = (screen: ScreenName, path: string) =>
  page.evaluate(
    ([screen, path]) => {
      const { skin } = frame.facade.getMediatorSync<Mediator<any>>(frame.ids[screen])!;
      return path.split('.').reduce((parent, name) => parent[name], skin);
    },
    [screen, path] as const,
  );

/** Returns the floating messages from top to bottom. */
const tips = () =>
  page.evaluate(() => {
    const lines = frame.layerTree.getLayer(9000)!.children;
    return lines.map(({ children }) => (children.at(-1) as TextField).text);
  });

/** Moves the device's clock forward. */
const passTime = (ms: number) =>
  page.evaluate((ms) => {
    const { now } = Date;
    Date.now = () => now() + ms;
    return new Promise(requestAnimationFrame);
  }, ms);

it('a screen that cannot be downloaded causes an error message, and opens at the next tap once its file is there', async () => {
  const file = '**/social-*.js*';
  await page.route(file, (route) => route.abort());
  await tap('main', 'm_mail');
  await expect.poll(tips).toEqual(['界面加载失败，请重试']);
  await page.unroute(file);
  await tap('main', 'm_mail');
  await expect.poll(shown).toEqual(['main', 'mail']);
});

it('the back button returns to the screen from which the present one was opened, with the same tab', async () => {
  await tap('main', 'm_mail');
  await expect.poll(shown).toEqual(['main', 'mail']);
  await tap('mail', 'm_panelTop.m_btnClose');
  await tap('main', 'm_shop');
  await expect.poll(shown).toEqual(['main', 'shop']);
  await tap('shop', 'm_btn3');
  await tap('shop', 'm_btnFriends');
  await expect.poll(shown).toEqual(['main', 'friends']);
  await tap('friends', 'm_panelTop.m_btnBack');
  await expect.poll(shown).toEqual(['main', 'shop']);
  expect(await skinOf('shop', 'm_tab.page')).toBe('offers');
});

it('unloads a package of pictures after 20 seconds without use, and loads it again when a screen needs it', async () => {
  const open = async (name: ScreenName) => {
    await page.evaluate((name) => frame.toggle(frame.ids[name], 1), name);
    await expect.poll(shown).toContain(name);
  };
  const hasPictures = (name: ScreenName) => skinOf(name, 'm_picture.content.children.length');
  const isLoaded = () => page.evaluate(() => frame.ui.hasPackage('fixtureSocial'));
  await open('mail');
  await open('shop');
  await passTime(20_000);
  await open('friends');
  expect([await hasPictures('friends'), await isLoaded()]).toEqual([1, true]);
  await open('shop');
  await passTime(20_000);
  await tap('shop', 'm_panelTop.m_btnClose');
  await expect.poll(isLoaded).toBe(false);
  for (const name of ['mail', 'friends'] as const) {
    await open(name);
    expect(await hasPictures(name)).toBe(1);
  }
});

it('shows at most four short messages at a time, and lets error messages replace those about new items', async () => {
  await tap('main', 'm_btnTips');
  await expect.poll(tips).toHaveLength(4);
  await passTime(1100);
  await expect.poll(tips).toEqual(['转生等级不足']);
  await passTime(1100);
  await expect.poll(tips).toEqual([]);
  await tap('main', 'm_btnGain');
  await expect.poll(tips).toHaveLength(2);
  await tap('main', 'm_btnTips');
  await expect.poll(tips).toHaveLength(4);
});

it('passes the answer to callbacks with two, one or no parameters, and skips questions that are switched off', async () => {
  const ask = (form: keyof Frame['questions']) =>
    page.evaluate((form) => frame.questions[form](), form);
  /** Answers the alert. Repeated, because a busy machine may lose a tap. */
  const reply = async (form: keyof Frame['questions'], button: string) => {
    await ask(form);
    const tapAgain = async () => {
      if ((await shown()).includes('alert')) await tap('alert', button);
      return shown();
    };
    await expect.poll(tapAgain).toEqual(['main']);
  };
  await page.evaluate(() => frame.answers.splice(0));
  await reply('one', 'm_btnOk');
  await reply('two', 'm_btnNo');
  await reply('none', 'm_btnNo');
  await ask('two');
  await passTime(1100);
  await passTime(1100);
  await expect.poll(shown).toEqual(['main']);
  await ask('one');
  expect(await page.evaluate(() => frame.answers)).toEqual([
    [1],
    [0, 'data'],
    [],
    [2, 'data'],
    [1],
  ]);
});

it('a screen that the current map forbids does not open later by itself, but on request on another map', async () => {
  const enterMap = (type: number) => page.evaluate((type) => frame.Panel.changeState(type), type);
  await enterMap(6);
  await tap('main', 'm_trial');
  await page.waitForFunction('frame.facade.getMediatorSync(frame.ids.trial).isReady');
  await enterMap(1);
  expect(await shown()).toEqual(['main']);
  await tap('main', 'm_trial');
  expect(await shown()).toEqual(['main', 'trial']);
});

it('repeated taps on a button during a slow download open the screen instead of closing it again', async () => {
  let arrive = () => {};
  const slow = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  await start();
  await page.route('**/social-*.js*', async (route) => {
    await slow;
    await route.continue();
  });
  for (let i = 0; i < 4; i++) await tap('main', 'm_mail');
  arrive();
  await page.waitForFunction('frame.facade.getMediatorSync(frame.ids.mail).isReady');
  expect(await shown()).toEqual(['main', 'mail']);
  await page.evaluate(() => frame.toggle(frame.ids.mail!, -1));
  await passTime(2000);
});

it('a tap on a locked button names the level that unlocks it, and at that level the button becomes usable', async () => {
  const FLY_IN = 349;
  const levelUp = async () => {
    await tap('main', 'm_btnLevel');
    await expect.poll(() => isShown(FLY_IN)).toBe(true);
    await passTime(2100);
    await passTime(2000);
    await expect.poll(() => isShown(FLY_IN)).toBe(false);
  };
  const isSeen = async (part: string) =>
    (await skinOf('shared', `${part}.visible`)) && (await skinOf('shared', `${part}.alpha`)) === 1;
  await tap('shared', 'm_skill');
  expect(await tips()).toEqual(['功能2级开启']);
  await passTime(1100);
  await levelUp();
  await tap('shared', 'm_skill');
  expect(await tips()).toEqual(['打开技能']);
  expect([await isSeen('m_bag'), await isSeen('m_pet')]).toEqual([false, false]);
  await levelUp();
  expect([await isSeen('m_bag'), await isSeen('m_pet')]).toEqual([true, true]);
});

it('opens all popups that the screens of the game share, with real contents and without an error', async () => {
  const faults = site.errors.length;
  for (const name of await page.evaluate(() => frame.popups)) {
    const id = await page.evaluate((name) => frame.openPopup(name), name);
    await expect.poll(() => isShown(id)).toBe(true);
    await page.evaluate((id) => frame.toggle(id, -1), id);
  }
  expect(site.errors.slice(faults)).toEqual([]);
});
