import { beforeEach, describe, expect, it, vi } from 'vitest';
import { bed } from '../../../test/platformBed';
import { channels } from '../channels';
import { NativeShellAdapter } from '../platform/NativeShellAdapter';
import type { AdRecord, BannerStyle, HostAd, VideoFinish } from '../service/adverts';
import type { ShareConfigEntry, SystemInfo } from '../types';

/** Simulated app around the page. The tests choose the results of its advertisements and shares. */
class AdvertHost extends NativeShellAdapter {
  canLoad = true;
  watchesToTheEnd = true;
  sharesWell = true;
  /** Advertisements and shares that the player has seen, in order. */
  readonly seen: string[] = [];

  override getSystemInfo(): SystemInfo {
    return { windowWidth: 400, windowHeight: 800, screenWidth: 400, screenHeight: 800 };
  }

  override PTCreateVideoAD(unitId: string): HostAd {
    return this.makeAd(`video ${unitId}`);
  }

  override PTCreateBannerAD(unitId: string, style: BannerStyle): HostAd {
    return Object.assign(this.makeAd(`banner ${unitId}`), { style });
  }

  override PTSetVideoADCallback(ad: HostAd, _record: AdRecord, finish: VideoFinish): void {
    const show = ad.show!;
    ad.show = async () => {
      await show();
      finish(this.watchesToTheEnd);
    };
  }

  override PTShare(title: string): void {
    this.seen.push(`share ${title}`);
  }

  private makeAd(name: string): HostAd {
    let loaded = (): void => {};
    let failed = (_error: unknown): void => {};
    return {
      onLoad: (callback) => {
        loaded = callback;
      },
      onError: (callback) => {
        failed = callback;
      },
      load: () => (this.canLoad ? loaded() : failed({ code: 1 })),
      show: async () => {
        this.seen.push(name);
      },
      hide: () => {},
      destroy: () => {},
    };
  }
}

let host: AdvertHost;

beforeEach(() => {
  host = new AdvertHost();
  bed.vq.plat = host;
  // Disables the random failure of shares, and lets the player be away long enough for a successful share.
  host.SHARE_FAIL = 100;
  host.bindController({
    scheduleOnce: (callback) => {
      bed.sleep(host.sharesWell ? 5000 : 500);
      callback();
    },
  });
});

const normal = { type: 'normal', images: ['n.png'], strs: ['look'] };
const start = async (
  entries: Partial<ShareConfigEntry>[],
  config: Record<string, unknown> = {},
): Promise<void> => {
  const list = Object.entries({ openAD: 1, openAdBanner: 1, ...config });
  const KVList = JSON.stringify(list.map(([key, value]) => ({ key, value })));
  bed.endpoints.reply(/Config.read/, { errcode: 0, KVList });
  bed.endpoints.reply(/Config.share/, { errcode: 0, share_info: [normal, ...entries] });
  bed.init();
  await bed.login();
  await bed.settle();
};
const earn = async (times: number, type = 'gift'): Promise<unknown[]> => {
  const answers: unknown[][] = [];
  for (let time = 0; time < times; time++) {
    bed.vq.ADShare(type, undefined, (...answer) => answers.push(answer));
    await bed.settle();
  }
  return answers.map(([ok, code]) => (ok ? code : `failed ${code}`));
};

const SHARE = 1;
const VIDEO = 2;

