import { timerUtil } from '#framework/clock/timerUtil';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { TribeMemberDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { type CountdownFormat, DateUtils } from '#framework/time/DateUtils';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { Office } from '#tables/camp/Office';
import { heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { CampModel } from './CampModel';
import { officeGains } from './officeGains';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const SCALE = 0.62;
const BRIGHT = '#46fb28';

/** Screen with the three leaders of the camp, who can be worshipped, and the time of the next election. */
export class CampBossMediator extends screen('campboss', 'CampBoss') {
  private figures: ImageUnit[] = [];

  private get model(): CampModel {
    return singleton(CampModel);
  }

  /** Seats of the leaders, the head's first. */
  private get seats() {
    const { m_btn0, m_btn1, m_btn2 } = this.skin;
    return [m_btn0, m_btn1, m_btn2];
  }

  override afterAllReady(): void {
    const { m_txt_tip0, m_txt_tip1, m_btn_job, m_btn_fight } = this.skin;
    m_txt_tip0.text = describeOffice(Office.HEAD);
    m_txt_tip1.text = describeOffice(Office.SECOND);
    m_btn_job.onClick(() => toggle(ScreenId.CAMP_JOB, 1));
    m_btn_fight.onClick(() => toggle(ScreenId.CAMP_REPUTATION, 1));
    for (const [index, seat] of this.seats.entries()) {
      seat.m_btn_btn.onClick(() => this.worship(this.model.leader[index + 1]));
    }
  }

  override awake(): void {
    this.refresh();
    this.model.bossInfo();
  }

  override sleep(): void {
    timerUtil.remove(1000, this.countDown, this);
    this.clearFigures();
  }

  private clearFigures(): void {
    for (const figure of this.figures) figure.recycle();
    this.figures = [];
  }

  @d_interest(Events.CAMP_LEADERS_CHANGED)
  protected refresh(): void {
    this.clearFigures();
    for (const [index, seat] of this.seats.entries()) {
      const leader = this.model.leader[index + 1];
      seat.m_txt_name.text = leader?.name ?? '虚位以待';
      seat.m_txt_zdl.text = leader ? `战力:${formatCNNumber(leader.zhanli ?? 0)}` : '';
      if (leader) this.figures.push(figureOf(leader));
      if (leader) this.figures.at(-1)!.addToContainer(seat.m_roleCon.display);
    }
    this.showWorships();
    timerUtil.add(1000, this.countDown, this);
    this.countDown();
  }

  @d_interest(Events.CAMP_WORSHIP_DONE)
  protected showWorships(): void {
    const { worshipsLeft, maxWorship, dayWorship, leader } = this.model;
    for (const [index, seat] of this.seats.entries()) {
      const member = leader[index + 1];
      seat.m_txt_count.text = member ? `被膜拜${member.worship ?? 0}次` : '';
      seat.m_btn_btn.enabled = member !== undefined && worshipsLeft > 0;
      seat.m_btn_btn.isShowRedPoint(seat.m_btn_btn.enabled);
    }
    this.skin.m_txt_count.text = `今日已膜拜次数:${dayWorship}/${maxWorship}`;
  }

  private worship(leader: TribeMemberDTO | undefined): void {
    if (this.model.worshipsLeft === 0) showClientTips('今日膜拜次数已用完');
    else if (leader) this.model.mobai(leader.roleId!);
  }

  private countDown(): void {
    const { time } = this.model;
    const left = (time ?? 0) - DateUtils.serverTime;
    if (left >= 0) {
      const text = DateUtils.getCountdown(left, formatFor(left));
      this.skin.m_txt_time.text = `下一任宗主将在${text}后选出`;
      return;
    }
    timerUtil.remove(1000, this.countDown, this);
    // Requests the result of the election. Without a time, the client is still waiting for the server's first answer.
    if (time) this.model.bossInfo();
  }
}

function formatFor(left: number): CountdownFormat {
  if (left >= DAY) return { d: '{0}天', h: '{0}小时' };
  return left >= HOUR ? { h: '{0}小时', m: '{0}分钟' } : { m: '{0}分钟', s: '{0}秒' };
}

function describeOffice(office: number): string {
  const { power, income } = officeGains(office);
  return `战力+${power},经验收益加成${UBB.bold(UBB.color(income, BRIGHT))}`;
}

function figureOf(member: TribeMemberDTO): ImageUnit {
  const { sex: gender = 0, ...looks } = member;
  const figure = heroFigure({ ...looks, gender }, looks.name);
  figure.scale = SCALE;
  return figure;
}
