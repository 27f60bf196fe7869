import type { Live } from '#engine/ui/ui';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { FunctionForecastCfg } from '#tables/screens/FunctionForecastCfg';
import { AniRender } from '#world/render/AniRender';
import { BagProxy } from '../bag/BagProxy';
import { GuideModel } from '../guide/GuideModel';
import { clearUIAvatar, createUIAvatar, type Showcase } from '../showcase/createUIAvatar';

/** What the hero has to do for a feature. */
const Goal = { STAGE: 1, TASK: 2, BREAKTHROUGH: 3 } as const;

/** Announces what the player will unlock next. */
export class PreViewPanel {
  /** The row that shows; none before the first look. */
  private shown: number | undefined = -1;
  private readonly showcase: Showcase = {};
  private effect = 0;

  constructor(private readonly skin: Live<'mainui', 'preview'>) {
    skin.visible = false;
  }

  refresh(): void {
    const next = findNext();
    if (next === null) return;
    if (next?.id !== this.shown) {
      this.shown = next?.id;
      AniRender.recycleByGuid(this.effect);
      clearUIAvatar(this.showcase);
      if (next) this.show(next);
    }
    this.makeRoom();
  }

  /** It can wait: the arrow at the task lies over it, and so does what is there to be worn or used. */
  makeRoom(): void {
    const isCovered =
      singleton(BagProxy).isOffering || singleton(GuideModel).pointsInto(ScreenId.MAIN_TASK);
    this.skin.visible = (this.shown ?? -1) >= 0 && !isCovered;
  }

  private show({ previewName, previewText, type, uri, pos }: FunctionForecastCfg): void {
    const { m_bg, m_txt_name, m_txt_desc, display, width, height } = this.skin;
    m_txt_name.text = previewName;
    m_txt_desc.text = previewText;
    AniRender.getAni('notice', { parent: m_bg.display, x: width / 2, y: 48, play: true });
    createUIAvatar(type, uri, pos, m_bg.display, 'functionshow', this.showcase);
    const place = { parent: display, x: width / 2, y: height / 2 };
    const effect = AniRender.getAni('rareitem5', { ...place, scale: 2.01, play: true, loop: -1 });
    this.effect = effect?.guid ?? 0;
  }
}

/** The first row that is still ahead of the hero; null while it isn't known how far that has come. */
function findNext(): FunctionForecastCfg | undefined | null {
  const stage = upperLayers.getNextStage();
  const task = upperLayers.getMainTask();
  const breakLevel = upperLayers.getBreakLevel();
  if (!stage || !task || breakLevel === undefined) return null;
  const reached: Partial<Record<number, number>> = {
    [Goal.STAGE]: stage.state === 1 ? stage.id : stage.id - 1,
    [Goal.TASK]: task.id,
    [Goal.BREAKTHROUGH]: breakLevel,
  };
  const rows = Object.values($DD.FunctionForecast) as FunctionForecastCfg[];
  return rows.find(
    ({ id, forecastType, value }) => id !== 0 && value > (reached[forecastType] ?? value),
  );
}
