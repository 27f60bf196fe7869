import { device } from '#engine/device';
import type { GameEvent } from '#engine/EventDispatcher';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { dispatch, facade, getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { openPanel } from '#framework/modules/openPanel';
import { screen } from '#framework/modules/screen';
import { RequestLimit } from '#framework/net/RequestLimit';
import { UBB } from '#framework/text/UBB';
import { showClientTips } from '#framework/tips/SystemTips';
import { ChatProxy } from '#social/chat/ChatProxy';
import { getLimitDes2 } from '#tables/task/goalLimits';
import type { MainTaskCfg } from '#tables/task/MainTaskCfg';
import { MainTaskState } from '#tables/task/MainTaskCfg';
import { TaskDB } from '#tables/task/TaskDB';
import { TaskEvent } from '#tables/task/TaskEvent';
import { Badge } from '#ui/badges/badges';
import { BagProxy } from '#ui/bag/BagProxy';
import { openScreen } from '#ui/main/openScreen';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { isOnField } from '#world/map/isOnField';
import { AniRender } from '#world/render/AniRender';
import { ChatLine } from './ChatLine';
import { isAllowed } from './isAllowed';
import { TaskCall } from './TaskCall';
import { TaskProxy } from './TaskProxy';
import { TaskRewards } from './TaskRewards';

/** Width of the layout in pixels */
const WIDTH = 640;
const MARGIN = 6;
const RED = '#FF0000';
const GREEN = '#00FF00';
/** Minimum milliseconds between two requests for the task */
const STEP_MS = 500;
const stageEvents: readonly number[] = [TaskEvent.STAGE, TaskEvent.CLIMB];

/** Panel with the current main task. A tap does what the task requires; many tasks continue automatically. */
export class MainTaskMediator extends screen('mainui', 'MainTask') {
  override neverRecycle = true;
  private rewards!: TaskRewards;
  private chatLine!: ChatLine;
  private call!: TaskCall;
  /** Id of the task whose rewards are shown. */
  private shownTask = 0;
  private glow = 0;

  private get road(): TaskProxy {
    return singleton(TaskProxy);
  }

  override afterAllReady(): void {
    const { m_taskcon, m_btn_task, m_chat, m_txtContent, m_btn_schat } = this.skin;
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('taskbg', m_taskcon.m_bg);
    this.moduleHelp.vavezReg('autoTaskBtn', m_btn_task);
    this.moduleHelp.vavezReg('chat', m_btn_schat, () => {
      m_chat.visible = m_btn_schat.visible;
    });
    this.call = new TaskCall(this, this.skin, () => this.isPlayersTurn);
    this.rewards = new TaskRewards(m_taskcon.m_moneyContainer);
    m_btn_task.onClick(this.onClickLink, this);
    // A tap anywhere on the task counts as a tap on its button, so that the tutorial's arrow at the button disappears.
    m_taskcon.onClick((tap) => m_btn_task.dispatch('tap', tap.data));
    this.chatLine = new ChatLine(this.skin);
    for (const part of [m_txtContent, m_btn_schat]) part.onClick(openChat);
    if (!facade.hasMediator(ScreenId.CHAT)) this.moduleHelp.closeModule('chat', true);
    this.registBadgeIcon(m_btn_schat, [Badge.CHAT_MESSAGE], true, 0, 0);
  }

  override awake(): void {
    this.mapEntered();
    this.refresh();
  }

  /** Centres the task in wide windows of computers, as far as the button of the joint skill allows. */
  override onPanelSizeChanged(width: number): void {
    const { m_task } = this.skin;
    const isWide = width > WIDTH && !device.isMobile;
    const middle = Math.floor((width - m_task.width) / 2);
    m_task.x = isWide ? Math.min(middle, width - WIDTH + MARGIN) : MARGIN;
  }

  override sleep(): void {
    AniRender.recycleByGuid(this.glow);
    Global.clearCallLater(this.stepAlone, this);
    this.call.stop();
  }

  @d_interest(Events.MAP_ENTERED)
  protected mapEntered(): void {
    const { m_task, m_txtContent } = this.skin;
    m_task.visible = isOnField();
    // At the end of a fight, the button of its result appears on top of the chat. A tap that is too early must not open
    // the chat.
    m_txtContent.touchable = isOnField();
    this.call.wait();
  }

  /** Hides the arrow while an item is offered in its place. */
  @d_interest(Events.ITEM_OFFER_CHANGED)
  protected offerChanged(): void {
    this.call.wait();
  }

  /**
   * Whether the hero waits for the player, because it neither fights for the task nor continues with stages by itself.
   */
  private get isPlayersTurn(): boolean {
    const task = this.road.curMainTask;
    if (!isOnField() || singleton(BagProxy).isOffering) return false;
    if (task?.state !== MainTaskState.RUNNING || task.autoAction) return false;
    return !(stageEvents.includes(task.completeEventId) && this.road.isAutoGuanKa);
  }

  // ---- texts of the main task

  @d_interest(Events.MAIN_TASK_CHANGED)
  protected refresh(): void {
    const task = this.road.curMainTask;
    if (!task) return;
    const { m_txt_name, m_txt_task } = this.skin.m_taskcon;
    m_txt_name.text = chapterOf(task);
    m_txt_task.text = describe(task);
    this.showGlow(task.state === MainTaskState.DONE);
    if (task.id !== this.shownTask) this.rewards.show(task);
    this.shownTask = task.id;
    this.call.wait();
    this.stepAlone();
  }

  private showGlow(show: boolean): void {
    AniRender.recycleByGuid(this.glow);
    const place = { parent: this.skin.m_taskcon.display, x: 0, y: -3 };
    this.glow = (show && AniRender.getAni('taskfinish', { ...place, play: true })?.guid) || 0;
  }

  // ---- steps of the main task

  /**
   * Accepts the task, does what it requires, or hands it in, depending on its state. Called by a tap or automatically.
   */
  onClickLink(tap?: GameEvent): void {
    if (tap) this.call.wait();
    const task = this.road.curMainTask;
    if (task?.state === MainTaskState.WAITING) this.ask(() => this.tryAccept(task));
    else if (task?.state === MainTaskState.RUNNING) act(task, tap !== undefined);
    else if (task?.state === MainTaskState.DONE) this.ask(() => this.road.giveback(task));
  }

  private tryAccept(task: MainTaskCfg): boolean {
    if (isAllowed(task)) return this.road.accept(task);
    showClientTips('任务开启条件不满足');
    return true;
  }

  /** Sends a request. If it follows the previous request too quickly, the task is checked again later. */
  private ask(request: () => boolean): void {
    if (!RequestLimit.check('clickTask', STEP_MS) || !request()) this.stepLater();
  }

  private stepLater(): void {
    Global.clearCallLater(this.stepAlone, this);
    Global.callLater(this.stepAlone, STEP_MS, this);
  }

  /** Continues the task if this needs no tap of the player. */
  private stepAlone(): void {
    const task = this.road.curMainTask!;
    const goesOn: Partial<Record<number, boolean>> = {
      [MainTaskState.WAITING]: task.autoAccept && isAllowed(task),
      [MainTaskState.RUNNING]: task.autoAction,
      [MainTaskState.DONE]: task.autoFinish,
    };
    if (goesOn[task.state]) this.onClickLink();
    else if (task.state === MainTaskState.END && task.nextTask) this.road.acceptTask(task);
  }

  /** Continues when the hero has reached the level of a waiting task. */
  @d_interest(Events.HERO_LEVEL_CHANGED)
  @d_interest(Events.BREAKTHROUGH_CHANGED)
  protected levelUp(): void {
    const task = this.road.curMainTask;
    if (task?.state !== MainTaskState.WAITING || !isAllowed(task)) return;
    if (!this.road.accept(task)) this.stepLater();
  }

  // ---- the chat

  @d_interest(Events.CHAT_MESSAGE_ADDED)
  protected messageAdded(): void {
    this.chatLine.showMessage();
  }

  @d_interest(Events.CHAT_NOTICE_ADDED)
  protected noticeAdded(): void {
    this.chatLine.showNotice();
  }
}

function openChat(): void {
  openScreen(ScreenId.CHAT);
  singleton(ChatProxy).newMsgCount = 0;
  dispatch(Events.CHAT_UNREAD_CLEARED);
}

function chapterOf({ id2, index }: MainTaskCfg): string {
  const chapter = singleton(TaskDB).getGroupTask(id2)!;
  return `第 ${id2} 章 ${chapter[0]!.name2}(${index}/${chapter.length})`;
}

function describe({ state, name, count, maxCount, nextTask, ...task }: MainTaskCfg): string {
  if (state === MainTaskState.WAITING) {
    return `到达${UBB.color(getLimitDes2(task.needLevel, task.needId2), RED)}可接`;
  }
  if (state === MainTaskState.RUNNING) {
    return `${name}：${UBB.color(`${count}/${maxCount}`, count >= maxCount ? GREEN : RED)}`;
  }
  if (state === MainTaskState.DONE) return `${name}：${UBB.color('已完成', GREEN)}`;
  return nextTask ? '' : '未完待续';
}

/** Sends the hero to the task's monsters or the next stage, or opens the screen of the task. */
function act({ completeEventId, mapid, autoAction, linkPanel }: MainTaskCfg, isTap: boolean): void {
  if (completeEventId === TaskEvent.KILL) {
    getProxySync(ServiceId.TASK)?.changeMap(mapid);
  } else if (!stageEvents.includes(completeEventId)) {
    if (isTap) openPanel(linkPanel);
  } else if (isTap || !autoAction) toggle(ScreenId.CUSTOMS);
  else if (isOnField()) toggle(ScreenId.ENTER_CUSTOM, 1);
}