describe('a reward by share or video', () => {
  it.each<[string, Partial<ShareConfigEntry>, unknown[]]>([
    ['0 (first sharing)', { ad_first: '0', share_count: 1 }, [SHARE, VIDEO, VIDEO]],
    [
      '1 (first videos)',
      { ad_first: '1', ad_count: 2, share_count: 2 },
      [VIDEO, VIDEO, SHARE, SHARE],
    ],
    ['1 without sharing', { ad_first: '1', ad_count: 1, share_count: -1 }, [VIDEO, 'failed -20']],
    ['2 (only sharing)', { ad_first: '2', share_count: 1 }, [SHARE, 'failed -10']],
    ['3 (only videos)', { ad_first: '3', ad_count: 1 }, [VIDEO, 'failed -20']],
    ['4 (the common rule)', { ad_first: '4', ad_count: 1 }, [SHARE, SHARE]],
    [
      '5 (a sequence)',
      { ad_first: '5', ad_cd: { reg: 'S-2,A-1' } },
      [SHARE, SHARE, VIDEO, SHARE, SHARE, VIDEO],
    ],
    ['5 without a sequence', { ad_first: '5' }, [VIDEO, VIDEO]],
    ['0 without limits', { ad_first: 0, share_count: 0 }, [SHARE, SHARE, SHARE]],
  ])(
    'asks the player to share the game or watch a video for a reward, depending on the mode: %s',
    async (_, rule, expected) => {
      await start([
        { type: 'gift', ad_id: 'u1', ...rule },
        { type: 'adnormal', ad_first: '0' },
      ]);
      expect(await earn(expected.length)).toEqual(expected);
    },
  );

  it.each([
    ['1', SHARE],
    ['3', 'failed -200'],
  ])(
    "if a reward video can't load, asks to share the game instead, but not in mode 3 (%s)",
    async (ad_first, expected) => {
      host.canLoad = false;
      await start([{ type: 'gift', ad_id: 'u1', ad_first }]);
      expect(await earn(1)).toEqual([expected]);
    },
  );

  it('gives no reward if the player closes the video early, and announces that the video was closed', async () => {
    host.watchesToTheEnd = false;
    await start([{ type: 'gift', ad_id: 'u1', ad_first: '1' }]);
    const closed = vi.fn();
    bed.vq.event.on('advideo_closed', {}, closed);
    expect(await earn(1)).toEqual(['failed -200']);
    expect(closed).toHaveBeenCalledExactlyOnceWith({ isOK: false, errCode: -200 });
    expect(host.seen).toEqual(['video u1']);
  });

  it('gives no reward for a cancelled share', async () => {
    host.sharesWell = false;
    await start([{ type: 'gift', ad_first: '2' }]);
    expect(await earn(1)).toEqual(['failed -100']);
  });

  it('gives no reward if the server settings contain no rule for this type of reward', async () => {
    bed.init();
    expect(await earn(1)).toEqual(['failed -1']);
    await start([]);
    expect(await earn(1)).toEqual(['failed -2']);
  });

  it('counts how often the player has shared the game for a reward today, even after a restart', async () => {
    await start([{ type: 'gift', ad_first: '2', share_count: 1 }]);
    expect(await earn(1)).toEqual([SHARE]);
    const [write] = bed.endpoints.servedTo('CloudStorage.setStorage');
    const [{ value, ...lifetime }] = JSON.parse(write!.body);
    expect(lifetime).toEqual({ key: 'platinfo', time_origin: 2, time_val: 86_400 });
    bed.endpoints.reply(/getStorage/, { errcode: 0, KVList: [{ key: 'platinfo', value }] });
    bed.vq.adshare.loginOver();
    await bed.settle();
    expect(await earn(1)).toEqual(['failed -10']);
  });

  it('gives rewards for videos up to a limit per UTC day, and for sharing the game after that', async () => {
    await start([{ type: 'adnormal', ad_id: 'u1' }], { video_count: 1 });
    const codes: unknown[] = [];
    const earnCommon = async (): Promise<void> => {
      bed.vq.ADShareCommon('gift', undefined, (_ok, code) => codes.push(code));
      await bed.settle();
    };
    await earnCommon();
    await earnCommon();
    expect(bed.vq.canIShare()).toBe(true);
    bed.sleep(12 * 3_600_000);
    expect(bed.vq.canIShare()).toBe(false);
    await earnCommon();
    expect(codes).toEqual([VIDEO, SHARE, VIDEO]);
  });

  it.each([
    ['the test mode is on', { isTestMode: 1 }, [true, 0, 0]],
    ['advertisements are disabled', { openAD: 0 }, [true, SHARE, SHARE, false, false]],
  ])('gives a reward without a video if %s', async (_, config, expected) => {
    await start([{ type: 'gift', ad_id: 'u1', ad_first: '1' }], config);
    const cb = vi.fn();
    bed.vq.ADShare('gift', undefined, cb);
    expect(cb).toHaveBeenCalledExactlyOnceWith(...expected);
  });
});

