import type { Live } from '#engine/ui/ui';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { Badge } from '#ui/badges/badges';
import { AniRender } from '#world/render/AniRender';
import { HuntMediator } from './HuntMediator';
import { HuntId } from './TreasureHuntModel';

const BONUS = 2476;
/** Positions of the sparks around the chest. */
const sparks = [
  ['xb_ef_01', -150, -70],
  ['xb_ef_02', 150, -70],
  ['xb_ef_03', 0, 0],
] as const;

export class TreasureHuntMediator extends HuntMediator<Live<'treasurehunt', 'TreasureHunt'>> {
  protected readonly huntId = HuntId.TREASURE;
  protected readonly badge = Badge.TREASURE_HUNT;
  protected readonly grounds = 'treasurehunt';

  override init(): void {
    this.view = new AsyncPanel('treasurehunt', 'TreasureHunt');
  }

  protected get previewSlots() {
    const { m_item0, m_item1, m_item2, m_item3, m_item4, m_item5, m_item6 } = this.skin;
    return [m_item0, m_item1, m_item2, m_item3, m_item4, m_item5, m_item6];
  }

  override awake(): void {
    super.awake();
    const parent = this.skin.m_sparks.display;
    if (parent.children.length > 0) return;
    for (const [key, x, y] of sparks) {
      AniRender.getAni(key, { parent, x, y, play: true, loop: -1 });
    }
  }

  protected showBonus(drawsToRare: number): void {
    this.skin.m_txtBonus.text = CodeUtil.getMsg(BONUS, drawsToRare);
  }
}
