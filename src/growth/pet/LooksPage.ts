import type { LiveOf } from '#engine/ui/layout';
import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { appendItemUrl } from '#framework/util/resourceNames';
import { formatCNNumber } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import type { PetChangeCfg } from '#tables/pet/PetChangeCfg';
import { PetDB } from '#tables/pet/PetDB';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { BagProxy } from '#ui/bag/BagProxy';
import { iconOf } from '#ui/items/itemSlots';
import { showCount } from '#ui/raising/Cost';
import { PetModel } from './PetModel';
import type { PetPage, PetSkin } from './PetPage';
import type { PetService } from './PetService';
import type { PetLookItem } from './pet.layout';

const RED = 0xc01e04;
/** Opacity of the pictures of looks that the player lacks. */
const PALE = 0.4;

/** Tab of the pet's looks. The player unlocks them with items, advances them, and selects the one to show. */
export class LooksPage implements PetPage {
  private _curPetCfg: PetChangeCfg | undefined;

  constructor(
    private readonly skin: PetSkin,
    private readonly service: PetService,
    private readonly showLook: (look: PetChangeCfg) => void,
  ) {
    const { m_petlist, m_btn_change, m_btnJingjie } = skin;
    m_petlist.itemRenderer = (index, cell) => this.showCell(this.looks[index]!, cell);
    m_petlist.onItemTap((index) => this.choose(index));
    m_btn_change.onClick(this.change, this);
    m_btnJingjie.onClick(this.advance, this);
  }

  private get model(): PetModel {
    return singleton(PetModel);
  }

  private get looks(): readonly PetChangeCfg[] {
    return singleton(PetDB).pets;
  }

  /** Opens the tab with the current look. */
  show(): void {
    const { m_petlist } = this.skin;
    const current = this.looks.findIndex(({ id }) => id === this.model.pet.templateId);
    m_petlist.count = this.looks.length;
    m_petlist.selectedIndex = Math.max(0, current);
    this.choose(m_petlist.selectedIndex);
  }

  private choose(index: number): void {
    const look = this.looks[index]!;
    this._curPetCfg = look;
    this.showLook(look);
    this.refresh();
  }

  /** Selected look, if the pet doesn't have it yet. */
  get foreignLook(): PetChangeCfg | undefined {
    const { _curPetCfg: look } = this;
    return look && !this.model.isOwned(look) ? look : undefined;
  }

  refresh(): void {
    const { skin, model, _curPetCfg: look } = this;
    if (!look) return;
    const isOwned = model.isOwned(look);
    const isOn = look.id === model.pet.templateId;
    const canActivate = model.canActivate(look);
    skin.m_petlist.refresh();
    skin.m_txt_des.text = look.describe;
    skin.m_stage.visible = isOwned;
    skin.m_stage.m_txtStage.text = String(model.fashionInfo[look.id] ?? 1);
    skin.m_huanhua.visible = isOn;
    skin.m_btn_change.visible = !isOn;
    skin.m_btn_change.title = isOwned ? '幻化' : '激活';
    skin.m_btn_change.isShowRedPoint(canActivate);
    skin.m_btnJingjie.grayed = model.isAtTop(look);
    skin.m_btnJingjie.isShowRedPoint(model.checkJinjieSteakById(look));
    this.showPower(model.getAttributes(look));
    this.showCost(look, !isOwned);
  }

  showWholePower(): void {
    this.showPower(this.model.pet.petAttribute);
  }

  private showPower(attributes: Property): void {
    const power = singleton(RoleDB).caculateZDLObj(attributes);
    this.skin.m_zdl.m_txtZdl.text = formatCNNumber(power);
  }

  private showCost({ activation: [id, count] }: PetChangeCfg, show: boolean): void {
    const { m_costActivite } = this.skin;
    const item = singleton(GoodsConfigParse).getDaojuConfigByID(id);
    m_costActivite.visible = show && item !== undefined;
    if (!item) return;
    const owned = singleton(BagProxy).getItemCountByItemID(id);
    m_costActivite.m_icon.url = iconOf(item);
    showCount(m_costActivite.m_txt_counta, owned, count, { short: RED });
  }

  private showCell(look: PetChangeCfg, cell: LiveOf<typeof PetLookItem>): void {
    const { model } = this;
    cell.icon = getResUrl(appendItemUrl(look.face));
    cell.iconObject!.alpha = model.isOwned(look) ? 1 : PALE;
    cell.m_txt_name.text = look.name;
    cell.m_huanhua.visible = look.id === model.pet.templateId;
    cell.isShowRedPoint(model.canActivate(look) || model.checkJinjieSteakById(look), true, 0, 0);
  }

  // ---- actions of the player

  private change(): void {
    const { id } = this._curPetCfg!;
    if (this.model.isOwned({ id })) this.service.petChange_C2S({ petId: id });
    else this.service.petActivation_C2S({ petId: id });
  }

  private advance(): void {
    const look = this._curPetCfg!;
    if (this.model.isOwned(look)) {
      mediatorExec(ScreenId.FASHION_JINJIE, true, 'updateFashion', true, look);
    } else showClientTips('没有激活该幻化');
  }
}
