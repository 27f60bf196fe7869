import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import type {
  HongBaoDTO,
  HongBaoEntryDTO,
  HongBaoInfoDTO,
} from '#framework/net/messages.generated';
import { EnvelopeState, EnvelopeType } from '#tables/shop/envelopes';
import { RedEnvelopeDB } from '#tables/shop/RedEnvelopeDB';
import { VIPDB } from '#tables/shop/VIPDB';

const NO_CAMP = '0';
/** Assumed number of sent envelopes until the server has sent the real one. It is high enough to forbid sending. */
const ASSUMED_SENT_COUNT = 99;

export interface Envelope extends HongBaoDTO {
  /** Players who have taken a share of the diamonds, with its amount. Known after the hero has opened the envelope. */
  list?: readonly HongBaoEntryDTO[];
  /** Number of shares that players have taken. */
  count?: number;
  total?: number;
  totalMoney?: number;
}

/** Red envelopes that the hero may open, the number that it has sent today, and the diamonds that it has taken. */
export class RedEnvelopeModel {
  private infoList = new Map<number, Envelope[]>();
  private infoDict = new Map<number, Envelope>();
  /** Type of the envelopes that the player has viewed last: those of the server or of the camp. */
  tabType: number = EnvelopeType.WORLD;
  sendCount = ASSUMED_SENT_COUNT;
  totalGold = 0;
  /** Id of the envelope whose contents the player is looking at. */
  openId: number | undefined;

  getDto(id: number): Envelope | undefined {
    return this.infoDict.get(id);
  }

  getList(type: number): readonly Envelope[] {
    return this.infoList.get(type) ?? [];
  }

  // ---- envelopes and diamonds that the hero may take

  /** Returns whether the envelope is visible to the hero. */
  checkDTO(envelope: HongBaoDTO | undefined): envelope is HongBaoDTO {
    if (!envelope) return false;
    const { camp = NO_CAMP } = Core.hero ?? {};
    const isOwnCamp = camp !== NO_CAMP && Number.parseInt(camp, 10) === envelope.tribeId;
    return envelope.type !== EnvelopeType.CAMP || isOwnCamp;
  }

  get mostSent(): number {
    return singleton(VIPDB).getCfg()?.redEnvelopeNum ?? 0;
  }

  /** Maximum number of diamonds that the hero may take a day. */
  get cap(): number {
    const ofLevel = singleton(RedEnvelopeDB).findLimitData()?.total ?? 0;
    return (singleton(VIPDB).getCfg()?.redEnvelopeMax ?? 0) + ofLevel;
  }

  /**
   * Whether the hero has the highest VIP level and has taken the diamonds that this level allows a day. The icon for
   * new envelopes stays hidden then.
   */
  get isSatisfied(): boolean {
    const { maxLevel } = singleton(VIPDB);
    const most = singleton(VIPDB).getCfg()?.redEnvelopeMax ?? 0;
    return Core.hero?.vipLevel === maxLevel && this.totalGold >= most;
  }

  hasUpdateBadge(): boolean {
    return this.hasShijieBadge() || this.hasZongMenBadge();
  }

  hasShijieBadge(): boolean {
    return this.getList(EnvelopeType.WORLD).some(isOpen);
  }

  hasZongMenBadge(): boolean {
    return this.getList(EnvelopeType.CAMP).some(isOpen);
  }

  // ---- updates from the server

  replace(envelopes: readonly HongBaoDTO[]): void {
    this.infoList = new Map();
    this.infoDict = new Map();
    for (const envelope of envelopes) {
      if (this.checkDTO(envelope) && !this.infoDict.has(envelope.id)) this.put(envelope, 'push');
    }
    this.sortListData();
  }

  add(envelope: HongBaoDTO): void {
    this.put(envelope, 'unshift');
  }

  private put(envelope: HongBaoDTO, place: 'push' | 'unshift'): void {
    const list = this.infoList.get(envelope.type) ?? [];
    this.infoList.set(envelope.type, list);
    list[place](envelope);
    this.infoDict.set(envelope.id, envelope);
  }

  /** Sorts the envelopes: first those from which the hero can still take a share. */
  sortListData(): void {
    for (const list of this.infoList.values()) list.sort((one, other) => one.state - other.state);
  }

  /** Updates an envelope after the hero has opened it, and adds the hero's share, if any, to the daily total. */
  opened({ id, dto: takers, state, count, total, money }: HongBaoInfoDTO): Envelope | undefined {
    const envelope = this.infoDict.get(id);
    if (!envelope) return undefined;
    const list = takers ?? [];
    if (isOpen(envelope)) this.totalGold += shareOfHero(list)?.money ?? 0;
    return Object.assign(envelope, { list, state, count, total, totalMoney: money });
  }
}

const isOpen = ({ state }: HongBaoDTO): boolean => state === EnvelopeState.OPEN;

export const shareOfHero = (takers: readonly HongBaoEntryDTO[]): HongBaoEntryDTO | undefined =>
  takers.find(({ roleId }) => roleId === Core.hero?.id);
