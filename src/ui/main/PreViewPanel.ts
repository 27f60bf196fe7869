import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { openPanel2 } from '#framework/modules/openPanel';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import type { FunctionForecastCfg } from '#tables/screens/FunctionForecastCfg';
import { AniRender } from '#world/render/AniRender';
import { BagProxy } from '../bag/BagProxy';
import { GuideModel } from '../guide/GuideModel';
import { clearUIAvatar, createUIAvatar, type Showcase } from '../showcase/createUIAvatar';

/** Kinds of progress that can unlock a feature */
const Goal = { STAGE: 1, TASK: 2, BREAKTHROUGH: 3 } as const;

/** Milliseconds for which the card with the next feature stays open. */
const CARD_MS = 3500;
const TURN_MS = 220;
/** Index of the page about breakthroughs on the screen of goals */
const BREAKTHROUGH_PAGE = 0;
/**
 * Change of scale when the announcement switches between card and icon: the card starts at half its size and grows, the
 * icon starts at 1.5 times its size and shrinks
 */
const STEP = 0.5;

interface Forecast {
  row: FunctionForecastCfg;
  /** Whether the feature unlocks with the hero's next stage, task or breakthrough. */
  isNear: boolean;
  /** Whether the feature unlocks with a breakthrough that the hero can make now. */
  isReady: boolean;
}

/**
 * Announces the next feature that will unlock: first on a card with its condition, then with a small icon beside the
 * fight.
 */
export class PreViewPanel {
  /** Id of the table row of the announced feature; -1 before the first check. */
  private shown: number | undefined = -1;
  private readonly showcase: Showcase = {};
  private effect = 0;
  private wasNear = false;

  constructor(private readonly skin: Live<'mainui', 'preview'>) {
    skin.visible = false;
    skin.m_btn_btn.onClick(this.tapped, this);
  }

  refresh(): void {
    const next = findNext();
    if (next === null) return;
    const { row, isNear = false, isReady = false } = next ?? {};
    this.skin.m_state.page = isReady ? 'ready' : 'ahead';
    const isNews = row?.id !== this.shown || (isNear && !this.wasNear);
    this.wasNear = isNear;
    if (row?.id !== this.shown) {
      this.shown = row?.id;
      clearUIAvatar(this.showcase);
      if (row) this.show(row);
      else this.fold();
    }
    this.makeRoom();
    if (row && isNews) this.unfold();
  }

  /** Hides the announcement while an item is being offered, or while the tutorial's arrow points at the main task. */
  makeRoom(): void {
    this.skin.visible =
      (this.shown ?? -1) >= 0 && !singleton(BagProxy).isOffering && !isLedToTask();
  }

  private show({ previewName, previewText, type, uri, pos }: FunctionForecastCfg): void {
    const { m_bg, m_txt_name, m_txt_desc, width } = this.skin;
    m_txt_name.text = previewName;
    m_txt_desc.text = previewText;
    AniRender.getAni('notice', { parent: m_bg.display, x: width / 2, y: 48, play: true });
    createUIAvatar(type, uri, pos, m_bg.display, 'functionshow', this.showcase);
  }

  private tapped(): void {
    if (this.skin.m_state.page === 'ready')
      openPanel2(ScreenId.VITALITY, 'setTab', BREAKTHROUGH_PAGE);
    else this.unfold();
  }

  private unfold(): void {
    const { display, width, height } = this.skin;
    this.turn('card', 1 - STEP);
    if (!AniRender.getRunningAni(this.effect)) {
      const place = { parent: display, x: width / 2, y: height / 2 };
      const effect = AniRender.getAni('rareitem5', { ...place, scale: 2.01, play: true, loop: -1 });
      this.effect = effect?.guid ?? 0;
    }
    Global.clearCallLater(this.fold, this);
    Global.callLater(this.fold, CARD_MS, this);
  }

  private fold(): void {
    Global.clearCallLater(this.fold, this);
    AniRender.recycleByGuid(this.effect);
    this.turn('sign', 1 + STEP);
  }

  private turn(page: 'card' | 'sign', from: number): void {
    const { skin } = this;
    if (skin.m_size.page === page) return;
    skin.m_size.page = page;
    Global.removeTweens(skin);
    skin.scale = from;
    Global.getTween(skin).to({ scale: 1 }, TURN_MS);
  }
}

/** Returns whether the tutorial's arrow points at the main task. */
function isLedToTask(): boolean {
  const guide = singleton(GuideModel);
  return guide.isLeading && guide.pointsInto(ScreenId.MAIN_TASK);
}

/**
 * Returns the next feature that the hero will unlock; undefined if there is none, null while the hero's progress is
 * unknown.
 */
function findNext(): Forecast | undefined | null {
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
  const stepsTo = ({ forecastType, value }: FunctionForecastCfg) =>
    value - (reached[forecastType] ?? value);
  const row = rows.find((each) => each.id !== 0 && stepsTo(each) > 0);
  if (!row) return undefined;
  const isNear = stepsTo(row) === 1;
  const isReady = isNear && row.forecastType === Goal.BREAKTHROUGH && upperLayers.mayBreakThrough();
  return { row, isNear, isReady };
}
