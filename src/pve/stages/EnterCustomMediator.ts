import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { isViewCovered } from '#world/turns';
import { TaskProxy } from '../tasks/TaskProxy';

const SECONDS = 3;
/** Then the climb goes on behind what shows. */
const MOST_HELD_SECONDS = 10;

/** Counts down, and sends the hero to the next stage. Who closes it stays. It holds a while if something else shows. */
export class EnterCustomMediator extends screen('mainui', 'EnterCustom') {
  private seconds = SECONDS;
  private heldSeconds = 0;

  override awake(): void {
    this.seconds = SECONDS;
    this.heldSeconds = 0;
    this.skin.m_txt_txt.text = String(SECONDS);
    this.giveWay();
  }

  @d_interest(Events.MODULE_OPENED)
  @d_interest(Events.MODULE_CLOSED)
  protected giveWay(): void {
    this.skin.visible = !isViewCovered();
  }

  override eachSecond(): void {
    this.giveWay();
    if (!this.skin.visible && this.heldSeconds++ < MOST_HELD_SECONDS) return;
    this.seconds--;
    this.skin.m_txt_txt.text = String(this.seconds);
    if (this.seconds > 0) return;
    const road = singleton(TaskProxy);
    if (road.nextGuanka) road.startGuanka(road.nextGuanka.id);
    this.close();
  }

  /** The hero is in a stage already. */
  @d_interest(Events.MAP_ENTERED)
  protected mapEntered(): void {
    if (MapManager.mapType === MapType.STAGE) this.close();
  }
}
