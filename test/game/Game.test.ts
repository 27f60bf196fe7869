import { beforeEach, expect, it, vi } from 'vitest';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { LayerId } from '#framework/layers/LayerId';
import { newRole } from '#server/game/boot/newRole';
import { identityCards } from '#tables/items/identityCards';
import { MapType } from '#tables/map/MapType';
import type { GameBed } from '../gameBed';

let bed: GameBed;

/** Each test has its own page. */
beforeEach(async () => {
  vi.resetModules();
  ({ bed } = await import('../gameBed'));
  await bed.start();
});

/** Adds a role from an earlier day or another phone. */
function addRole(exp = 1): void {
  const role = newRole({ id: 1e9, name: '云无尘', exp });
  const stored = { userId: bed.account, serverId: 1, role, coin: 0, diamond: 0 };
  if (bed.server) bed.server.game.players.add(stored);
  else bed.store.putFirst(stored);
}

async function createRole(): Promise<void> {
  bed.startServer();
  await bed.createRole();
}

/** Returns whether the role has logged in at the present server and is on a map. */
const isBack = () => bed.server!.receivedOf(1003).length > 0 && bed.core.currentMap;

it('after any failure before the first map, returns to the choice of servers, where the player can try again', async () => {
  addRole();
  await bed.until(() => bed.isOpen(ScreenId.SERVER));
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  for (let tries = 1; tries <= 20; tries++) {
    await bed.until(() => bed.sockets.length === tries);
    bed.pass(3000);
  }
  bed.pass(10_000);
  expect([bed.sockets.length, bed.isOpen(ScreenId.SERVER), bed.isUncovered()]).toEqual([
    20,
    true,
    true,
  ]);

  for (const [cmd, step] of [
    [1001, 15],
    [1003, 25],
  ] as const) {
    bed.startServer({ [cmd]: () => ({ code: { ok: false, code: 1026 } }) });
    bed.steps.length = 0;
    bed.tap(ScreenId.SERVER, 'm_btnStart');
    await bed.until(() => bed.steps.includes(step));
    await bed.until(() => bed.isOpen(ScreenId.SERVER));
    bed.pass(10_000);
    const refusals = bed.server!.receivedOf(cmd).length;
    expect([refusals, bed.isOpen(ScreenId.SERVER), bed.isUncovered()]).toEqual([1, true, true]);
  }

  bed.startServer();
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  await bed.until(() => bed.core.currentMap);
  expect([bed.isOpen(ScreenId.SERVER), bed.core.hero!.name]).toEqual([false, '云无尘']);
});

it.each([
  ['while the last files were loading', 20],
  ['right after the hero was created', 19],
  ['right after the login', 25],
])('still reaches the map if the game server has crashed %s', async (_, step) => {
  await createRole();
  await bed.until(() => bed.steps.includes(step));
  bed.killServer();
  bed.pass(1000);
  bed.startServer();
  await bed.until(isBack);
  // The requests of all features are repeated, too.
  await bed.until(() => bed.server!.receivedOf(1016).length > 0);
  expect(bed.core.hero!.name).toBe(bed.store.find(bed.account, 1)!.role.name);
  expect(bed.isOpen(ScreenId.CREATE_ROLE)).toBe(false);
});

it('shows a new player the opening battle, even if the server fails in the meantime, and then logs in once', async () => {
  bed.watchesStory = true;
  await createRole();
  await bed.watch(() => bed.steps.includes(22));
  expect(bed.server!.receivedOf(1003)).toEqual([]);
  bed.killServer();
  bed.pass(5000);
  bed.startServer();
  await bed.watch(() => bed.isOpen(ScreenId.CENTER));
  bed.tap(ScreenId.CENTER, 'm_btn_skill');
  await bed.watch(() => bed.steps.includes(24));
  await bed.until(isBack);
  bed.pass(5000);
  expect(bed.server!.receivedOf(1003)).toHaveLength(1);
});

it.each([
  ['during the opening story sees it again from the start', 0, '', true],
  ['after the opening story does not see it again', 0, '1:1000000000', false],
  ['after the opening story on another server sees it on this one, too', 0, '2:1000000000', true],
  ['after the first defeated monster continues without the opening story', 1, '', false],
])('a player who closed the page %s', async (_, exp, seenBy, seesStory) => {
  vi.stubGlobal('localStorage', { getItem: () => seenBy, setItem() {} });
  bed.watchesStory = true;
  addRole(exp);
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.SERVER));
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  await bed.watch(() => bed.steps.some((passed) => passed > 21));
  expect(bed.steps.includes(22)).toBe(seesStory);
});

