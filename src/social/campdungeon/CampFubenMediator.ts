import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { showClientTips } from '#framework/tips/SystemTips';
import { CampDB } from '#tables/camp/CampDB';
import type { DungeonsCfg } from '#tables/camp/DungeonsCfg';
import { getResUrl } from '#tables/getResUrl';
import { canEnterDungeon } from '#ui/instance/canEnterDungeon';
import { showPreview } from '#ui/instance/showPreview';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import type { TribeService } from '../camp/TribeService';
import { CampDungeonModel } from './CampDungeonModel';

const TOP = 3;
const LEFT = 0x029506;
const NONE_LEFT = 0xff0000;

/** Screen of the camp's dungeon, whose bosses are fought one after the other. */
export class CampFubenMediator extends screen('campfuben', 'CampFuben') {
  @d_dependProxy(ServiceId.TRIBE) service!: TribeService;
  private selected!: DungeonsCfg;

  private get model(): CampDungeonModel {
    return singleton(CampDungeonModel);
  }

  private get rows(): readonly DungeonsCfg[] {
    return singleton(CampDB).getFubenBoss();
  }

  override afterAllReady(): void {
    const { m_multiList, m_ranklist, m_btn_enter, m_btn_rank, m_panelTop } = this.skin;
    m_multiList.itemRenderer = (index, item) => this.showItem(item, this.rows[index]!);
    m_multiList.onItemTap((index) => this.choose(this.rows[index]!));
    m_ranklist.itemRenderer = (index, line) => {
      const { rank, name = '' } = this.selected.ranks[index]!;
      line.m_txtName.text = `${rank}.${name.slice(name.indexOf('.') + 1)}`;
    };
    m_btn_enter.onClick(this.enter, this);
    m_btn_rank.onClick(() => toggle(ScreenId.CAMP_FUBEN_RANK, 1));
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_close', m_panelTop.m_btnClose);
    this.moduleHelp.vavezReg('btn_enter', m_btn_enter);
  }

  override awake(): void {
    this.showBossInfo();
    this.model.tribeAllBoss();
  }

  // ---- list of bosses

  @d_interest(Events.CAMP_DUNGEON_CHANGED)
  @d_interest(Events.CAMP_DUNGEON_BOSS_CHANGED)
  showBossInfo(): void {
    const { m_multiList } = this.skin;
    const row = this.findMostUrgent();
    m_multiList.count = this.rows.length;
    m_multiList.scrollTo(this.rows.indexOf(row));
    this.choose(row);
  }

  /** Returns the boss to show first: one with an unclaimed reward, otherwise the living one. */
  private findMostUrgent(): DungeonsCfg {
    const present = this.rows.find(({ id }) => id === this.model.curBossID);
    const waiting = this.rows.find((row) => this.model.isShareWaiting(row));
    return waiting ?? (present && present.curHp > 0 ? present : this.rows[0]!);
  }

  private showItem(item: Live<'campfuben', 'CampFubenItem'>, row: DungeonsCfg): void {
    const { curBossID } = this.model;
    const isKilled = row.id < curBossID || (row.id === curBossID && row.curHp === 0);
    item.icon = getResUrl(`p/boss/${row.icon}.png`);
    item.m_killed.visible = isKilled;
    item.m_locked.visible = row.id > curBossID;
    item.m_bar.max = row.maxHp;
    item.m_bar.value = hpOf(row, curBossID);
    item.isShowRedPoint(this.model.isShareWaiting(row));
  }

  private choose(row: DungeonsCfg): void {
    const { m_multiList } = this.skin;
    if (row.id > this.model.curBossID && this.model.curBossID > 0) {
      showClientTips('请先击杀前置boss');
      m_multiList.selectedIndex = this.rows.indexOf(this.selected);
      return;
    }
    this.selected = row;
    m_multiList.selectedIndex = this.rows.indexOf(row);
    this.showDetail();
    this.service.tribeSigleBoss_C2S({ id: row.id });
  }

  // ---- chosen boss

  @d_interest(Events.CAMP_DUNGEON_BOSS_DETAIL)
  protected showDetail(): void {
    const { selected, skin, model } = this;
    const { curHp, maxHp, state, ranks, killer } = selected;
    const isKilled = curHp === 0;
    skin.m_bg.url = getResUrl(`p/camp/${selected.background}.jpg`);
    skin.m_figure.url = getResUrl(`p/boss/${selected.icon}.png`);
    skin.m_txt_name.text = selected.name;
    skin.m_bar.max = maxHp;
    skin.m_bar.value = curHp;
    skin.m_txt_hp.text = `${Math.ceil((100 * curHp) / maxHp)}%`;
    skin.m_seal.visible = skin.m_rankInfo.visible = isKilled;
    skin.m_txtJisha.text = killer;
    skin.m_ranks.visible = ranks.length > 0;
    skin.m_ranklist.count = Math.min(TOP, ranks.length);
    showPreview(skin.m_rewardlist, selected.itemOrder);
    this.showTries();

    const mayFight = selected.id === model.curBossID && !isKilled && model.challengeCount > 0;
    skin.m_btn_enter.title = isKilled ? (state === 0 ? '领取' : '已领取') : '挑战';
    skin.m_btn_enter.isShowRedPoint(mayFight || model.isShareWaiting(selected));
    skin.m_multiList.refresh();
  }

  private showTries(): void {
    const { m_txt_count } = this.skin;
    const { challengeCount } = this.model;
    m_txt_count.text = `今日挑战次数:${challengeCount}/${singleton(CampDB).triesInDungeon}`;
    m_txt_count.color = challengeCount > 0 ? LEFT : NONE_LEFT;
  }

  private enter(): void {
    const { id, curHp, state } = this.selected;
    if (curHp > 0) this.fight();
    else if (state === 0) this.service.tribeBossReward_C2S({ id });
    else showClientTips('已领取');
  }

  private fight(): void {
    if (!canEnterDungeon()) return;
    if (this.model.challengeCount <= 0) showClientTips('今日挑战次数已用完');
    else this.service.tribeBossChallenge_C2S({ id: this.model.curBossID });
  }
}

const hpOf = ({ id, curHp, maxHp }: DungeonsCfg, present: number): number => {
  if (id < present) return 0;
  return id === present ? curHp : maxHp;
};
