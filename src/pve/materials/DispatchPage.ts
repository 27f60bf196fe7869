import type { LiveOf } from '#engine/ui/layout';
import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { getProxySync, mediatorExec } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { AncientDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { DateUtils } from '#framework/time/DateUtils';
import { $DD } from '#tables/DD';
import { finishingPrice } from '#tables/dungeon/finishingPrice';
import { materialSettings } from '#tables/dungeon/materialSettings';
import { confirm } from '#ui/alert/confirm';
import { Badge } from '#ui/badges/badges';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { dispatchState, State } from './dispatchState';
import { FubenMaterialsModel } from './FubenMaterialsModel';
import type { YuanguItem } from './fubenmaterials.layout';

const MINUTE = 60_000;
/** Ways to replace the listed errands: with any others, or with better ones */
const Board = { ANY: 1, BETTER: 2 } as const;

type Row = LiveOf<typeof YuanguItem> | undefined;

/** Tab of the errands, on which gods are sent for some time. */
export class DispatchPage implements Page {
  readonly badges = [Badge.YUANGU_FUBEN];
  constructor(private readonly skin: Live<'fubenmaterials', 'FubenMaterials'>) {
    const { m_yuangulist, m_btn_free, m_btn_all } = skin;
    m_yuangulist.itemRenderer = (index, item) => {
      const task = this.model.taskList[index]!;
      const row = $DD.Ancient[task.ancientId];
      item.m_txt_name.text = row?.name ?? '';
      item.m_quality.url = `ui://fubenmaterials/q${row?.quality ?? 1}`;
      showPreview(item.m_list, row?.reward ?? []);
      showTime(task, item);
    };
    m_yuangulist.onPartTap('m_btn_blue', (index) => this.act(this.model.taskList[index]!));
    m_yuangulist.onPartTap('m_btn_btn', (index) => this.act(this.model.taskList[index]!));
    m_btn_free.onClick(this.refreshBoard, this);
    m_btn_all.onClick(() => askToRefresh(materialSettings.betterPrice, Board.BETTER));
  }

  private get model(): FubenMaterialsModel {
    return singleton(FubenMaterialsModel);
  }

  private get freeRefreshes(): number {
    return materialSettings.freeRefreshes - this.model.freeCount;
  }

  @d_interest(Events.ANCIENT_DISPATCH_CHANGED)
  show(): void {
    const { m_yuangulist, m_txt_count, m_btn_free, m_btn_all } = this.skin;
    const { dispatches, freeRefreshes, refreshPrice, betterPrice } = materialSettings;
    m_txt_count.text = `剩余次数：${dispatches - this.model.count}/${dispatches}`;
    m_btn_free.title =
      this.freeRefreshes > 0
        ? `免费刷新(${this.freeRefreshes}/${freeRefreshes})`
        : `${refreshPrice}元宝刷新`;
    m_btn_all.title = `${betterPrice}元宝刷新`;
    m_yuangulist.count = this.model.taskList.length;
  }

  /** Updates only the remaining times of the errands. */
  eachSecond(): void {
    this.model.taskList.forEach((task, index) => {
      showTime(task, this.skin.m_yuangulist.itemAt(index));
    });
  }

  private act(task: AncientDTO): void {
    const { id } = task;
    const state = dispatchState(task);
    if (state === State.WAITING) {
      mediatorExec(ScreenId.YUANGU_PAIQIAN, false, 'setData', true, task);
    } else if (state === State.DONE) getProxySync(ServiceId.MATERIALS)?.finishedAncient_C2S({ id });
    else {
      const left = task.endTime - DateUtils.serverTime;
      const price = finishingPrice(left, materialSettings.minutePrice);
      confirm(`是否花费${price}元宝快速完成任务`, () => {
        getProxySync(ServiceId.MATERIALS)?.finishedAncient_C2S({ id });
      });
    }
  }

  private refreshBoard(): void {
    if (this.freeRefreshes > 0)
      getProxySync(ServiceId.MATERIALS)?.refreshAncient_C2S({ type: Board.ANY });
    else askToRefresh(materialSettings.refreshPrice, Board.ANY);
  }
}

function askToRefresh(price: number, type: number): void {
  confirm(`是否花费${price}元宝刷新任务`, () =>
    getProxySync(ServiceId.MATERIALS)?.refreshAncient_C2S({ type }),
  );
}

/** Shows the duration or the remaining time of an errand, and the action of its button. */
function showTime(task: AncientDTO, item: Row): void {
  if (!item) return;
  const row = $DD.Ancient[task.ancientId];
  const state = row ? dispatchState(task) : State.WAITING;
  item.m_btn_blue.visible = state === State.WAITING;
  item.m_btn_btn.visible = state !== State.WAITING;
  item.m_btn_btn.title = state === State.DONE ? '完成' : '快速完成';
  item.m_btn_btn.isShowRedPoint(state === State.DONE);
  if (!row) {
    item.m_txt_time.text = '未知';
    return;
  }
  const minutes = Math.floor((task.endTime - DateUtils.serverTime) / MINUTE);
  const [hours, rest] =
    state === State.RUNNING ? [Math.floor(minutes / 60), minutes % 60] : row.time;
  item.m_txt_time.text = [hours, '小时', rest, '分']
    .map((part) => UBB.size(String(part), typeof part === 'number' ? 24 : 18))
    .join('');
}
