import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { showClientTips, showServerTips } from '#framework/tips/SystemTips';
import { confirm } from '#ui/alert/confirm';
import { showPreview } from '#ui/instance/showPreview';
import { checkMapType } from '#world/map/checkMapType';
import { MarriageProxy } from './MarriageProxy';
import type { MarriageService } from './MarriageService';
import { inks } from './materials';

const Text = { TOO_FEW_DIAMONDS: 1002, BOUGHT_UP: 8004 } as const;
const RED = 0xe9273e;

/** Entrance to the couple's dungeon. */
export class MarriageFubenMediator extends screen('marriage', 'MarriageFuben') {
  @d_dependProxy(ServiceId.MARRIAGE) service!: MarriageService;

  private get marriage(): MarriageProxy {
    return singleton(MarriageProxy);
  }

  override afterAllReady(): void {
    this.skin.m_btnStart.onClick(this.start, this);
    this.skin.m_btnAdd.onClick(this.buyTry, this);
  }

  override awake(): void {
    showPreview(this.skin.m_itemList, this.marriage.getFuben()?.rewardShow ?? []);
    this.showTries();
    this.service.marriageFubenInfo_C2S();
  }

  @d_interest(Events.MARRIAGE_DUNGEON_CHANGED)
  protected showTries(): void {
    const { fubenCount } = this.marriage;
    const { max = 0 } = this.marriage.getFuben() ?? {};
    const left = UBB.color(String(fubenCount), fubenCount > 0 ? inks.enough : RED);
    this.skin.m_txtCount.text = `${left}/${UBB.color(String(max), inks.enough)}`;
    this.skin.m_btnStart.isShowRedPoint(fubenCount > 0);
  }

  private start(): void {
    const row = this.marriage.getFuben();
    if (!row || !checkMapType(true)) return;
    if (this.marriage.fubenCount > 0) {
      this.marriage.fubenID = row.id;
      toggle(ScreenId.MARRIAGE_MATCH, 1);
    } else showClientTips('挑战次数不足，无法进行挑战');
  }

  private buyTry(): void {
    const { buyNumber, buyCost } = this.marriage.getFuben()!;
    if (this.marriage.fubenBuyCount >= buyNumber) {
      showServerTips(Text.BOUGHT_UP);
      return;
    }
    const buy = () => {
      if (Core.hero!.diamond >= buyCost) this.service.marriageAddFubenCount_C2S();
      else showServerTips(Text.TOO_FEW_DIAMONDS);
    };
    confirm(`是否花费${buyCost}元宝购买1次挑战次数？`, buy, { okLabel: '确定' });
  }
}
