import { resources } from '#engine/files/resources';
import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { mediatorExec } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { CaptureTargetDTO } from '#framework/net/messages.generated';
import { drawName } from '#framework/text/drawName';
import { getRealName } from '#framework/text/getRealName';
import { NameUtils } from '#framework/text/NameUtils';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { RuneService } from '#growth/godrune/RuneService';
import { ArenaDB } from '#tables/arena/ArenaDB';
import { getResUrl } from '#tables/getResUrl';
import type { ItemCfg } from '#tables/items/ItemCfg';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { ConfigDB } from '#tables/texts/ConfigDB';
import { checkMapType } from '#world/map/checkMapType';
import { recoveryText } from '../arena/recoveryText';
import { buyEnergy } from './buyEnergy';
import { CAPTURE_TAB, TreasureModel } from './TreasureModel';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.TREASURE_TARGET]: TreasureTargetMediator;
  }
}

const SWEEP_VIP = 76;
const SWEEP_NEEDS_VIP = 4504;
const SWEEP_ENERGY = 5;
const ENOUGH = 0x128902;
const NONE = 0xce1203;

/** Popup with the players who may have a fragment that the hero lacks. */
export class TreasureTargetMediator extends screen('treasuretarget', 'TreasureTarget', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.RUNE) service!: RuneService;
  private hasNames = false;

  private get model(): TreasureModel {
    return singleton(TreasureModel);
  }

  override afterAllReady(): void {
    const { m_list, m_btnClose, m_btn_add, m_btn_ok } = this.skin;
    m_list.itemRenderer = (index, row) => this.showTarget(row, this.model.targetDic[index]!);
    m_list.onPartTap('m_btn_one', (index) => this.attack(this.model.targetDic[index]!));
    m_list.onPartTap('m_btn_five', (index) => this.sweep(this.model.targetDic[index]!));
    // Opens the arena when this popup closes. The arena is closed if the player comes back from the top-up screen.
    m_btnClose.onClick(() => mediatorExec(ScreenId.ARENA, false, 'setTab', true, CAPTURE_TAB));
    m_btn_add.onClick(buyEnergy);
    m_btn_ok.onClick(() => this.service.runeCaptureTargetInfo_C2S());
  }

  override awake(): void {
    this.skin.m_list.count = 0;
    resources.getResAsync('namelib', (library) => {
      if (library) NameUtils.setNameLib(library);
      this.hasNames = true;
      this.refresh();
    });
  }

  setData(fragment: ItemCfg): void {
    this.model.item = fragment;
    this.model.targetDic = [];
    this.service.runeCaptureTargetInfo_C2S();
  }

  @d_interest(Events.RUNE_CAPTURE_STATE_CHANGED)
  protected refresh(): void {
    const { m_list, m_txt_count } = this.skin;
    const { jingli, mostEnergy, targetDic } = this.model;
    // Waits until the list of names has loaded, from which computer-generated opponents get theirs.
    if (this.hasNames) m_list.count = targetDic.length;
    m_txt_count.text = `${jingli}/${mostEnergy}`;
    m_txt_count.color = jingli > 0 ? ENOUGH : NONE;
    this.eachSecond();
  }

  override eachSecond(): void {
    this.skin.m_txt_time.text = recoveryText(this.model);
  }

  private showTarget(
    row: Live<'treasuretarget', 'TreasureTargetItem'>,
    target: CaptureTargetDTO,
  ): void {
    const { level = 1, zhanli = 0, isRobot = false } = target;
    if (isRobot) {
      target.gender = Math.random() < 0.5 ? 1 : 0;
      target.name = drawName(target.gender);
    }
    const { rareLevel = 0 } = this.model.item ?? {};
    const { playerLabel = '', robotLabel = '' } = singleton(ArenaDB).treasureDic[rareLevel] ?? {};
    row.m_tipIcon.url = `ui://arena/tip${isRobot ? robotLabel : playerLabel}`;
    row.m_btn_five.visible = isRobot;
    row.m_txtName.text = getRealName(target.name ?? '');
    row.m_txt_zdl.text = `战力:${formatCNNumber(zhanli)}`;
    row.m_head.url = getResUrl(getRoleHeadUrl(level, target.gender ?? 0, target.name));
  }

  private requestFor({ roleId = 0, name = '', gender = 0 }: CaptureTargetDTO) {
    return { guid: roleId, name, sex: gender, templateId: this.model.item!.id };
  }

  private attack(target: CaptureTargetDTO): void {
    if (checkMapType(true)) this.service.runeCaptureEnter_C2S(this.requestFor(target));
  }

  private sweep(target: CaptureTargetDTO): void {
    const level = ConfigDB.getNumber(SWEEP_VIP);
    if (Core.hero!.vipLevel < level) showClientTips(CodeUtil.getMsg(SWEEP_NEEDS_VIP, level));
    else if (this.model.jingli < SWEEP_ENERGY) buyEnergy();
    else this.service.runeCaptureSweep_C2S(this.requestFor(target));
  }
}
