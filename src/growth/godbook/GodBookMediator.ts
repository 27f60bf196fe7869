import type { LiveOf } from '#engine/ui/layout';
import { Events } from '#framework/core/Events';
import { dispatch, mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { formatCNNumber } from '#framework/values/numberTexts';
import { GodBookDB } from '#tables/godbook/GodBookDB';
import type { GodbookCfg } from '#tables/godbook/GodbookCfg';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import type { GodBookItem } from './godbook.layout';
import { powerOf } from './powerOf';
import { showCard } from './showCard';

/** Screen with the collection of all gods. Those that can be awakened or upgraded come first. */
export class GodBookMediator extends screen('godbook', 'GodBook') {
  override neverRecycle = true;

  private get gods(): GodbookCfg[] {
    return singleton(GodBookDB).godsArr;
  }

  override afterAllReady(): void {
    const { m_list, m_txtlist, m_panelTop, m_panelBg } = this.skin;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_close', m_panelTop.m_btnClose);
    m_panelBg.m_panelbg.visible = false;
    m_list.itemRenderer = (index, card) => this.showGod(this.gods[index]!, card);
    m_list.onItemTap((index) => {
      mediatorExec(ScreenId.GOD_BOOK_INFO, true, 'setData', true, this.gods[index]!);
    });
    m_txtlist.itemRenderer = (index, line) => {
      const { name, isActivite, level } = this.gods[index]!;
      line.m_txt_name.text = name;
      line.m_txt_level.text = isActivite ? `${level}级` : '';
    };
    m_list.pane.on('scroll', () => {
      m_txtlist.pane.contentY = m_list.pane.contentY;
    });
  }

  /** Sorts the gods. The dialogue with the details of a god pages through them in the same order. */
  override awake(): void {
    this.gods.sort(inOrder);
    this.refresh();
    const [first] = this.skin.m_list.children;
    if (first) this.moduleHelp?.vavezReg('info', first);
    dispatch(Events.GUIDE_TARGETS_READY, ScreenId.GOD_BOOK);
  }

  private showGod(god: GodbookCfg, card: LiveOf<typeof GodBookItem>): void {
    showCard(god, card, god.isActivite);
    card.m_levels.visible = god.isActivite;
    card.isShowRedPoint(god.canLevelUp, true, 4, -4);
  }

  @d_interest(Events.GOD_ACTIVATED)
  @d_interest(Events.GOD_BOOK_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    const { m_list, m_txtlist, m_txtZdl } = this.skin;
    m_list.count = m_txtlist.count = this.gods.length;
    const awake = this.gods.filter(({ isActivite }) => isActivite);
    m_txtZdl.text = formatCNNumber(awake.reduce((sum, god) => sum + powerOf(god), 0));
  }
}

function inOrder(one: GodbookCfg, other: GodbookCfg): number {
  const first = (key: 'canAcitve' | 'canLevelUp' | 'isActivite') =>
    Number(other[key]) - Number(one[key]);
  return (
    first('canAcitve') ||
    first('canLevelUp') ||
    first('isActivite') ||
    other.quality - one.quality ||
    one.id - other.id
  );
}
