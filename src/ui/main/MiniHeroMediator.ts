import type { ChannelReport } from '#boot/welcome/WebRewards';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { facade } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { $getSet, $saveSet } from '#framework/core/savedSettings';
import { screen } from '#framework/modules/screen';
import { formatBriefly, formatCNNumber } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import type { OfflineIncomeCfg } from '#tables/dungeon/OfflineIncomeCfg';
import { getResUrl } from '#tables/getResUrl';
import { Currency } from '#tables/items/Currency';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import { AniRender } from '#world/render/AniRender';
import { upperFeatures } from '#world/upperFeatures';
import { Badge } from '../badges/badges';
import { addCounter } from '../money/counters';
import { Setting } from '../settings/Setting';
import { ModuleStateHelp } from '../unlocking/ModuleStateHelp';
import { openScreen } from './openScreen';

const MINUTES = 60;
const FRAMES = 6;
/**
 * Milliseconds after the panel's creation until its VIP button gets a red dot and the platform receives the hero's
 * data. Both wait, because the first fight is starting meanwhile.
 */
const REPORT_DELAY_MS = 1000;

/** Returns the data of the hero that the platform on which the game runs wants to know. */
function report(): ChannelReport {
  const { id: roleId, realname: nickName, level } = Core.hero!;
  return { roleId, nickName, sid: Core.serverVO!.id, level };
}

/** Panel of the hero at the top of the main screen: name, combat power, currencies and income. */
export class MiniHeroMediator extends screen('mainui', 'MiniHero') {
  override neverRecycle = true;
  private reportedLevel = -1;
  private income: OfflineIncomeCfg | undefined;

  override afterAllReady(): void {
    const { m_btn_vip, m_btn_add2, m_btn_sound, m_zdl, m_head, m_coin, m_diamond } = this.skin;
    addCounter(Currency.COIN, m_coin);
    addCounter(Currency.DIAMOND, m_diamond);
    addCounter(Currency.EXPERIENCE, m_head);
    const { iswx, isqq } = platformFlags();
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_vip', m_btn_vip);
    m_btn_vip.onClick(() => openScreen(ScreenId.VIP));
    const isReviewed = (iswx || isqq) && Core.wxgameVersion === Core.wxgameReviewVersion;
    if (isReviewed || !facade.hasMediator(ScreenId.VIP)) {
      // Hides the VIP button for good. Otherwise it would appear when the hero unlocks the VIP screen.
      this.moduleHelp.closeModule('btn_vip', true);
    }
    m_btn_add2.onClick(() => Core.charge());
    this.moduleHelp.vavezReg('btn_recharge', m_btn_add2);
    const mayCharge = facade.hasMediator(ScreenId.RECHARGE) && !iswx && !isqq;
    if (!mayCharge) this.moduleHelp.closeModule('btn_recharge', true);
    m_btn_sound.on('change', this.switchMusic, this);
    AniRender.getAni('zjm_zhanDouLi', {
      parent: m_zdl.display,
      x: 120,
      y: 45,
      play: true,
      loop: -1,
    });
    this.readMusic();
    Global.callLater(this.settled, REPORT_DELAY_MS, this);
  }

  private settled(): void {
    this.registBadgeIcon(this.skin.m_btn_vip, [Badge.VIP_REWARD], true, 0, 6);
    if (!platformFlags().isWebKFO) return;
    const { vipLevel, power } = Core.hero!;
    const isNew = Core.isCurServerNewPlayer;
    globalThis.platform!.other.reportEnterGame?.({ ...report(), vipLevel, power, isNew });
  }

  override awake(): void {
    this.skin.m_btn_sound.selected = Setting.bgMusicSwitch;
    this.showHead();
    this.showLevel();
    this.showPower();
    this.showPurse();
    this.showIncome();
    this.showVip();
  }

  // ---- portrait, level and combat power

  @d_interest(Events.HERO_GENDER_CHANGED)
  @d_interest(Events.FASHION_WORN)
  private showHead(): void {
    const { level, gender, realname, clothesIllusion } = Core.hero!;
    this.skin.m_head.url = getResUrl(getRoleHeadUrl(level, gender, realname, clothesIllusion));
  }

  /** Shows the portrait's frame, which becomes richer with each breakthrough. */
  private showFrame(breakthroughs: number): void {
    const frame = Math.min(breakthroughs, FRAMES);
    this.skin.m_frame.url = frame > 0 ? getResUrl(`p/heroframe/${frame}.png`) : '';
  }

  @d_interest(Events.HERO_LEVEL_CHANGED)
  protected levelChanged(): void {
    const { level } = Core.hero!;
    this.showLevel();
    if (!platformFlags().isWebKFO || level === this.reportedLevel) return;
    this.reportedLevel = level;
    globalThis.platform!.other.reportLevelUpgrade?.(report());
  }

  @d_interest(Events.BREAKTHROUGH_CHANGED)
  private showLevel(): void {
    const { xiuxianTitle, level } = Core.hero!;
    this.skin.m_txt_Level.text = `${xiuxianTitle}转${level}级`;
    this.showFrame(xiuxianTitle);
  }

  @d_interest(Events.HERO_POWER_CHANGED)
  private showPower(): void {
    this.skin.m_txt_zdl.text = formatCNNumber(Core.hero!.power);
  }

  @d_interest(Events.VIP_CHANGED)
  private showVip(): void {
    this.skin.m_btn_vip.title = String(Core.hero!.vipLevel);
  }

  // ---- currencies and income

  @d_interest(Events.HERO_MONEY_CHANGED)
  private showPurse(): void {
    const { coin, diamond } = Core.hero!;
    this.skin.m_txt_coin.text = formatBriefly(coin);
    this.skin.m_txt_diamond.text = formatBriefly(diamond);
  }

  /** Updates the income per hour. On maps that have none of their own, the hero still earns that of its last field. */
  @d_interest(Events.MAP_ENTERED)
  private showIncome(): void {
    const incomes = $DD.OfflineIncome;
    this.income =
      incomes[Core.mapId] ?? this.income ?? incomes[upperFeatures.taskProxy?.preMapID ?? 0];
    const { income } = this;
    if (!income) return;
    const { m_txt_preExp, m_txt_hcoin, m_txt_hexp } = this.skin;
    m_txt_preExp.text = `第${income.name}关`;
    m_txt_hcoin.text = `${formatBriefly(MINUTES * income.coin)}/h`;
    m_txt_hexp.text = `${formatBriefly(MINUTES * income.exp)}/h`;
  }

  // ---- music

  @d_interest(Events.SETTINGS_READY)
  private readMusic(): void {
    Setting.bgMusicSwitch = $getSet('music') !== '0';
    this.skin.m_btn_sound.selected = Setting.bgMusicSwitch;
  }

  private switchMusic(): void {
    const { selected } = this.skin.m_btn_sound;
    Setting.bgMusicSwitch = selected;
    $saveSet('music', selected ? '1' : '0');
  }
}
