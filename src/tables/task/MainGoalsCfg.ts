import { bool, int, items, link, list, num, ref, text } from '../columns';
import { record } from '../record';
import { Goal } from './Goal';

export class MainGoalsCfg extends record(
  {
    id: int,
    name: text,
    id2: int,
    completeEventId: int,
    completeEventConfig: list,
    linkPanel: link,
    exp: int,
    coin: int,
    itemOrder: items,
    name2: text,
    ani: text,
    rewardIcon: text,
    rewardArt: text,
    rewardDes: text,
    mapid: ref('MapLine'),
    need: num,
    notice: bool,
    desArt: text,
    des: text,
    iconResource: text,
    type: int,
    time: int,
    hp: num,
    atk: num,
    def: num,
  },
  Goal,
) {
  override decode(row: readonly unknown[]): void {
    super.decode(row);
    this.maxjindu = this.completeEventConfig.at(-1) ?? 0;
  }
}
