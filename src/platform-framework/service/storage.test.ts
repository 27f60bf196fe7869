import { describe, expect, it, vi } from 'vitest';
import { bed } from '../../../test/platformBed';

describe('storage on the device', () => {
  it("a value that replaces a stored one still expires at the end of the old value's lifetime", async () => {
    const { storage } = bed.vq;
    const read = vi.fn();
    storage.setStorage('k', 'old', undefined, undefined, 1, 60);
    storage.setStorage('k', 'new');
    await bed.pass(59_000);
    storage.getStorage('k', read);
    await bed.pass(2000);
    storage.getStorage('k', read);
    expect(read.mock.calls).toEqual([
      ['new', 1, 'k'],
      [null, -1, 'k'],
    ]);
  });

  it('reports the value that could not be written to the device', () => {
    localStorage.setItem = () => {
      throw new Error('full');
    };
    const fail = vi.fn();
    bed.vq.storage.setStorage('k', 1, undefined, fail);
    expect(fail).toHaveBeenCalledWith(-1, 0, 'storage kev/value failed!k/v:k/1');
  });

  it.each(['', '{broken', 'null'])('treats the stored text %j as empty', (text) => {
    bed.stored.set('k', text);
    expect(bed.vq.storage.getjson('k')).toBeNull();
    expect(bed.vq.storage.getStringData('k')).toBe('0');
  });
});

describe('storage switch', () => {
  it.each([
    ['one day', [1], { time_origin: 2, time_val: 86_400 }],
    ['one day and five hours', [1, 5], { time_origin: 2, time_val: 104_400 }],
    ['one day, as the hours are no number', [1, '5'], { time_origin: 2, time_val: 86_400 }],
    ['no limit, as the days are missing', [0, 5], {}],
  ])(
    'sends the lifetime of a value to the cloud storage: %s',
    async (_, [days, hours], lifetime) => {
      bed.init();
      bed.vq.rw.setStorage('k', 'v', undefined, undefined, days as number, hours);
      await bed.settle();
      const [write] = bed.endpoints.servedTo('CloudStorage.setStorage');
      expect(JSON.parse(write!.body)).toEqual([{ key: 'k', value: 'v', ...lifetime }]);
    },
  );

  it.each([
    ['test builds', { isoffical: false }, () => {}],
    ['builds without cloud storage', {}, () => bed.vq.setStorageFlag(false)],
  ])('stores values on the device instead of in the cloud for %s', async (_, options, prepare) => {
    bed.init(options);
    prepare();
    bed.vq.ccstorage.setStorage('k', 'v');
    await bed.settle();
    expect(bed.stored.get('k')).toBe('v');
    expect(bed.endpoints.servedTo('CloudStorage.setStorage')).toEqual([]);
  });
});

describe('cloud storage', () => {
  it.each([
    ['a stored value', '[{"key":"k","value":"v","ttl_seconds":9}]', ['v', 9, 'k']],
    ['null for a missing value', '[]', [null, -1, 'k']],
  ])('returns %s from the cloud storage', async (_, list, expected) => {
    bed.endpoints.reply(/getStorage/, `{"errcode":0,"KVList":${list}}`);
    bed.init();
    const read = vi.fn();
    bed.vq.cloud.getStorage('k', read);
    await bed.settle();
    expect(read).toHaveBeenCalledExactlyOnceWith(...expected);
  });

  it('reports an error if the reply of the cloud storage contains no list of values', async () => {
    bed.endpoints.reply(/getStorage/, { errcode: 0 });
    bed.init();
    const fail = vi.fn();
    bed.vq.cloud.getStorage('k', vi.fn(), fail);
    await bed.settle();
    expect(fail).toHaveBeenCalledWith(0, -1, 'kvlist is not obj');
  });

  it("loads the player's cloud data once for all callers", async () => {
    bed.endpoints.reply(/getStorage/, { errcode: 0, KVList: [{ key: 'player_data', value: 'x' }] });
    bed.init();
    const [first, second, third] = [vi.fn(), vi.fn(), vi.fn()];
    bed.vq.initPlayerData(first);
    bed.vq.initPlayerData(second);
    await bed.settle();
    bed.vq.initPlayerData(third);
    expect([first, second, third].map(({ mock }) => mock.calls)).toEqual([[], [['x']], [['x']]]);
    expect(bed.endpoints.servedTo('CloudStorage.getStorage')).toHaveLength(1);
  });
});

describe('share configuration', () => {
  it('loading the settings for sharing again empties the old list and creates a new one', async () => {
    bed.endpoints.reply(/Config.share/, { errcode: 0, share_info: [{ type: 'a' }] });
    bed.init();
    bed.vq.initShareConfig();
    await bed.settle();
    const old = bed.vq.gg.sharecfg;
    bed.endpoints.reply(/Config.share/, { errcode: 0, share_info: [{ type: 'b' }] });
    bed.vq.initShareConfig(undefined, undefined, true);
    await bed.settle();
    expect(old).toEqual([]);
    expect(bed.vq.gg.sharecfg).toEqual([{ type: 'b' }]);
    const [request] = bed.endpoints.servedTo('Config.share');
    expect(request!.query.get('gameid')).toBe('1009_7103');
  });
});

describe('time in front', () => {
  const total = (): Promise<number> => new Promise((resolve) => bed.vq.stat.getGameTime(resolve));

  it('adds up for how long the app was visible today', async () => {
    bed.init({ isoffical: false });
    bed.vq.stat.registGameTimeHandle();
    await bed.pass(10_000);
    expect(await total()).toBe(10);
    await bed.pass(500);
    expect(await total()).toBe(10);
    await bed.pass(4500);
    bed.vq.gameHide();
    await bed.pass(60_000);
    bed.vq.gameShow();
    await bed.pass(1000);
    expect(await total()).toBe(16);
    bed.sleep(86_400_000);
    expect(await total()).toBe(86_400);
  });

  it('does not count time in the background as visible, even if the server answers late', async () => {
    bed.init();
    bed.vq.stat.registGameTimeHandle();
    await bed.pass(10_000);
    bed.endpoints.disturb(/CloudStorage.setStorage/, 500, 1);
    bed.vq.gameHide();
    await bed.settle();
    bed.vq.gameShow();
    await bed.pass(5000);
    bed.vq.gameHide();
    await bed.settle();
    const sums = bed.endpoints.servedTo('CloudStorage.setStorage').map(({ body }) => body);
    expect(sums.map((body) => JSON.parse(body)[0].value)).toEqual([10, 5]);
  });
});

describe('heartbeat', () => {
  it.each([
    ['a number', 30_000, 2],
    ['a text', '30000', 1],
    ['nothing', undefined, 1],
  ])(
    'sends heartbeats in the given interval if that is a number, otherwise once a minute (%s)',
    async (_, period, beats) => {
      bed.init();
      await bed.login();
      await bed.settle();
      bed.vq.stat.setHeart(period);
      await bed.pass(60_000);
      expect(bed.endpoints.servedTo('Stat.updateSession')).toHaveLength(1 + beats);
    },
  );
});
