import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { EquipDB } from '#tables/equipment/EquipDB';
import type { EquipmentStrengthenCfg } from '#tables/equipment/EquipmentStrengthenCfg';
import { readPrice } from '#tables/items/readPrice';
import { purse } from '#tables/purse';
import { attributesIn } from '#tables/role/attributesIn';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { Badge } from '#ui/badges/badges';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { Cost } from '#ui/raising/Cost';
import type { EquipPage, EquipScreen } from './EquipPage';
import { RisingPage } from './RisingPage';

const AT_TOP = '强化已满级';

/** Tab for strengthening. Each level has a fixed price. */
export class StrengthenPage extends RisingPage<EquipmentStrengthenCfg> implements EquipPage {
  readonly badges = [Badge.EQUIP_STRENGTHEN];
  readonly titleCode = 7053;
  protected readonly atTop = '已达到最大等级';
  private readonly cost: Cost;

  constructor(screen: EquipScreen) {
    super(screen);
    const { skin } = screen;
    this.cost = new Cost(skin.m_txtCost, skin.m_costIcon);
    skin.m_btnQianghua.onClick(this.strengthen, this);
    skin.m_btnYijianqianghua.onClick(this.strengthenAll, this);
  }

  levelOf(part: number): number {
    return singleton(EquipProxy).strongData[part]?.level ?? 0;
  }

  protected get rows() {
    return singleton(EquipDB).equipStrengthenData;
  }

  /** Returns the only attribute of a table row as text. */
  protected gainOf(row: EquipmentStrengthenCfg): string {
    const attribute = attributesIn(row).at(-1);
    if (!attribute) return '无';
    const gain = (row as unknown as Property)[attribute.name]!;
    return `${attribute.describe} +${Math.trunc(gain)}`;
  }

  show(): void {
    const { part } = this;
    const next = this.nextOf(part);
    this.showGains();
    this.skin.m_cost.visible = next !== undefined;
    // Grayed buttons still accept taps, and show why nothing happens.
    this.skin.m_btnQianghua.grayed = next === undefined;
    this.skin.m_btnYijianqianghua.grayed = this.isDone;
    this.cost.show((next ?? this.rowOf(part))?.price ?? '');
    this.bagChanged();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    this.cost.refresh();
    this.skin.m_btnQianghua.isShowRedPoint(
      this.cost.isCovered && this.nextOf(this.part) !== undefined,
    );
  }

  getPower(): string {
    const gains: Property = {};
    const roles = singleton(RoleDB);
    for (const part of singleton(EquipProxy).equipPartOrder) {
      const row = this.rowOf(part);
      if (row) roles.addProperties(gains, row);
    }
    return String(roles.caculateZDLObj(gains));
  }

  // ---- actions of the player

  private strengthen(): void {
    if (!this.nextOf(this.part)) showClientTips(AT_TOP);
    else if (this.cost.isCovered)
      getProxySync(ServiceId.EQUIP)?.intensifyEquip_C2S({ soltId: this.part });
    else this.cost.showWay();
  }

  private strengthenAll(): void {
    const steps = singleton(EquipProxy).equipPartOrder.flatMap((part) => this.nextOf(part) ?? []);
    if (steps.length === 0) showClientTips(AT_TOP);
    else if (steps.some(({ price }) => purse.canPay(readPrice(price)))) {
      getProxySync(ServiceId.EQUIP)?.oneKeyIntensifyEquip_C2S();
    } else this.cost.showWay();
  }
}
