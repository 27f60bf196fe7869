import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { getProxySync, mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import type { ActSevBoxDTO } from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { iconOf } from '#ui/items/itemSlots';
import { SevenDayTargetModel } from './SevenDayTargetModel';

const SHAKE = { reach: 2, ms: 5 };

/** Boxes above the bar of points. A box that can be opened shakes. */
export class TargetBoxes {
  /** Horizontal position of a closed box that doesn't shake. */
  private readonly place: number;

  constructor(private readonly buttons: readonly Live<'sevendaytarget', 'TargetBox'>[]) {
    this.place = buttons[0]!.m_closed.x;
    for (const [index, button] of buttons.entries()) button.onClick(() => this.open(index));
  }

  show(): void {
    const { box } = singleton(SevenDayTargetModel);
    for (const [index, button] of this.buttons.entries()) {
      const entry = box[index];
      button.visible = entry !== undefined;
      if (!entry) continue;
      button.m_state.page = entry.state === RewardState.CLAIMED ? 'opened' : 'closed';
      button.title = String(entry.score);
      button.m_closed.url = pictureOf(entry);
      if (canOpen(entry)) this.shake(button);
      else this.calm(button);
    }
  }

  stop(): void {
    for (const button of this.buttons) this.calm(button);
  }

  private open(index: number): void {
    const box = singleton(SevenDayTargetModel).box[index]!;
    if (canOpen(box)) {
      getProxySync(ServiceId.SEVEN_DAY_TARGET)?.sevTarget_Score_C2S({ id: box.id });
    } else {
      mediatorExec(ScreenId.SEVEN_DAY_TARGET_REWARD, true, 'updateView', true, box);
    }
  }

  private shake({ m_closed }: Live<'sevendaytarget', 'TargetBox'>): void {
    const { place } = this;
    Global.getTween(m_closed, { loop: true }, true)
      .to({ x: place - SHAKE.reach }, SHAKE.ms)
      .to({ x: place + SHAKE.reach }, SHAKE.ms);
  }

  private calm({ m_closed }: Live<'sevendaytarget', 'TargetBox'>): void {
    Global.removeTweens(m_closed);
    m_closed.x = this.place;
  }
}

/** Returns the picture of a box, which is that of the first item in it. */
function pictureOf({ item }: ActSevBoxDTO): string {
  const prize = singleton(GoodsConfigParse).getDaojuConfigByID(item?.[0]?.key ?? '');
  return prize ? iconOf(prize) : '';
}

const canOpen = ({ state, score }: ActSevBoxDTO): boolean =>
  state !== RewardState.CLAIMED && score <= singleton(SevenDayTargetModel).score;
