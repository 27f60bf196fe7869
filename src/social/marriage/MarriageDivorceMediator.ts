import { d_dependProxy } from '#framework/core/FHost';
import { ServiceId } from '#framework/core/ServiceId';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { $DD } from '#tables/DD';
import type { MarriageService } from './MarriageService';

const WHAT_REMAINS = 4452;

export class MarriageDivorceMediator extends screen('marriage', 'MarriageDivorce', {
  hasMaskShape: true,
}) {
  @d_dependProxy(ServiceId.MARRIAGE) service!: MarriageService;

  override afterAllReady(): void {
    const { m_txtTips, m_txtNum, m_btnCancenl, m_btnDivorce } = this.skin;
    m_txtTips.text = CodeUtil.getMsg(WHAT_REMAINS);
    m_txtNum.text = String($DD.Marry[1]!.divorce);
    m_btnCancenl.onClick(this.close, this);
    m_btnDivorce.onClick(() => this.service.divorce_C2S());
  }
}
