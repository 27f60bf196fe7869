import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import type { ChatDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { CampDB } from '#tables/camp/CampDB';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { writeWords } from './writeWords';

const OTHERS_START = 106;
const OWN_END = 535;
const PADDING = { x: 12, y: 9 };
/** Size of the bubble for a red envelope, and width that its picture takes beside the words. */
const ENVELOPE = { width: 388, height: 100, picture: 88 };
const WIDEST = 400;
const INVITATION = `${UBB.color('点击抢红包', '#c41a22')}\n\n`;
/** Minimum height of a row, which the portrait needs. */
const MIN_HEIGHT = 92;
const BELOW = 8;

export const isOwnLine = ({ guid }: ChatDTO): boolean => guid === Core.hero?.id;

/**
 * Shows a chat message in a bubble of the size of its text. `packageName` is the package with the frames for portraits.
 */
export function showLine(row: Live<'chat', 'ChatItem'>, line: ChatDTO, packageName = 'chat'): void {
  const { m_side, m_bubble, m_txtContent, m_hongbao, m_txtName } = row;
  const isEnvelope = (line.hongbaoID ?? 0) > 0;
  const isOwn = isOwnLine(line);
  m_side.page = isOwn ? 'own' : 'other';
  showHead(row, line, packageName);
  m_txtName.text = line.name + campOf(line);
  m_hongbao.visible = isEnvelope;
  m_txtContent.width = isEnvelope ? ENVELOPE.width - ENVELOPE.picture - 2 * PADDING.x : WIDEST;
  m_txtContent.text = (isEnvelope ? INVITATION : '') + writeWords(line.msg);
  m_bubble.width = isEnvelope ? ENVELOPE.width : m_txtContent.textWidth + 2 * PADDING.x;
  const height = m_txtContent.textHeight + 2 * PADDING.y;
  m_bubble.height = isEnvelope ? Math.max(ENVELOPE.height, height) : height;
  m_bubble.x = isOwn ? OWN_END - m_bubble.width : OTHERS_START;
  m_txtContent.x = m_bubble.x + PADDING.x + (isOwn && isEnvelope ? ENVELOPE.picture : 0);
  row.height = Math.max(MIN_HEIGHT, m_bubble.y + m_bubble.height + BELOW);
}

interface HeadParts {
  m_head: { url: string };
  m_frame: { url: string };
}

/** Shows a portrait in the frame of the player's VIP level. */
export function showHead(
  { m_head, m_frame }: HeadParts,
  line: ChatDTO,
  packageName = 'chat',
): void {
  const { name, level = 1, sex, vipLevel } = line;
  const robe = isOwnLine(line) ? Core.hero!.clothesIllusion : 0;
  m_head.url = getResUrl(getRoleHeadUrl(level, sex, name, robe));
  m_frame.url = `ui://${packageName}/vip${$DD.VIP[vipLevel]?.headFrame ?? ''}`;
}

function campOf({ tribeId }: ChatDTO): string {
  const camp = singleton(CampDB).getCamp(tribeId);
  return camp ? `[${camp.name}]` : '';
}
