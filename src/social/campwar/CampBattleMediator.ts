import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getResUrl } from '#tables/getResUrl';
import { canEnterDungeon } from '#ui/instance/canEnterDungeon';
import { heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { CampBattleProxy } from './CampBattleProxy';
import type { CampBattleService } from './CampBattleService';
import { nextWar } from './nextWar';

/** Entrance to the war of the camps, with the best fighter of the last one. */
export class CampBattleMediator extends screen('campbattle', 'CampBattle') {
  @d_dependProxy(ServiceId.CAMP_BATTLE) service!: CampBattleService;
  private figure: ImageUnit | undefined;

  private get war(): CampBattleProxy {
    return singleton(CampBattleProxy);
  }

  override afterAllReady(): void {
    this.skin.m_btnTiaozhan.onClick(() => {
      if (canEnterDungeon()) this.service.tribeBattleEnter_C2S();
    });
  }

  override awake(): void {
    this.skin.m_bg.url = getResUrl('p/campbattle/bg.jpg');
    this.refresh();
    this.service.tribeBattleInfo_C2S();
  }

  override sleep(): void {
    this.skin.m_bg.url = '';
    this.clearFigure();
  }

  private clearFigure(): void {
    this.figure?.recycle();
    this.figure = undefined;
  }

  @d_interest(Events.CAMP_WAR_INFO_RECEIVED)
  protected refresh(): void {
    const { m_vacancy, m_role, m_btnTiaozhan } = this.skin;
    const { roleDTO, isOpen } = this.war;
    this.clearFigure();
    m_vacancy.visible = !roleDTO;
    m_role.visible = roleDTO !== undefined;
    if (roleDTO) {
      m_role.m_txtName.text = roleDTO.name;
      this.figure = heroFigure(roleDTO, roleDTO.name);
      this.figure.y = roleDTO.gender === 1 ? -50 : 0;
      this.figure.addToContainer(m_role.m_roleCon.display);
    }
    m_btnTiaozhan.enabled = isOpen;
    this.eachSecond();
  }

  override eachSecond(): void {
    this.skin.m_txtTime.text = this.war.isOpen ? '活动已开始，请前往挑战' : nextWar();
  }
}
