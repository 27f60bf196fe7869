import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { getLimitDes } from '#framework/tips/getLimitDes';
import { showClientTips } from '#framework/tips/SystemTips';
import { FubenMaterialsDB } from '#tables/dungeon/FubenMaterialsDB';
import type { MaterialsCfg } from '#tables/dungeon/MaterialsCfg';
import { materialSettings } from '#tables/dungeon/materialSettings';
import { getResUrl } from '#tables/getResUrl';
import { isReached } from '#tables/isReached';
import { TaskDB } from '#tables/task/TaskDB';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import type { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { buyTry, offerSweep } from './buyTry';
import { FubenMaterialsModel } from './FubenMaterialsModel';

const Text = { OPENS_FLOOR: 6052, SWEEP: 6058 } as const;
/** Text in place of `Text.SWEEP` if no VIP level is needed. */
const FREE_SWEEP = '收益随副本层数增加，通关后可一键扫荡';
/** Number of start buttons that the tutorial can point at. */
const POINTED_AT = 3;
const REWARDS = 4;
const [SUNDAY, SATURDAY] = [0, 6];

/** Tab of the material dungeons. Each group of floors gives another kind of material. */
export class DungeonsPage implements Page {
  constructor(
    private readonly skin: Live<'fubenmaterials', 'FubenMaterials'>,
    private readonly parts: ModuleStateHelp,
  ) {
    const { m_list, m_btnSaodang } = skin;
    m_list.itemRenderer = (index, item) => {
      const group = index + 1;
      const [floor, next] = this.model.findGroupData(group);
      const { count } = this.model.recordOf(group);
      const isOpen = this.model.isOpen(group);
      item.m_weekend.visible = [SUNDAY, SATURDAY].includes(DateUtils.serverDate.getDay());
      item.m_bg.url = getResUrl(`p/materials/${floor.bg}.png`);
      item.m_icon.url = getResUrl(`p/materials/${floor.icon}.png`);
      item.m_txt_name.text = floor.nam;
      item.m_txt_count.text = `挑战次数：${count}`;
      item.m_txt_level.text = `第${floor.level}层`;
      item.m_txt_limit.text = next ? this.limitOf(floor, next) : '';
      showPreview(item.m_list, floor.drop.slice(0, REWARDS));
      item.m_btn_start.enabled = isOpen;
      item.m_btn_start.isShowRedPoint(isOpen && count > 0);
    };
    m_list.onPartTap('m_btn_start', (index) => this.start(index + 1));
    m_list.onPartTap('m_btn_add', (index) => buyTry(index + 1));
    m_btnSaodang.onClick(this.sweep, this);
  }

  private get model(): FubenMaterialsModel {
    return singleton(FubenMaterialsModel);
  }

  @d_interest(Events.MATERIAL_DUNGEONS_CHANGED)
  @d_interest(Events.VIP_CHANGED)
  show(): void {
    const { m_list, m_txt_desc } = this.skin;
    const { sweepLevel } = materialSettings;
    m_txt_desc.text = sweepLevel > 0 ? CodeUtil.getMsg(Text.SWEEP, sweepLevel) : FREE_SWEEP;
    m_list.count = singleton(FubenMaterialsDB).groupNum;
    for (let index = 0; index < POINTED_AT; index++) {
      const item = m_list.itemAt(index);
      if (item) this.parts.vavezReg(`btn_tiaozhan_${index}`, item.m_btn_start);
    }
    dispatch(Events.GUIDE_TARGETS_READY, ScreenId.FUBEN_MATERIALS);
  }

  /**
   * Returns the text of the condition that locks this floor of a dungeon or, if the hero can enter it, the next floor.
   */
  private limitOf(floor: MaterialsCfg, next: MaterialsCfg): string {
    const opens = (row: MaterialsCfg) =>
      getLimitDes(row.start, row.rebirth) + CodeUtil.getMsg(Text.OPENS_FLOOR, row.level);
    if (!isReached(floor.start, floor.rebirth)) return opens(floor);
    if (this.model.waitsForTask(floor)) return taskOf(floor);
    return `通过${floor.level}层秘境且到达${opens(next)}`;
  }

  private start(group: number): void {
    const [floor] = this.model.findGroupData(group);
    if (!this.model.isOpen(group)) showClientTips(taskOf(floor));
    else if (this.model.recordOf(group).count <= 0) buyTry(group, true);
    else this.model.startFuben(floor.id);
  }

  private sweep(): void {
    if (Core.hero!.vipLevel < materialSettings.sweepLevel) offerSweep();
    else this.model.sweep();
  }
}

const taskOf = ({ taskId }: MaterialsCfg): string =>
  `完成第${singleton(TaskDB).getTaskCfg(taskId)?.id2}章任务开启`;
