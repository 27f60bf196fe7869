import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { TribeMemberDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { CampDB } from '#tables/camp/CampDB';
import { Office } from '#tables/camp/Office';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { CampModel } from './CampModel';
import { officeGains } from './officeGains';
import { officeName } from './showMember';

const FREE_OFFICES = 3068;
const RED = 0xe21804;

const isDeacon = ({ position }: TribeMemberDTO): boolean => position === Office.DEACON;

/** Popup in which the camp's head appoints members as deacons. */
export class CampJobMediator extends screen('campjob', 'CampJob', { hasMaskShape: true }) {
  private members: TribeMemberDTO[] = [];

  override afterAllReady(): void {
    const { m_list } = this.skin;
    m_list.itemRenderer = (index, row) => showCandidate(row, this.members[index]!);
    m_list.onPartTap('m_btn_btn', (index) => appoint(this.members[index]!));
    m_list.onPartTap('m_btn_renming', (index) => appoint(this.members[index]!));
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.CAMP_DEACON_CHANGED)
  @d_interest(Events.CAMP_INFO_CHANGED)
  protected refresh(): void {
    const model = singleton(CampModel);
    const { limit } = singleton(CampDB).getJob(Office.DEACON)!;
    const free = String(Math.max(0, limit - model.count));
    this.skin.m_txt_jobnum.text = CodeUtil.getMsg(FREE_OFFICES, UBB.color(free, RED));
    this.members = model.getMemberList();
    this.skin.m_list.count = this.members.length;
  }
}

function appoint(member: TribeMemberDTO): void {
  const model = singleton(CampModel);
  if (model.isHead) model.tribedeacon(member.roleId!, !isDeacon(member));
  else showClientTips('你没有权利');
}

function showCandidate(row: Live<'campjob', 'CampJobItem'>, member: TribeMemberDTO): void {
  const { name = '', sex = 0, zhanli = 0 } = member;
  const { isHead } = singleton(CampModel);
  const hasOffice = isDeacon(member);
  row.m_head.url = getResUrl(getRoleHeadUrl(1, sex, name));
  row.m_txt_name.text = name;
  row.m_txt_zdl.text = `战力:${formatCNNumber(zhanli)}`;
  row.m_txt_job.text = hasOffice ? officeName(Office.DEACON) : '';
  row.m_btn_btn.visible = hasOffice && isHead;
  row.m_btn_renming.visible = !hasOffice;
  const { power, income } = officeGains(Office.DEACON);
  row.m_txt_shouyi.visible = hasOffice && !isHead;
  row.m_txt_shouyi.text = `战力${UBB.color(`+${power}`, RED)}\n收益${UBB.color(income, RED)}`;
}