it('all parts of the main screen appear at the same moment', async () => {
  const { layerTree } = await import('#framework/layers/LayerTree');
  const parts = [ScreenId.MAIN_TASK, ScreenId.MINI_HERO, ScreenId.ACTIVITY, ScreenId.CENTER];
  const openParts = () => parts.filter((id) => bed.isOpen(id));
  await createRole();
  const layer = layerTree.getLayer(LayerId.MAIN_SCREEN)!;
  await bed.until(() => openParts().length > 0 && layer.alpha > 0);
  expect(openParts()).toEqual(parts);
});

it('plays the opening battle without texts if the file with its texts cannot be loaded', async () => {
  const { resources } = await import('#engine/files/resources');
  const { ResourceError } = await import('#framework/util/promisify');
  bed.watchesStory = true;
  await createRole();
  await bed.watch(() => bed.steps.includes(21));
  vi.spyOn(resources, 'loadGroup').mockRejectedValue(new ResourceError('dialogue'));
  await bed.watch(() => bed.isOpen(ScreenId.CENTER));
});

/** Delays files with this text in their address until the returned function is called. */
function holdBack(name: string): () => void {
  const { fetch } = globalThis;
  let arrive!: () => void;
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.includes(name)) await arrival;
    return fetch(url);
  });
  return arrive;
}

/** Restarts the server, which then refuses this player. */
async function refusePlayer(): Promise<void> {
  bed.killServer();
  bed.startServer({ 1001: () => ({ code: { ok: false, code: 1026 } }) });
  await bed.watch(() => bed.isOpen(ScreenId.SERVER));
}

async function expectWayBack(): Promise<void> {
  await bed.live(3000);
  expect([bed.isOpen(ScreenId.SERVER), bed.isUncovered()]).toEqual([true, true]);
  bed.startServer();
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  await bed.until(isBack);
}

it('ends the story and returns to the choice of servers when the server refuses the player', async () => {
  bed.watchesStory = true;
  await createRole();
  await bed.watch(() => bed.steps.includes(21));
  await bed.live(3000);
  await refusePlayer();
  expect(bed.steps).toContain(24);
  await expectWayBack();
});

it('closes panels that would cover the choice of servers', async () => {
  await createRole();
  await bed.until(isBack);
  const { MapManager } = await import('#world/map/MapManager');
  MapManager.changeMap(MapType.WORLD_BOSS);
  bed.open(ScreenId.REVIVE_2);
  await bed.until(() => bed.isOpen(ScreenId.REVIVE_2));
  await refusePlayer();
  expect(bed.isOpen(ScreenId.REVIVE_2)).toBe(false);
  await expectWayBack();
});

it('files that arrive late from an earlier start do not cover the choice of servers', async () => {
  addRole();
  const tablesArrive = holdBack('cfgs');
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.SERVER));
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  await bed.until(() => bed.steps.includes(17));
  await refusePlayer();
  tablesArrive();
  await expectWayBack();
});

it.each([
  ['skipped', false],
  ['seen', true],
])(
  'shows the loading screen until a slow map arrives after the opening story was %s',
  async (_, isSeen) => {
    bed.watchesStory = isSeen;
    bed.startServer({ 1003: () => undefined });
    await bed.createRole();
    if (isSeen) {
      await bed.watch(() => bed.steps.includes(22));
      await bed.live(2000);
      bed.watchesStory = false;
    }
    await bed.until(() => bed.steps.includes(25));
    expect(bed.isUncovered()).toBe(true);
    bed.pass(2000);
    expect(bed.isUncovered()).toBe(false);
    bed.killServer();
    bed.startServer();
    await bed.until(isBack);
    await bed.until(() => bed.isUncovered());
  },
);

it('during maintenance, a tap on the start button checks the server again, and starts the game once it is over', async () => {
  const server = { id: 1, name: '一区', ip: 'server', port: 1, inMaintenance: 1 };
  const list = { data: { lastWorldIds: [], servers: [{ name: '全部', data: [server] }] } };
  vi.spyOn(globalThis.platform!, 'requestServerList').mockImplementation(async () => list);
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.SERVER));
  // The button receives taps only after an animation.
  await bed.until(() => bed.skinOf(ScreenId.SERVER).m_info.touchable);
  const tapStart = async () => {
    bed.tap(ScreenId.SERVER, 'm_btnStart');
    await bed.live(100);
    return bed.sockets.length;
  };
  expect(await tapStart()).toBe(0);
  server.inMaintenance = 0;
  expect(await tapStart()).toBe(0);
  expect(bed.skinOf(ScreenId.SERVER).m_info.m_txtStatus.text).toBe('流畅');
  expect(await tapStart()).toBe(1);
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  server.inMaintenance = 1;
  expect(bed.skinOf(ScreenId.CREATE_ROLE).m_btnBack.visible).toBe(true);
  bed.tap(ScreenId.CREATE_ROLE, 'm_btnBack');
  await bed.until(() => bed.isOpen(ScreenId.SERVER));
  await bed.live(100);
  expect(bed.skinOf(ScreenId.SERVER).m_info.m_txtStatus.text).toBe('维护');
});

