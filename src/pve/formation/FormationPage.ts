import { Events } from '#framework/core/Events';
import { getProxySync, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { Badge } from '#ui/badges/badges';
import { Refusal } from '#ui/instance/refusals';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';
import { checkMapType } from '#world/map/checkMapType';
import type { ChallengeSkin } from '../challenge/ChallengePage';
import { FormationModel } from './FormationModel';

/** Tab of the kill formation, a fight against waves of monsters. */
export class FormationPage implements Page {
  readonly badges = [Badge.WANSHAZHEN];
  constructor(
    private readonly skin: ChallengeSkin,
    private readonly close: () => void,
  ) {
    skin.m_btnStart3.onClick(this.wanshazhenTiaozhan, this);
    skin.m_btnRank.onClick(() => toggle(ScreenId.WANSHAZHEN_RANK, 1));
  }

  show(): void {
    this.skin.m_bg2.url = getResUrl('p/challengefuben/challengefubenBg3.jpg');
    showPreview(this.skin.m_list3, $DD.KillFormation[1]!.reward);
    this.wanshazhenUpdateInfo();
    getProxySync(ServiceId.WANSHAZHEN)?.killFormationFubenGetInfo_C2S();
  }

  hide(): void {
    this.skin.m_bg2.url = '';
  }

  @d_interest(Events.KILL_FORMATION_INFO_CHANGED)
  protected wanshazhenUpdateInfo(): void {
    const { wanshazhenTries, wanshazhenTriesLeft } = singleton(FormationModel);
    this.skin.m_txtTimes2.text = `${wanshazhenTriesLeft}/${wanshazhenTries}`;
    this.skin.m_btnStart3.isShowRedPoint(wanshazhenTriesLeft > 0);
  }

  private wanshazhenTiaozhan(): void {
    if (!checkMapType(true)) return;
    if (singleton(FormationModel).wanshazhenTriesLeft <= 0) {
      showClientTips(Refusal.NO_TRIES);
      return;
    }
    getProxySync(ServiceId.WANSHAZHEN)?.killFormationChallenge_C2S($DD.KillFormation[1]!.id);
    this.close();
  }
}
