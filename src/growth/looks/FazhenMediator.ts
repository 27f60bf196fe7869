import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { ItemCfg } from '#tables/items/ItemCfg';
import type { FabaoFateCfg } from '#tables/looks/FabaoFateCfg';
import type { FazhenGroup } from '#tables/looks/FazhenGroup';
import { getShuxingStr } from '#tables/role/getShuxingStr';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { updateItemSlot2 } from '#ui/items/itemSlots';
import type { LookRow } from '#ui/looks/LookLevels';
import { Cost } from '#ui/raising/Cost';
import { FabaoModel } from './FabaoModel';
import type { FabaoService } from './FabaoService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.FAZHEN]: FazhenMediator;
  }
}

const Text = { TO_ACTIVATE: 6501, TO_RAISE: 6502 } as const;
const READY = '#3ae911';
const NOT_READY = '#ee2a09';
const GREEN = 0x2f7d32;

/**
 * Dialogue of a formation: three magic treasures that give a bonus together. Shows the conditions of its next level.
 */
export class FazhenMediator extends screen('fazhen', 'Fazhen', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.FABAO) _fabaoService!: FabaoService;
  private cost!: Cost;
  private formation: FazhenGroup | undefined;

  private get members() {
    const { skin } = this;
    return [
      { slot: skin.m_slot0, add: skin.m_add0, level: skin.m_txt_jie0 },
      { slot: skin.m_slot1, add: skin.m_add1, level: skin.m_txt_jie1 },
      { slot: skin.m_slot2, add: skin.m_add2, level: skin.m_txt_jie2 },
    ];
  }

  private get lights() {
    const { skin } = this;
    return [
      ...[skin.m_item1, skin.m_item2, skin.m_item3, skin.m_item4, skin.m_item5],
      ...[skin.m_item6, skin.m_item7, skin.m_item8, skin.m_item9, skin.m_item10],
    ];
  }

  override afterAllReady(): void {
    const { m_btnshengjie, m_cost } = this.skin;
    this.cost = new Cost(m_cost.m_txt_CostName, m_cost.m_icon);
    this.members.forEach(({ add }, index) => {
      add.onClick(() => showItemWay(itemOf($DD.Fabao[this.formation!.fabao[index]!]!.item)));
    });
    m_cost.m_btn_way.onClick(() => {
      const next = this.formation?.getNextLevelInfo();
      if (next) showItemWay(itemOf(next.item));
    });
    m_btnshengjie.onClick(() =>
      this._fabaoService.fazhenUpgrade_C2S({ group: this.formation!.group }),
    );
  }

  override sleep(): void {
    this.formation = undefined;
  }

  updateFashion(treasure: Pick<LookRow, 'id'>): void {
    this.formation = singleton(FabaoModel).getFazhenGroup(treasure);
    if (this.formation) this.refresh();
    else this.close();
  }

  @d_interest(Events.FAZHEN_UPGRADED)
  @d_interest(Events.FABAO_ACTIVATED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { formation, skin } = this;
    if (!formation) return;
    const { level, name } = formation;
    skin.m_txtName.text = name;
    this.showMembers(formation);
    this.lights.forEach(({ m_light }, index) => {
      m_light.visible = level > index;
    });
    skin.m_btnshengjie.title = level === 0 ? '激活' : '升阶';
    skin.m_btnshengjie.enabled = formation.canRaise;
    skin.m_btnshengjie.isShowRedPoint(formation.canRaise);
    const now = formation.getLevelInfo() ?? formation.childs[0]!;
    const gains = singleton(RoleDB).getBasePropertyObj(now);
    skin.m_txtGains.text = level === 0 ? '激活后属性' : '当前属性';
    skin.m_txtShuxing1.text = textOf(now, ': ', level === 0 ? GREEN : undefined);
    skin.m_txtZdl.text = String(singleton(RoleDB).caculateZDLObj(gains));
    this.showNext(formation);
  }

  private showMembers({ fabao }: FazhenGroup): void {
    const { fashionInfo } = singleton(FabaoModel);
    this.members.forEach(({ slot, add, level }, index) => {
      const id = fabao[index]!;
      const reached = fashionInfo[id];
      updateItemSlot2(itemOf($DD.Fabao[id]!.item), slot, 0, { tips: false });
      slot.grayed = add.visible = reached === undefined;
      level.text = reached === undefined ? '' : `${reached}阶`;
    });
  }

  private showNext(formation: FazhenGroup): void {
    const { skin } = this;
    const next = formation.level > 0 ? formation.getNextLevelInfo() : undefined;
    skin.m_nextLevel.visible = skin.m_cost.visible = next !== undefined;
    skin.m_txt_jinjie.visible = formation.level === 0 || next !== undefined;
    skin.m_txtMax.visible = !skin.m_txt_jinjie.visible;
    skin.m_txt_jinjie.text = conditionOf(formation, next);
    if (!next) return;
    skin.m_txtShuxing2.text = textOf(next, '+');
    this.cost.show(next.item.join(':'));
  }
}

const itemOf = ([id]: readonly [string, ...unknown[]]): ItemCfg =>
  singleton(GoodsConfigParse).getDaojuConfigByID(id)!;

const textOf = (row: FabaoFateCfg, sign: string, colour?: number): string =>
  getShuxingStr(row as unknown as Property, colour, '\r', false, sign);

function conditionOf(formation: FazhenGroup, next: FabaoFateCfg | undefined): string {
  const { name, fabao } = formation;
  const colour = (count: number) => (count === fabao.length ? READY : NOT_READY);
  if (!next) {
    const owned = formation.getActiviteFabao();
    return CodeUtil.getMsg(Text.TO_ACTIVATE, name, owned, fabao.length, colour(owned));
  }
  const ready = formation.checkCanLevelUpLenght();
  return CodeUtil.getMsg(Text.TO_RAISE, name, next.level, ready, fabao.length, colour(ready));
}