it('starts the game once for repeated taps on the start button', async () => {
  const namesArrive = holdBack('namelib');
  bed.startServer();
  await bed.until(() => bed.sockets.length > 0);
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  await bed.until(() => bed.steps.includes(18) && bed.skinOf(ScreenId.SERVER).m_info.touchable);
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  namesArrive();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  expect(bed.sockets).toHaveLength(1);
});

it('a player who switches to a server with a hero while hero creation is still loading plays that hero', async () => {
  addRole();
  const data = [1, 2].map((id) => ({ id, name: `${id}区`, ip: 'server', port: id }));
  const list = { data: { lastWorldIds: [2], servers: [{ name: '全部', data }] } };
  vi.spyOn(globalThis.platform!, 'requestServerList').mockResolvedValue(list);
  const namesArrive = holdBack('namelib');
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.SERVER));
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  await bed.until(() => bed.steps.includes(18));
  [bed.core.serverVO] = bed.core.externalParams!.serversList!;
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  await bed.until(isBack);
  namesArrive();
  await bed.live(500);
  expect(bed.isOpen(ScreenId.CREATE_ROLE)).toBe(false);
});

it('a double tap on the button that creates a hero during a lost connection creates only one', async () => {
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  bed.killServer();
  for (const _ of [1, 2]) bed.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  bed.pass(1000);
  bed.startServer();
  await bed.until(isBack);
  expect(bed.server!.receivedOf(1002)).toHaveLength(1);
});

it('creates a hero for an inactive player only if the player has accepted the terms of use', async () => {
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  const { m_txtTips, m_btnBack } = bed.skinOf(ScreenId.CREATE_ROLE);
  // The server was chosen automatically, so there is no way back.
  expect(m_btnBack.visible).toBe(false);
  const consent = () => bed.tap(ScreenId.CREATE_ROLE, 'm_checkBox');
  consent();
  expect(m_txtTips.visible).toBe(true);
  bed.pass(60_000);
  expect([m_txtTips.visible, bed.server!.receivedOf(1002)]).toEqual([false, []]);
  consent();
  expect(m_txtTips.visible).toBe(true);
  bed.pass(31_000);
  await bed.until(isBack);
});

it('if the hero was created on another phone in the meantime, the player finds it by choosing the server again', async () => {
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  addRole();
  bed.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  await bed.until(() => bed.skinOf(ScreenId.CREATE_ROLE).m_btnBack.visible);
  bed.tap(ScreenId.CREATE_ROLE, 'm_btnBack');
  await bed.until(() => bed.isOpen(ScreenId.SERVER));
  bed.tap(ScreenId.SERVER, 'm_btnStart');
  await bed.until(isBack);
  expect(bed.core.hero!.name).toBe('云无尘');
});

it("after the server has refused a hero's name, waits for the player, and accepts the next name at once", async () => {
  const TOO_LONG = '云'.repeat(13);
  bed.startServer();
  await bed.until(() => bed.isOpen(ScreenId.CREATE_ROLE));
  const write = (name: string) => bed.write(ScreenId.CREATE_ROLE, 'm_txtName', name);
  const create = (name: string) => {
    write(name);
    bed.tap(ScreenId.CREATE_ROLE, 'm_btnCreate');
  };
  const requests = () => bed.server!.receivedOf(1002).length;
  create(TOO_LONG);
  await bed.until(() => requests() === 1);
  write('云');
  bed.pass(60_000);
  expect(requests()).toBe(1);
  create(TOO_LONG);
  await bed.until(() => requests() === 2);
  bed.pass(50);
  create('云起');
  await bed.until(isBack);
  expect(bed.core.hero!.name).toBe('云起');
});

it('reconnects automatically, and requests all data again except the announcement', async () => {
  await createRole();
  await bed.until(() => bed.server!.receivedOf(1016).length > 0);
  bed.pass(5000);
  expect(bed.server!.receivedOf(1006)).toHaveLength(1);
  bed.killServer();
  bed.pass(2950);
  expect(bed.isOpen(ScreenId.ALERT)).toBe(false);
  bed.pass(100);
  expect(bed.isOpen(ScreenId.ALERT)).toBe(true);
  bed.startServer();
  await bed.until(isBack);
  bed.pass(5000);
  expect(bed.isOpen(ScreenId.ALERT)).toBe(false);
  const commands = bed.server!.received.map(({ cmd }) => cmd).filter((cmd) => cmd < 1100);
  expect(commands).toEqual([1001, 1005, 1003, 1016, 1050]);
});

