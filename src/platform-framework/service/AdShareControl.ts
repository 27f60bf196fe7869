import { parseRecord } from '../common/json';
import type { PlatformFacade } from '../facade/PlatformFacade';
import { formatText } from '../loose';
import type { ShareConfigEntry } from '../types';
import { getToday } from '../utils/PlatformDateUtils';

/** Called with the result. `flag` is 1 after a share and 2 after an advertisement. */
export type AdShareCallback = (
  ok: boolean,
  code: number,
  flag?: number,
  unavailable?: boolean,
  swapped?: boolean,
) => void;

export interface ShareLook {
  imgurl: string;
  title: string;
  imgindex: number;
}

/** Options for a share with a reward. */
export interface ShareOptions {
  shareindex?: number;
  titleparam?: unknown[];
  /** Part of the screen to capture. */
  rc?: { x: number; y: number; width: number; height: number };
}

interface QueueItem {
  is_share: boolean;
  maxcount: number;
}

interface Entry extends ShareConfigEntry {
  adlst: string[];
  asqueue: QueueItem[];
}

interface TypeCount {
  adcnt: number;
  srcnt: number;
  /** Index of the current item in the queue of shares and videos. */
  curr?: number;
}

interface CommonCount extends TypeCount {
  day?: string;
}

interface Way {
  isShare: boolean;
  /**
   * Whether a video replaces the share that the rule prefers, or a share the video, because the preferred way is used
   * up for today.
   */
  swapped: boolean;
}

/** A reward in progress, with its callback. */
interface Reward {
  isShare: boolean;
  /** Whether a share may replace an unavailable advertisement. */
  mayShare: boolean;
  earned(flag: number): void;
  failed(code: number, flag: number, unavailable: boolean): void;
}

const MODE = { SHARE_FIRST: '0', SHARE_ONLY: '2', ADVERT_ONLY: '3', COMMON_RULE: '4', QUEUE: '5' };

/** Decides whether a reward requires a share or a video, and counts both for the day. */
export class AdShareControl {
  readonly KEY = 'platinfo';
  readonly SHARE_FLAG = 1;
  readonly AD_FLAG = 2;
  private owner!: PlatformFacade;
  private config?: Map<string, Entry>;
  private _adshare: Record<string, TypeCount> = {};

  init(owner: PlatformFacade): void {
    this.owner = owner;
  }

  // Configuration of shares and videos

  loadShareConfig(list: ShareConfigEntry[]): void {
    const entries = list.map((entry): Entry => {
      const adlst = entry.ad_id ? entry.ad_id.split(',') : [];
      return { ...entry, adlst, asqueue: readQueue(entry.ad_cd?.reg) };
    });
    this.config = new Map(entries.map((entry) => [entry.type, entry]));
  }

  /** Returns picture and title for a type of share. Types without their own use those of "normal". */
  getShareInfo(type: string, index?: number): ShareLook {
    const { images = [], strs = [] } = this.config?.get(type) ?? this.config?.get('normal') ?? {};
    if (images.length === 0) return { imgurl: '', title: '', imgindex: -1 };
    const imgindex = index ?? randomIndex(images);
    return { imgurl: images[imgindex] ?? '', title: strs[imgindex] ?? '', imgindex };
  }

  getRandomVideoAdId(): string {
    return randomUnit(this.config?.get('adnormal'));
  }

  // Daily numbers of shares and videos

  loginOver(): void {
    this.owner.ccstorage.getStorage(this.KEY, (text) => this.loadInfo(text));
  }

  loadInfo(text: unknown): void {
    this._adshare = parseRecord(text) ?? this._adshare;
  }

  saveInfo(): void {
    const text = JSON.stringify(this._adshare);
    this.owner.ccstorage.setStorage(this.KEY, text, undefined, undefined, 1);
  }

  private countOf(type: string): TypeCount {
    return (this._adshare[type] ??= { adcnt: 0, srcnt: 0 });
  }

  /** Returns today's numbers of shares and videos that count for all types of rewards together. */
  commonCount(): CommonCount {
    const day = getToday();
    const count: CommonCount | undefined = this._adshare.ad_share_common;
    if (count?.day === day) return count;
    return (this._adshare.ad_share_common = { adcnt: 0, srcnt: 0, day } as CommonCount);
  }

  /** Returns whether the player has watched all videos that are allowed today. */
  checkAdShareCommon(): boolean {
    const limit = Number.parseInt(String(this.owner.gg.basecfg?.video_count), 10) || 0;
    return this.commonCount().adcnt >= limit;
  }

  // Rewards

  /** Starts a share or an advertisement for a reward. Returns whether it has begun. */
  AD_Share(type: string, param: ShareOptions | undefined, cb: AdShareCallback): boolean {
    const rule = this.ruleFor(type, cb);
    if (!rule) return false;
    const way = chooseWay(rule, this.countOf(type));
    if (typeof way === 'number') {
      cb(false, way, 0);
      return false;
    }
    const { isShare, swapped } = way;
    this.serve(type, rule, param, {
      isShare,
      mayShare: modeOf(rule) !== MODE.ADVERT_ONLY,
      earned: (flag) => {
        // If the preferred way, share or video, was used up and the other one replaced it, the reward still counts for
        // the preferred way.
        const asShare = (flag === this.SHARE_FLAG) !== swapped;
        this.add(this.countOf(type), asShare);
        cb(true, flag, flag, false, swapped);
      },
      failed: (code, flag, unavailable) => cb(false, code, flag, unavailable, swapped),
    });
    return true;
  }

