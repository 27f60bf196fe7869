import { d_dependProxy } from '#framework/core/FHost';
import type { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { AncientDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import type { AncientCfg } from '#tables/dungeon/AncientCfg';
import { getResUrl } from '#tables/getResUrl';
import { GodBookDB } from '#tables/godbook/GodBookDB';
import type { GodbookCfg } from '#tables/godbook/GodbookCfg';
import { FubenMaterialsModel } from './FubenMaterialsModel';
import type { MaterialsService } from './MaterialsService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.YUANGU_PAIQIAN]: YuanguPaiqianMediator;
  }
}

const BLUE = 0x2977ad;
const GREY = 0x424251;

/** Popup in which the player chooses the gods for an errand. */
export class YuanguPaiqianMediator extends screen('fubenmaterials', 'YuanguPaiqian', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.MATERIALS) materials!: MaterialsService;
  private cur: AncientCfg | undefined;
  private dto: AncientDTO | undefined;
  /** Gods that can be sent on the errand. */
  private curArr: readonly GodbookCfg[] = [];
  /** Ids of the selected gods. */
  private readonly selectArr = new Set<number>();

  override afterAllReady(): void {
    const { m_list, m_btn_paiqian } = this.skin;
    m_list.itemRenderer = (index, item) => {
      const { id, name, icon, quality } = this.curArr[index]!;
      item.m_quality.url = `ui://fubenmaterials/quality_${quality}`;
      item.m_icon.url = getResUrl(`p/godbook/${icon}.png`);
      item.m_txt_name.text = name;
      item.selected = this.selectArr.has(id);
    };
    m_list.onItemTap((index) => this.choose(this.curArr[index]!));
    m_btn_paiqian.onClick(this.send, this);
  }

  setData(task: AncientDTO): void {
    const row = $DD.Ancient[task.ancientId];
    if (!row) return;
    this.cur = row;
    this.dto = task;
    this.selectArr.clear();
    const { godIds } = singleton(FubenMaterialsModel);
    this.curArr = singleton(GodBookDB)
      .getAcitiveGod()
      .filter(({ id }) => !godIds.has(id))
      .sort((one, other) => other.quality - one.quality || one.id - other.id);
    const { m_txt_name, m_txt_des, m_txt_num, m_txt_empty, m_list } = this.skin;
    m_txt_name.text = `任务名称：${UBB.color(row.name, BLUE)}`;
    m_txt_des.text = `任务要求：${UBB.color(row.des, GREY)}`;
    m_txt_num.text = `派遣数量：${UBB.color(String(row.num), GREY)}`;
    m_list.count = this.curArr.length;
    m_txt_empty.visible = this.curArr.length === 0;
  }

  private choose({ id }: GodbookCfg): void {
    if (!this.selectArr.delete(id)) this.selectArr.add(id);
    this.skin.m_list.refresh();
  }

  private send(): void {
    const { cur, dto, selectArr } = this;
    if (!cur || !dto) return;
    if (selectArr.size < cur.num) showClientTips('请选择足够的仙神再派遣');
    else this.materials.startAncient_C2S({ id: dto.id, godBookIds: [...selectArr] });
  }
}
