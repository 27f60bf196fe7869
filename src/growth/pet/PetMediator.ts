import type { GameEvent } from '#engine/EventDispatcher';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { getResUrl } from '#tables/getResUrl';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import { RoleDB } from '#tables/role/RoleDB';
import { showItemWayByPanel } from '#tables/screens/showItemWayByPanel';
import { tabbedScreen } from '#ui/tabbedScreen';
import { AniRender } from '#world/render/AniRender';
import { figure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { GearPage } from './GearPage';
import { LevelPage } from './LevelPage';
import { LooksPage } from './LooksPage';
import { GEAR_TAB, PetModel } from './PetModel';
import type { PetPage } from './PetPage';
import type { PetService } from './PetService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.PET]: PetMediator;
  }
}

/** Highest id of the looks that are animals. All other looks are women, who have another background. */
const LAST_BEAST = 110;

/** Screen of the hero's pet, with tabs for its level, its looks and its gear. */
export class PetMediator extends tabbedScreen('pet', 'Pet') {
  override neverRecycle = true;
  @d_dependProxy(ServiceId.PET) _service!: PetService;
  private levelPage!: LevelPage;
  private looksPage!: LooksPage;
  declare protected page: PetPage | undefined;
  /** Tab that was open when the screen was closed. */
  private lastTab = 0;
  private _unit: ImageUnit | undefined;

  private get model(): PetModel {
    return singleton(PetModel);
  }

  override afterAllReady(): void {
    const { skin, _service } = this;
    const showPet = () => this.showLook(this.model.pet.cfg);
    this.levelPage = new LevelPage(skin, _service, showPet);
    this.looksPage = new LooksPage(skin, _service, (look) => this.showLook(look));
    this.unlocking.vavezReg('btn_allpeiyang', skin.m_btn_trainonce);
    this.unlocking.vavezReg('btn_close', skin.m_panelTop.m_btnClose);
    this.unlocking.vavezReg('btn_train', skin.m_btn_train);
    skin.m_btn_attribute.onClick(this.showAttributes, this);
    skin.m_btn_way.onClick(() => showItemWayByPanel(ScreenId.PET, 0));
    skin.m_txt_link.onClick(() => showItemWayByPanel(ScreenId.PET, GEAR_TAB));
    const tabs = [skin.m_btn1, skin.m_btn2, skin.m_btn3];
    const pages = [this.levelPage, this.looksPage, new GearPage(skin, _service, showPet)];
    this.setPages(skin.m_tab, tabs, pages);
  }

  override getTabFirstPage(): number {
    return this.lastTab;
  }

  override sleep(): void {
    this.lastTab = this.skin.m_tab.index;
    super.sleep();
    this.showLook(undefined);
    toggle(ScreenId.FASHION_JINJIE, -1);
  }

  protected override showPage(): void {
    this.showLook(undefined);
    super.showPage();
    this.showDots();
  }

  private showLook(look: PetChangeCfg | undefined): void {
    const { m_figure, m_icon_name, m_bg1, m_bg2, m_bg3 } = this.skin;
    const before = this._unit;
    this._unit = look && figure(`${look.pak}_ui`);
    this._unit?.addToContainer(m_figure.display);
    // Only now, so that the pictures which both figures use remain loaded.
    before?.recycle();
    for (const ground of [m_bg1, m_bg2, m_bg3]) ground.visible = (look?.id ?? 0) > LAST_BEAST;
    m_icon_name.url = look?.nameRes ? getResUrl(`p/pet/${look.nameRes}.png`) : '';
  }

  private showDots(): void {
    const { model } = this;
    const { m_btn1, m_btn2, m_btn3, m_btn_train, m_btn_trainonce } = this.skin;
    const canEat = model.getLevelUp();
    for (const button of [m_btn1, m_btn_train, m_btn_trainonce]) button.isShowRedPoint(canEat);
    m_btn2.isShowRedPoint(model.getActivityPet() || model.checkAllCanJinjie());
    m_btn3.isShowRedPoint(model.getNewEquip() || model.getCanCom());
  }

  private showAttributes(): void {
    this.levelPage.stopRun();
    const look = this.page === this.looksPage ? this.looksPage.foreignLook : undefined;
    const attributes = look
      ? singleton(RoleDB).getBasePropertyObj(look)
      : this.model.pet.petAttribute;
    mediatorExec(ScreenId.SHUXING_INFO, true, 'updateShuxing', true, attributes, '红颜属性');
  }

  // ---- updates of the open tab after events

  @d_interest(Events.PET_EXP_CHANGED)
  @d_interest(Events.PET_LEVELLED_UP)
  protected fed({ data: sweeps = 0 }: GameEvent<number | undefined>): void {
    if (this.page === this.levelPage) this.levelPage.fed(sweeps);
    this.showDots();
  }

  @d_interest(Events.MODULE_CLOSED)
  protected screenClosed({ data }: GameEvent<number>): void {
    if (data === ScreenId.ITEM_GET_WAY && this.page === this.levelPage) {
      this.levelPage.showNewSkills();
    }
  }

  @d_interest(Events.PET_LEVEL_FAILED)
  @d_interest(Events.SOCKET_CLOSED)
  protected stopRun(): void {
    this.levelPage.stopRun();
  }

  /** Lets a new look shine. Its card appears only on the main screen. */
  @d_interest(Events.PET_ACTIVATED)
  protected activated(): void {
    this.lookChanged();
    const { m_light } = this.skin;
    const centre = { x: m_light.width / 2, y: m_light.height / 2 };
    AniRender.getAni('powerup', { parent: m_light.display, ...centre, play: true });
  }

  /** Shows the combat power of the whole pet instead of that of the selected look, until the next update. */
  @d_interest(Events.PET_SWITCHED)
  protected lookChanged(): void {
    this.refresh();
    if (this.page === this.looksPage) this.looksPage.showWholePower();
  }

  @d_interest(Events.PET_SKIN_ADVANCED)
  @d_interest(Events.PET_EQUIP_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected refresh(): void {
    this.page?.refresh();
    this.showDots();
  }
}