  /** Rewards the player for a video up to the daily limit for all types together, and then for a share. */
  AD_Share_Common(type: string, param: ShareOptions | undefined, cb: AdShareCallback): boolean {
    const rule = this.ruleFor(type, cb);
    if (!rule) return false;
    this.serve(type, rule, param, {
      isShare: this.checkAdShareCommon(),
      mayShare: true,
      earned: (flag) => {
        this.add(this.commonCount(), flag === this.SHARE_FLAG);
        cb(true, flag);
      },
      failed: (_code, flag) => cb(false, flag === this.SHARE_FLAG ? -100 : -200, flag),
    });
    return true;
  }

  private add(count: TypeCount, asShare: boolean): void {
    if (asShare) count.srcnt++;
    else count.adcnt++;
    this.saveInfo();
  }

  private serve(
    type: string,
    rule: Entry,
    param: ShareOptions | undefined,
    { isShare, mayShare, earned, failed }: Reward,
  ): void {
    const isCapture = Boolean(rule.ad_cd?.iscapture);
    const share = (): void =>
      this.share(
        type,
        isCapture,
        param,
        () => earned(this.SHARE_FLAG),
        () => failed(isCapture ? -101 : -100, this.SHARE_FLAG, false),
      );
    if (isShare) {
      share();
      return;
    }
    this.owner.ADWatch(
      randomUnit(rule),
      type,
      () => earned(this.AD_FLAG),
      (_error, unavailable) => {
        if (unavailable && mayShare) share();
        else failed(-200, this.AD_FLAG, unavailable);
      },
    );
  }

  /**
   * Returns the rule for a type of reward, or the common rule. If both are missing, the callback receives an error
   * code.
   */
  private ruleFor(type: string, cb: AdShareCallback): Entry | undefined {
    const own = this.config?.get(type);
    const rule = own && modeOf(own) !== MODE.COMMON_RULE ? own : this.config?.get('adnormal');
    if (!rule) cb(false, this.config ? -2 : -1, 0);
    return rule;
  }

  private share(
    type: string,
    isCapture: boolean,
    param: ShareOptions = {},
    success: () => void,
    failure: () => void,
  ): void {
    const { imgurl, title: raw, imgindex } = this.getShareInfo(type, param.shareindex);
    const title = param.titleparam ? formatText(raw, param.titleparam) : raw;
    if (isCapture) {
      const area = param.rc ?? this.wholeScreen();
      this.owner.shareCapture(title, area, type, param, '', success, failure, imgindex);
    } else {
      this.owner.shareNormal(title, imgurl, type, param, '', success, failure, imgindex);
    }
  }

  private wholeScreen(): { x: number; y: number; width: number; height: number } {
    const { screenWidth = innerWidth, screenHeight = innerHeight } =
      this.owner.plat.getSystemInfo() ?? {};
    return { x: 0, y: 0, width: screenWidth, height: screenHeight };
  }
}

const modeOf = (rule: Entry): string => String(rule.ad_first);

/** Returns whether the reward requires a share or a video, or an error code if both are used up. */
function chooseWay(rule: Entry, count: TypeCount): Way | number {
  const mode = modeOf(rule);
  if (mode === MODE.QUEUE && rule.asqueue.length > 0) {
    return { isShare: nextInQueue(rule.asqueue, count).is_share, swapped: false };
  }
  const isShare = mode === MODE.SHARE_FIRST || mode === MODE.SHARE_ONLY;
  const { share_count = 0, ad_count = 0 } = rule;
  const [limit, used, otherLimit] = isShare
    ? [share_count, count.srcnt, ad_count]
    : [ad_count, count.adcnt, share_count];
  if (limit === 0 || used < limit) return { isShare, swapped: false };
  const onlyWay = mode === MODE.SHARE_ONLY || mode === MODE.ADVERT_ONLY;
  if (onlyWay || otherLimit < 0) return isShare ? -10 : -20;
  return { isShare: !isShare, swapped: true };
}

/**
 * Returns the current item of a queue of shares and videos. When it is used up, the next one becomes the current item.
 */
function nextInQueue(queue: QueueItem[], count: TypeCount): QueueItem {
  const current = queue[count.curr ?? 0] ? (count.curr ?? 0) : 0;
  const { is_share, maxcount } = queue[current]!;
  const used = is_share ? count.srcnt : count.adcnt;
  const isUsedUp = maxcount !== 0 && used >= maxcount;
  count.curr = isUsedUp ? (current + 1) % queue.length : current;
  if (isUsedUp) count.adcnt = count.srcnt = 0;
  return queue[count.curr]!;
}

/** Parses a queue: "S-3,A-2" stands for three shares, then two advertisements, and so on. */
function readQueue(text = ''): QueueItem[] {
  return text
    .split(',')
    .map((part) => part.split('-'))
    .filter((pieces) => pieces.length > 1)
    .map(([way, count]) => ({
      is_share: way!.toUpperCase() === 'S',
      maxcount: Number.parseInt(count!, 10),
    }));
}

function randomUnit(rule: Entry | undefined): string {
  return rule?.adlst[randomIndex(rule.adlst)] ?? '';
}

function randomIndex(list: readonly unknown[]): number {
  return Math.round(Math.random() * (list.length - 1));
}
