import { offerVip } from '#events/vip/offerVip';
import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { materialSettings } from '#tables/dungeon/materialSettings';
import { VIPDB } from '#tables/shop/VIPDB';
import { stepPrice } from '#tables/stepPrice';
import { showAlert } from '#ui/alert/alert';
import { confirm } from '#ui/alert/confirm';
import { FubenMaterialsModel } from './FubenMaterialsModel';

const Text = { CLOSED: 6051, QUESTION: 6053, NO_TRIES: 6054, BOUGHT_UP: 6055 } as const;
const MORE_TRIES = '可额外增加购买次数,';

/** Offers to buy another attempt in a group of material dungeons, or shows which VIP level allows more. */
export function buyTry(group: number, isStart = false): void {
  const model = singleton(FubenMaterialsModel);
  if (!model.isOpen(group)) {
    showClientTips(Text.CLOSED);
    return;
  }
  const [floor] = model.findGroupData(group);
  const { buycount } = model.recordOf(group);
  const allowed = materialSettings.boughtTries + (singleton(VIPDB).getCfg()?.materialsBuy ?? 0);
  const left = allowed - buycount;
  if (left <= 0) {
    offerMoreTries(isStart);
    return;
  }
  const question = CodeUtil.getMsg(
    Text.QUESTION,
    stepPrice(floor.cost, buycount + 1),
    left,
    allowed,
  );
  confirm(question, () => model.addCount(group));
}

/** Offers a higher VIP level after all attempts for today have been bought. */
function offerMoreTries(isStart: boolean): void {
  const { vipList } = singleton(VIPDB);
  const { id: level = 0, materialsBuy = 0 } = singleton(VIPDB).getCfg() ?? {};
  const better = vipList.find((vip) => vip.id > level && vip.materialsBuy > materialsBuy);
  if (Core.hero!.vipLevel < materialSettings.sweepLevel) offerSweep();
  else if (better) offerVip(better, MORE_TRIES);
  else if (isStart) showClientTips(Text.NO_TRIES);
  else showAlert({ message: CodeUtil.getMsg(Text.BOUGHT_UP), showNo: false });
}

/** Offers the VIP level that can clear all material dungeons at once without a fight, and also buy more attempts. */
export const offerSweep = (): void => offerVip($DD.VIP[materialSettings.sweepLevel], MORE_TRIES);
