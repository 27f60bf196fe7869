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
/** Until the server has told how many the hero has sent, none may go out. */
const UNKNOWN = 99;

export interface Envelope extends HongBaoDTO {
  /** Who has taken what; known as soon as the hero has looked into it. */
  list?: readonly HongBaoEntryDTO[];
  /** How many shares are taken, and how many there are. */
  count?: number;
  total?: number;
  totalMoney?: number;
}

/** The red envelopes that the hero may see, and what it has sent and taken today. */
export class RedEnvelopeModel {
  private infoList = new Map<number, Envelope[]>();
  private infoDict = new Map<number, Envelope>();
  /** Of the envelopes that the player has looked at last. */
  tabType: number = EnvelopeType.WORLD;
  sendCount = UNKNOWN;
  totalGold = 0;
  /** The one that is being looked into. */
  openId: number | undefined;

  getDto(id: number): Envelope | undefined {
    return this.infoDict.get(id);
  }

  getList(type: number): readonly Envelope[] {
    return this.infoList.get(type) ?? [];
  }

  // ---- what may be done

  /** Whether the hero may know of it. */
  checkDTO(envelope: HongBaoDTO | undefined): envelope is HongBaoDTO {
    if (!envelope) return false;
    const { camp = NO_CAMP } = Core.hero ?? {};
    const isOwnCamp = camp !== NO_CAMP && Number.parseInt(camp, 10) === envelope.tribeId;
    return envelope.type !== EnvelopeType.CAMP || isOwnCamp;
  }

  get mostSent(): number {
    return singleton(VIPDB).getCfg()?.redEnvelopeNum ?? 0;
  }

  /** How many diamonds the hero may take a day. */
  get cap(): number {
    const ofLevel = singleton(RedEnvelopeDB).findLimitData()?.total ?? 0;
    return (singleton(VIPDB).getCfg()?.redEnvelopeMax ?? 0) + ofLevel;
  }

  /** Who has no higher VIP level before it, and has taken all that this one allows, is bothered no more. */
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

  // ---- what the server says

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

  /** Those that can be taken first. */
  sortListData(): void {
    for (const list of this.infoList.values()) list.sort((one, other) => one.state - other.state);
  }

  /** The hero has looked into one, and taken its share if there was one. */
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