it('removes a poison effect that has ended during a lost connection', async () => {
  await createRole();
  await bed.until(isBack);
  const hero = bed.core.unitEntity!.unit!;
  const poison = { id: 7, templateId: 11, duration: 3000, layer: 1, ownerId: hero.guid };
  [...bed.server!.sessions][0]!.push(1311, { buffDTOs: [poison] });
  await bed.live(100);
  expect(hero.body.children).toHaveLength(2);
  bed.killServer();
  bed.startServer();
  await bed.until(isBack);
  expect(hero.body.children).toHaveLength(1);
});

it('if the server stays silent, opens a new connection within 30 seconds and requests all data again', async () => {
  await createRole();
  await bed.until(isBack);
  bed.pass(5000);
  bed.muteConnection();
  bed.server!.received.length = 0;
  bed.pass(30_000);
  const commands = bed.server!.received.map(({ cmd }) => cmd);
  expect(commands).toEqual(expect.arrayContaining([1001, 1003, 1016, 1050, 1300]));
  expect(bed.isOpen(ScreenId.ALERT)).toBe(false);
});

it('a feature that throws errors does not prevent the start of the game', async () => {
  const { addFeatures } = await import('#boot/steps');
  const { MailService } = await import('#social/mail/MailService');
  class Broken extends MailService {
    override onRegister(): void {
      throw new Error('service');
    }
  }
  const fail = (moment: string) => () => {
    throw new Error(moment);
  };
  const services = { [ServiceId.MAIL]: Broken };
  addFeatures({ services, firstConnection: fail('connection'), firstLogin: fail('login') });
  await createRole();
  await bed.until(isBack);
  expect(bed.faults.splice(0).map(String)).toEqual([
    'Error: service',
    'Error: connection',
    'Error: login',
  ]);
});

it('reloads the page if the account has another hero after a reconnect', async () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  await createRole();
  await bed.until(isBack);
  bed.killServer();
  bed.store.find(bed.account, 1)!.role.id++;
  bed.startServer();
  await bed.until(() => reload.mock.calls.length > 0);
  bed.pass(5000);
  expect(bed.server!.receivedOf(1003)).toEqual([]);
});

it('reloads the page after a reconnect if a new version of the game was published in the meantime', async () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  await createRole();
  await bed.until(isBack);
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', async (url: string) =>
    url.includes('version.json') ? Response.json({ version: 'new' }) : fetch(url),
  );
  bed.killServer();
  bed.startServer();
  await bed.until(() => reload.mock.calls.length > 0);
});

it("changes the hero's name and gender", async () => {
  // The game's random names are all longer than this one, so the hero has another name.
  const another = '清风';
  await createRole();
  await bed.until(isBack);
  const { goods, players } = bed.server!.game;
  const [player] = players.online;
  const cards = Object.values(identityCards);
  for (const id of cards) goods.give(player!, [[id, 1]]);
  bed.open(ScreenId.CHANGE_NAME);
  await bed.until(() => bed.isOpen(ScreenId.CHANGE_NAME));
  bed.write(ScreenId.CHANGE_NAME, 'm_txtName', another);
  bed.tap(ScreenId.CHANGE_NAME, 'm_btn_ok');
  await bed.until(() => bed.isOpen(ScreenId.ALERT));
  // The player changes the text while the question is open. The hero still gets the first name.
  bed.write(ScreenId.CHANGE_NAME, 'm_txtName', '尘');
  bed.tap(ScreenId.ALERT, 'm_btnOk');
  await bed.until(() => !bed.isOpen(ScreenId.CHANGE_NAME));
  const { gender } = bed.core.hero!;
  bed.open(ScreenId.CHANGE_SEX);
  await bed.until(() => bed.isOpen(ScreenId.CHANGE_SEX));
  bed.tap(ScreenId.CHANGE_SEX, 'm_btn_ok');
  await bed.until(() => bed.isOpen(ScreenId.ALERT));
  bed.tap(ScreenId.ALERT, 'm_btnOk');
  await bed.until(() => !bed.isOpen(ScreenId.CHANGE_SEX));
  const { role } = bed.store.find(bed.account, 1)!;
  expect([bed.core.hero!.name, bed.core.hero!.gender]).toEqual([another, 1 - gender]);
  expect([role.name, role.gender]).toEqual([another, 1 - gender]);
  expect(cards.map((id) => goods.count(player!, id))).toEqual([0, 0]);
});
