import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { accMul } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { EquipDB } from '#tables/equipment/EquipDB';
import type { EquipmentStarsCfg } from '#tables/equipment/EquipmentStarsCfg';
import { gainOfStars } from '#tables/equipment/gainOfStars';
import type { AttributeCfg } from '#tables/role/AttributeCfg';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { Badge } from '#ui/badges/badges';
import { EquipProxy } from '#ui/equip/EquipProxy';
import { AutoRun } from '#ui/raising/AutoRun';
import { Cost } from '#ui/raising/Cost';
import type { EquipPage, EquipScreen } from './EquipPage';
import { RisingPage } from './RisingPage';

const Attempt = { NORMAL: 1, PERFECT: 2 } as const;
const ICONS = 10;
/** Number of attempts in an automatic run that are slow enough to follow. All later ones are faster. */
const SLOW_STEPS = 10;
const SLOW_MS = 1000;
const QUICK_MS = 300;

/**
 * Tab for adding stars to the gear. A failed attempt costs as much as a success; only the perfect stone always
 * succeeds.
 */
export class StarPage extends RisingPage<EquipmentStarsCfg> implements EquipPage {
  readonly badges = [Badge.EQUIP_STAR];
  readonly titleCode = 7054;
  protected readonly atTop = '已达到最大星级';
  private readonly run: AutoRun;
  private readonly cost: Cost;
  private readonly perfectCost: Cost;

  constructor(screen: EquipScreen) {
    super(screen);
    const { skin } = screen;
    const { m_btnShengxing, m_btnWanmeishengxing, m_btnYijianshengxing, m_starList } = skin;
    this.cost = new Cost(skin.m_txtCost2, skin.m_costIcon2);
    this.perfectCost = new Cost(skin.m_txtCost3, skin.m_costIcon3, true);
    this.run = new AutoRun(
      () => this.raiseLowest(),
      (isRunning) => {
        m_btnYijianshengxing.title = isRunning ? '停止自动' : '自动升星';
      },
    );
    m_starList.itemRenderer = (index, star) => {
      star.m_icon.url = `ui://equip/star${colourOf(index, this.levelOf(this.part))}`;
    };
    m_btnShengxing.onClick(() => this.attempt(this.cost, Attempt.NORMAL));
    m_btnWanmeishengxing.onClick(() => this.attempt(this.perfectCost, Attempt.PERFECT));
    m_btnYijianshengxing.onClick(this.run.toggle, this.run);
  }

  levelOf(part: number): number {
    return singleton(EquipProxy).strongData[part]?.star ?? 0;
  }

  protected get rows() {
    return singleton(EquipDB).equipStarsData;
  }

  protected gainOf({ increasePercent }: EquipmentStarsCfg): string {
    return `+${Math.trunc(accMul(increasePercent, 1000)) / 10}%`;
  }

  show(): void {
    const { skin, part } = this;
    const next = this.nextOf(part);
    const priced = next ?? this.rowOf(part);
    this.showGains();
    for (const part of [skin.m_price, skin.m_perfectPrice, skin.m_chance]) {
      part.visible = next !== undefined;
    }
    skin.m_btnShengxing.enabled = skin.m_btnWanmeishengxing.enabled = next !== undefined;
    skin.m_btnYijianshengxing.grayed = this.isDone;
    skin.m_txtChance.text = `${Math.trunc(accMul(priced?.possibility ?? 0, 100))}%`;
    skin.m_starList.count = ICONS;
    this.cost.show(priced?.price ?? '');
    this.perfectCost.show(priced?.perfectPrice ?? '');
    this.bagChanged();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    const { cost, perfectCost, skin } = this;
    cost.refresh();
    perfectCost.refresh();
    const canRise = this.nextOf(this.part) !== undefined;
    skin.m_btnShengxing.isShowRedPoint(cost.isCovered && canRise);
    skin.m_btnYijianshengxing.isShowRedPoint(cost.isCovered && canRise);
    skin.m_btnWanmeishengxing.isShowRedPoint(perfectCost.isCovered && canRise);
  }

  getPower(): string {
    const gains: Property = {};
    const { slotEquips, equipPartOrder } = singleton(EquipProxy);
    const attributes = Object.values($DD.Attribute) as AttributeCfg[];
    for (const part of equipPartOrder) {
      const row = this.rowOf(part);
      const piece = slotEquips[part]?.getBaseProperty();
      if (row && piece) {
        singleton(RoleDB).addProperties(gains, gainOfStars(piece, row, attributes));
      }
    }
    return String(singleton(RoleDB).caculateZDLObj(gains));
  }

  hide(): void {
    this.run.stop();
  }

  // ---- actions of the player

  private attempt(cost: Cost, type: number): void {
    if (this.run.isRunning) showClientTips('当前正在自动升星');
    else if (cost.isCovered)
      getProxySync(ServiceId.EQUIP)?.equipStarUp_C2S({ slot: this.part, type });
    else cost.showWay();
  }

  /** Attempts to add a star to the equipment slot with the fewest stars. Returns false to end the automatic run. */
  private raiseLowest(): boolean {
    const parts = singleton(EquipProxy).equipPartOrder;
    const lowest = parts.reduce((one, other) =>
      this.levelOf(other) < this.levelOf(one) ? other : one,
    );
    this.screen.choose(lowest);
    const request = { slot: lowest, type: Attempt.NORMAL };
    if (!this.nextOf(lowest)) showClientTips('已提升到最大星级');
    else if (!this.cost.isCovered) this.cost.showWay();
    else return getProxySync(ServiceId.EQUIP)?.equipStarUp_C2S(request) === true;
    return false;
  }

  /** Continues the automatic run after the result of an attempt. */
  attempted(): void {
    this.run.goOn(this.run.steps > SLOW_STEPS ? QUICK_MS : SLOW_MS);
  }
}

/**
 * Returns the colour of one of the ten star icons; 1 means no star. After the tenth star, the icons change to the next
 * colour one by one.
 */
function colourOf(index: number, stars: number): number {
  if (stars === 0) return 1;
  const colour = Math.floor((stars - 1) / ICONS) + 2;
  const reached = ((stars - 1) % ICONS) + 1;
  return index < reached ? colour : Math.max(colour - 1, 1);
}
