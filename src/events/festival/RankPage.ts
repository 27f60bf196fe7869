import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { RankDTO } from '#framework/net/messages.generated';
import { formatCNNumber } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import type { Page } from '#ui/tabbedScreen';
import { AniRender } from '#world/render/AniRender';
import { figure, heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';

import { showRewards } from '../frame/rewards';
import type { FestivalSkin } from './BossPage';
import { harmOf, showHarm } from './harmRow';
import { VQFestivalModel } from './VQFestivalModel';

const SCALE = 0.7;
const HERO = { x: 30, y: 100 } as const;
const TITLE = { x: 40, y: -150 } as const;
const PET = { x: 0, y: -60 } as const;

/** Page with the ranking by damage to all bosses of the festival, and a figure of the first player. */
export class RankPage implements Page {
  private figures: ImageUnit[] = [];
  private title = 0;

  constructor(private readonly skin: FestivalSkin) {
    skin.m_totalList.itemRenderer = (index, row) => showHarm(row, this.ranks.places[index + 1]!);
  }

  private get ranks() {
    return singleton(VQFestivalModel).total;
  }

  show(): void {
    getProxySync(ServiceId.VQ_FESTIVAL)?.totalRank_C2S();
  }

  hide(): void {
    for (const unit of this.figures) unit.recycle();
    this.figures = [];
    AniRender.recycleByGuid(this.title);
    this.title = 0;
  }

  @d_interest(Events.VQ_FESTIVAL_TOTAL_RANK_LOADED)
  protected showRanks(): void {
    const { skin } = this;
    const { places, ownHarm, ownPlace, first } = this.ranks;
    const [best] = places;
    const [server = '', ...name] = best?.roleName?.split('.') ?? [];
    skin.m_totalList.count = Math.max(0, places.length - 1);
    skin.m_txtServer.text = server;
    skin.m_txtFirst.text = best ? name.join('.') || '虚位以待' : '';
    skin.m_txtFirstHarm.text = best ? harmOf(best) : '';
    showRewards(skin.m_firstRewards, best?.reward);
    skin.m_txtOwnRank.text = `我的排名:${ownPlace || '-'}`;
    skin.m_txtOwnHarm.text = `累计伤害:${formatCNNumber(ownHarm)}`;
    this.hide();
    skin.m_vipFrame.visible = skin.m_head.visible = first !== undefined;
    if (first) this.showFirst(first);
  }

  private showFirst({ sex, vipLevel = 0, titleid = 0, petId = 0, ...look }: RankDTO): void {
    const { m_vipFrame, m_head, m_roleCon, m_petCon } = this.skin;
    m_vipFrame.url = `ui://vqfestival/vip${$DD.VIP[vipLevel]?.headFrame ?? ''}`;
    m_head.url = getResUrl(getRoleHeadUrl(1, sex, look.name, look.clothesIllusion));
    this.add(heroFigure({ ...look, gender: sex }, look.name), m_roleCon, HERO);
    const pet = $DD.PetChange[petId];
    if (pet) this.add(figure(`${pet.pak}_ui`), m_petCon, PET);
    const effect = $DD.Title[titleid]?.effect;
    if (!effect) return;
    const parent = m_roleCon.display;
    this.title = AniRender.getAni(effect, { parent, ...TITLE, play: true })?.guid ?? 0;
  }

  private add(
    unit: ImageUnit,
    { display }: FestivalSkin['m_roleCon'],
    place: typeof HERO | typeof PET,
  ): void {
    unit.scale = SCALE;
    unit.addToContainer(display, place.x, place.y);
    this.figures.push(unit);
  }
}
