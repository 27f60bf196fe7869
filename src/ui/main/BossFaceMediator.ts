import type { GameEvent } from '#engine/EventDispatcher';
import type { UIObject } from '#engine/ui/UIObject';
import { tickMgr } from '#framework/clock/tickMgr';
import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { traceRelease } from '#framework/log/log';
import { screen } from '#framework/modules/screen';
import type { HpDTO } from '#framework/net/messages.generated';
import { appendFaceUrl } from '#framework/util/resourceNames';
import { clamp } from '#framework/values/numbers';
import { getResUrl } from '#tables/getResUrl';
import { MapType } from '#tables/map/MapType';
import { MonsterType } from '#tables/map/MonsterCfg';
import { MapManager } from '#world/map/MapManager';
import { gameEngine } from '#world/render/view/GameEngine';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.BOSS_FACE]: BossFaceMediator;
  }
}

/** Number of colours that the layers of the health bar take in turn. */
const COLOURS = 3;
const DEFAULT_LAYERS = 6;
const BAR = { width: 289, height: 14 };
const FURY = { width: 290, height: 7 };
/** Share of the boss's full health by which the bar shrinks in each frame, until it shows the real health. */
const DRAIN = 0.03;
const UNKNOWN = -1;
/** Minimum milliseconds between updates of the numbers, because a boss may be hit in every frame. */
const NUMBERS_MS = 200;

/** Panel of the boss with its health bar, whose layers are emptied one after the other. */
export class BossFaceMediator extends screen('bossface', 'BossFace') {
  override neverRecycle = true;
  private target: number | undefined;
  private layers = DEFAULT_LAYERS;
  private curHp = 0;
  private maxHp = 0;
  /** Health that the bar shows. After damage it falls gradually to the boss's real health. */
  private shownHp = 0;
  /** Number of layers that the bar shows. */
  private layersLeft = 0;
  private bars: readonly UIObject[] = [];
  private readonly clip = { x: 0, y: 0, ...BAR };

  override afterAllReady(): void {
    const { m_hpBar0, m_hpBar1, m_hpBar2 } = this.skin.m_bars;
    this.bars = [m_hpBar0, m_hpBar1, m_hpBar2];
  }

  override awake(): void {
    this.target = undefined;
    this.maxHp = this.shownHp = 0;
    this.showLayersLeft(DEFAULT_LAYERS);
    this.skin.m_place.page = MapManager.rules.hasHighBossBar ? 'belowClock' : 'belowPanels';
    this.skin.m_nuqi.visible = MapManager.rules.hasFury ?? false;
    this.updateNuqi(0);
    // Hidden until the new boss is known, because the portrait still shows the previous one.
    this.skin.visible = false;
    this.findBoss();
    tickMgr.add(this.drain, this);
    timerUtil.add(NUMBERS_MS, this.showNumbers, this);
  }

  override sleep(): void {
    tickMgr.remove(this.drain, this);
    timerUtil.remove(NUMBERS_MS, this.showNumbers, this);
    gameEngine.headroom = 0;
  }

  /** Shows the boss's rage, from 0 to 1. */
  updateNuqi(fury: number): void {
    const width = Math.trunc(FURY.width * fury);
    this.skin.m_nuqi.display.mask = { x: 0, y: 0, width, height: FURY.height };
  }

  // ---- boss whose health is shown

  @d_interest(Events.MONSTERS_ENTERED)
  protected findBoss(): void {
    if (this.target !== undefined) return;
    const domain = MapManager.mapType === MapType.DEFENSE ? Domain.HUMAN_MONSTER : Domain.MONSTER;
    for (const unit of singleton(FightController).getDomain(domain).values()) {
      const type = unit.monsterCfg?.type;
      if (type !== MonsterType.BOSS && type !== MonsterType.HUMAN) continue;
      this.show(unit);
      return;
    }
  }

  private show({ guid, monsterCfg, hp, maxHp }: GUnit): void {
    const { name, hpNum, pak } = monsterCfg!;
    const { m_txtName, m_head } = this.skin;
    this.target = guid;
    this.skin.visible = true;
    this.layers = hpNum;
    m_txtName.text = name;
    this.showLayersLeft(hpNum);
    m_head.url = getResUrl(appendFaceUrl(pak));
    gameEngine.headroom = m_head.display.localToGlobal(0, m_head.height).y;
    if (hpNum <= 0 || hpNum % COLOURS !== 0) traceRelease('血条数量错误', monsterCfg!.id);
    this.setHp(hp, maxHp);
    // A boss that others have fought before is shown as it is, not as it was at the start.
    this.shownHp = hp;
    this.showNumbers();
  }

  private setHp(curHp: number, maxHp = 0): void {
    this.curHp = curHp;
    if (maxHp > 0) this.maxHp = maxHp;
  }

  /** Updates the health. The panel may have opened before its boss arrived. */
  @d_interest(Events.UNIT_HP_CHANGED)
  protected hpChanged({ data: { guid, curHp, maxHp } }: GameEvent<HpDTO>): void {
    this.findBoss();
    if (this.target === undefined) this.close();
    else if (guid === this.target) this.setHp(curHp, maxHp);
  }

  @d_interest(Events.MAP_CHANGE_STARTED)
  protected leaveMap(): void {
    this.close();
  }

  @d_interest(Events.MAP_ENTERED)
  protected enterMap(): void {
    if (MapManager.mapType === MapType.FIELD) this.close();
  }

  // ---- health bar

  private showNumbers(): void {
    this.skin.m_title.text = `${this.curHp}/${this.maxHp}`;
  }

  /** Drains the bar after damage; healing shows at once. Closes an empty bar, because the fight may go on without the boss. */
  private drain(): void {
    const { layers, maxHp } = this;
    if (layers <= 0 || layers % COLOURS !== 0 || maxHp === 0) return;
    const loss = Math.max(1, Math.trunc(DRAIN * maxHp));
    this.shownHp = Math.max(this.shownHp - loss, this.curHp);
    if (this.shownHp <= 0) {
      this.close();
      return;
    }
    const perLayer = Math.max(1, Math.floor(maxHp / layers));
    const perGroup = Math.max(1, Math.floor(maxHp / (layers / COLOURS)));
    this.showLayers(perLayer, perGroup);
  }

  private showLayers(perLayer: number, perGroup: number): void {
    const { shownHp, layers } = this;
    let group = layers / COLOURS - 1;
    while (group > 0 && COLOURS * perLayer + perGroup * (group - 1) > shownHp) group--;
    const rest = shownHp - perGroup * group;
    const colour = rest <= perLayer ? 0 : rest <= 2 * perLayer ? 1 : 2;
    const left = COLOURS * group + colour + 1;
    if (left !== this.layersLeft) this.showLayersLeft(left);
    const share = clamp((rest - colour * perLayer) / perLayer, 0, 1);
    const width = Math.trunc(BAR.width * share);
    if (width === this.clip.width) return;
    this.clip.width = width;
    this.bars[colour]!.display.mask = this.clip;
  }

  /** Shows the colour of the top layer, and below it that of the next one. */
  private showLayersLeft(left: number): void {
    const { m_bars, m_txt_repect } = this.skin;
    const top = this.bars[(left - 1) % COLOURS]!;
    const next = this.bars[(left + 1) % COLOURS]!;
    this.layersLeft = left;
    this.clip.width = UNKNOWN;
    m_txt_repect.text = `X${left}`;
    for (const bar of this.bars) {
      bar.visible = bar === top || (bar === next && left > 1);
      bar.display.mask = null;
    }
    m_bars.display.addChild(next.display);
    m_bars.display.addChild(top.display);
  }
}
