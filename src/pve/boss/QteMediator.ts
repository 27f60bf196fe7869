import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { mapsWhere } from '#world/map/mapRules';
import { AniRender } from '#world/render/AniRender';
import { FightController } from '#world/units/FightController';

const HINT = 2659;
const BROKEN = 2652;
const TOO_LATE = 2653;
/** First frame of the animation in which the closing ring is at its mark. `LAST_STEP` is the last one. */
const FIRST_STEP = 5;
const LAST_STEP = 11;
const WORDS_GAP = 10;

/**
 * Screen with a closing ring, which appears when the boss has raised its shield. A tap at the moment when the ring
 * reaches its mark breaks the shield.
 */
export class QteMediator extends screen('qte', 'Qte', {
  includeIn: mapsWhere(({ hasFury }) => hasFury),
}) {
  /** Ids of the effects for the closing ring and its mark. */
  private ring = 0;
  private mark = 0;

  override afterAllReady(): void {
    this.skin.m_txtDesc.text = CodeUtil.getMsg(HINT);
  }

  override awake(): void {
    resizeMgr.stage.on('tap', this.answer, this);
    Global.callLater(this.play, 0, this);
  }

  override sleep(): void {
    resizeMgr.stage.off('tap', this.answer, this);
    Global.clearCallLater(this.play, this);
    tickMgr.remove(this.showMark, this);
    AniRender.recycleByGuid(this.ring);
    AniRender.recycleByGuid(this.mark);
    this.ring = this.mark = 0;
  }

  private play(): void {
    this.moveToBoss();
    const { x, y, width, height } = this.skin.m_bg;
    const pos = { x: Math.floor(x + width / 2), y: Math.floor(y + height / 2) };
    const options = { parent: this.skin.display, pos, loop: -1, play: true };
    this.ring = AniRender.getAni('guangquan1', options)?.guid ?? 0;
    this.mark = AniRender.getAni('guangquan2', options)?.guid ?? 0;
    tickMgr.add(this.showMark, this);
  }

  private moveToBoss(): void {
    const { display, m_bg, m_bgMask, m_words } = this.skin;
    const boss = singleton(FightController).findBoss();
    if (!boss) return;
    const chest = boss.uModel.localToGlobal(0, boss.hurtY);
    const { x, y } = display.globalToLocal(chest.x, chest.y);
    for (const part of [m_bg, m_bgMask]) {
      part.x = x - part.width / 2;
      part.y = y - part.height / 2;
    }
    m_words.y = m_bg.y + m_bg.height + WORDS_GAP;
  }

  private showMark(): void {
    const mark = AniRender.getRunningAni(this.mark);
    if (mark) mark.display.visible = this.isInTime;
  }

  private get isInTime(): boolean {
    const step = AniRender.getRunningAni(this.ring)?.f ?? -1;
    return step >= FIRST_STEP && step <= LAST_STEP;
  }

  /** Sends the tap. The server decides whether the shield breaks. */
  private answer(): void {
    const { isInTime } = this;
    getProxySync(ServiceId.BOSS)?.personalBossPodun_C2S(isInTime);
    this.close();
    showClientTips(isInTime ? BROKEN : TOO_LATE);
  }
}
