import type { Loader } from '#engine/ui/Loader';
import type { UIObject } from '#engine/ui/UIObject';
import type { UITextField } from '#engine/ui/UITextField';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import type { TribeMemberDTO } from '#framework/net/messages.generated';
import { formatCNNumber } from '#framework/values/numberTexts';
import { CampDB } from '#tables/camp/CampDB';
import { Office } from '#tables/camp/Office';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';

const Colour = { OWN: 0x047801, NAME: 0x1a1a1f, VALUE: 0xdb4e02, DEACON: 0x4545c8 } as const;

interface MemberParts {
  m_head: Loader;
  m_txt_name: UITextField;
  m_txt_value: UITextField;
  m_txt_job: UITextField;
  /** Seals for the three leading offices. Only the seal of the member's own office is visible. */
  m_img_1: UIObject;
  m_img_2: UIObject;
  m_img_3: UIObject;
}

export const officeName = (position = 0): string => singleton(CampDB).getJob(position)?.name ?? '';

/** Shows a member with its office, and with its combat power or prestige. */
export function showMember(parts: MemberParts, member: TribeMemberDTO, value = 0): void {
  const { m_txt_name, m_txt_value, m_txt_job, m_img_1, m_img_2, m_img_3 } = parts;
  const { name = '', position = Office.MEMBER, roleId, sex = 0 } = member;
  const isOwn = roleId === Core.hero!.id;
  const isLeader = position <= Office.THIRD;
  parts.m_head.url = getResUrl(getRoleHeadUrl(1, sex, name));
  m_txt_name.text = name;
  m_txt_value.text = formatCNNumber(value);
  m_txt_job.text = isLeader ? '' : officeName(position);
  m_txt_name.color = isOwn ? Colour.OWN : Colour.NAME;
  m_txt_value.color = isOwn ? Colour.OWN : Colour.VALUE;
  const office = position === Office.DEACON ? Colour.DEACON : Colour.NAME;
  m_txt_job.color = isOwn ? Colour.OWN : office;
  for (const [index, seal] of [m_img_1, m_img_2, m_img_3].entries()) {
    seal.visible = position === index + 1;
  }
}
