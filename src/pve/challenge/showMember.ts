import type { Loader } from '#engine/ui/Loader';
import type { UITextField } from '#engine/ui/UITextField';
import { getRealName } from '#framework/text/getRealName';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';

interface MemberParts {
  m_head: Loader;
  m_txtName: UITextField;
  m_txtZdl: UITextField;
}

interface Member {
  name?: string;
  level?: number;
  gender?: number;
  zhanli?: number;
}

/** Shows the name and strength of a member, or an empty place. */
export function showMember(parts: MemberParts, member: Member | undefined): void {
  const { m_head, m_txtName, m_txtZdl } = parts;
  m_head.visible = m_txtName.visible = m_txtZdl.visible = member !== undefined;
  if (!member) return;
  const { name = '', level = 1, gender = 0, zhanli = 0 } = member;
  m_head.url = getResUrl(getRoleHeadUrl(level, gender, name));
  m_txtName.text = getRealName(name);
  m_txtZdl.text = `战力：${zhanli}`;
}
