import type { GameEvent } from '#engine/EventDispatcher';
import type { Live } from '#engine/ui/ui';
import { facade } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import { UBB } from '#framework/text/UBB';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { openItemTips } from '#ui/items/openItemTips';
import type { NoticeVO } from './ChatProxy';

const MARGIN = 52;
/** Prefix of links that open a screen. All others open an item. */
const SCREEN = 'screen:';

/** Shows an announcement. If it ends with a link to a screen, the link is never split between lines. */
export function showNotice(row: Live<'chat', 'ChatNotice'>, { id, notice }: NoticeVO): void {
  const { m_txtContent } = row;
  const link = linkTo($DD.Notice[id]?.chatUrl);
  m_txtContent.text = notice;
  const lines = m_txtContent.numLines;
  if (link) m_txtContent.text = `${notice}  ${link}`;
  if (m_txtContent.numLines > lines) m_txtContent.text = `${notice}\n${link}`;
  if (!m_txtContent.hasListen('link')) m_txtContent.on('link', follow);
  row.height = m_txtContent.textHeight + MARGIN;
}

/** Returns the link to a screen, or an empty text for a screen that does not exist. */
const linkTo = (screen = ''): string =>
  facade.hasMediator(Number.parseInt(screen, 10))
    ? `<a href=event:${SCREEN}${screen}>${UBB.downline('前往查看')}</a>`
    : '';

function follow({ data: { target } }: GameEvent<{ target: string }>): void {
  const item = singleton(GoodsConfigParse).getDaojuConfigByID(target);
  if (target.startsWith(SCREEN)) openPanel(target.slice(SCREEN.length));
  else if (item) openItemTips(item, { count: 1 });
}
