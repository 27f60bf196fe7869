import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { KuafuPkDB } from '#tables/arena/KuafuPkDB';
import { getResUrl } from '#tables/getResUrl';
import { DuelModel } from './DuelModel';

const SECONDS = 10;

/** Popup with the result of a duel. The player can buy the gained score a second time. */
export class KuafuPkResultMediator extends screen('kuafupkresult', 'KuafuPkResult', {
  hasMaskShape: true,
}) {
  private seconds = 0;

  override afterAllReady(): void {
    this.skin.m_btnExit.onClick(this.leave, this);
    this.skin.m_btnDouble.onClick(() =>
      getProxySync(ServiceId.KUAFU_PK)?.kuafuPkResultReward_C2S(),
    );
  }

  override awake(): void {
    const { m_bg, m_state, m_txtScore, m_txtNum } = this.skin;
    const { win, fail, doubleConsume } = singleton(KuafuPkDB).sanqianCfg!;
    const isWin = singleton(DuelModel).kuafuPkIsWin;
    m_state.page = isWin ? 'win' : 'lose';
    m_bg.url = getResUrl(`p/arena/kuafupvpresult${isWin ? 1 : 2}.png`);
    m_txtScore.text = `+${isWin ? win : fail}`;
    m_txtNum.text = String(doubleConsume);
    this.seconds = SECONDS;
    this.eachSecond();
  }

  override eachSecond(): void {
    this.skin.m_txtTime.text = `${this.seconds--}S后离开副本`;
    if (this.seconds === 0) this.leave();
  }

  private leave(): void {
    getProxySync(ServiceId.KUAFU_PK)?.kuafuPkExit_C2S();
    this.close();
  }
}