describe('shares', () => {
  it('a link for sharing the game contains the id of the sharing player and the given parameters', async () => {
    bed.init();
    await bed.login();
    const text = bed.vq.makeShareParam('normal', { a: 1 }, 'x=1');
    const id = bed.vq.currUUID();
    expect(text).toBe(
      `inviter_id=account-ann&activity_param={"a":1}&localuuid=${id}&sharetype=normal&x=1`,
    );
  });

  it('sharing the game may fail once at random; after that, the player must be away long enough for success', async () => {
    await start([]);
    host.SHARE_FAIL = 25;
    vi.spyOn(Math, 'random').mockReturnValue(0.9);
    const codes: unknown[] = [];
    const share = (): void =>
      bed.vq.simpleShare(
        () => codes.push('shared'),
        (code) => codes.push(code),
      );
    share();
    share();
    host.sharesWell = false;
    share();
    vi.restoreAllMocks();
    expect(codes).toEqual([-1, 'shared', -2]);
    expect(host.seen).toEqual(['share look', 'share look', 'share look']);
    await bed.settle();
    const reports = bed.endpoints.reports.filter(({ kind }) => kind === '11/10');
    expect(reports.map(({ body }) => JSON.parse(body.str2).error)).toEqual(['-1', '', '-2']);
  });

  it('sharing the game fails immediately if the game has not provided a timer', () => {
    bed.vq.plat = new NativeShellAdapter();
    bed.init();
    const failed = vi.fn();
    bed.vq.shareNormal('t', 'i', 'normal', '', '', undefined, failed);
    expect(failed).toHaveBeenCalledExactlyOnceWith(-100);
  });
});

describe('banners', () => {
  it('shows advertising banners in turn at the lower edge of the window', async () => {
    await start([], { wxBannerAdId: 'a|b' });
    const units = [1, 2, 3, 4].map(() => bed.vq.ADBanner_Show('main'));
    expect(units).toEqual([units[0], units[1], units[0], units[1]]);
    expect(units[0]).not.toBe(units[1]);
    await bed.settle();
    expect(host.seen).toEqual(units.map((unit) => `banner ${unit}`));
    expect(bed.vq.ad.findBannerAD('a')!.style).toMatchObject({ left: 0, top: 675, height: 125 });
  });

  it('makes advertising banners flatter in one of the apps that host the game', async () => {
    await start([]);
    bed.vq.updateChannel(channels.QQ_MINI);
    const { style } = bed.vq.ADBanner_ShowEx('a', 'main', undefined, undefined, 300)!;
    expect(style).toMatchObject({ left: 50, width: 300, height: 300 / 4.12 });
  });

  it('reuses advertising banners until they are too old', async () => {
    await start([], { wxBannerOvertime: 60 });
    const show = (): AdRecord => bed.vq.ADBanner_ShowEx('a', 'main')!;
    const first = show();
    first.ad!.load!();
    await bed.pass(59_000);
    expect(show()).toBe(first);
    await bed.pass(2000);
    expect(show()).not.toBe(first);
  });

  it('shows no advertising banners if they are disabled', async () => {
    await start([], { openAdBanner: 0, wxBannerAdId: 'a' });
    expect(bed.vq.ADBanner_Show('main')).toBe('');
    expect(bed.vq.ADBanner_init()).toBe(false);
  });
});
