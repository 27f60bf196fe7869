import { Core } from '#framework/core/Core';
import { d_dependProxy } from '#framework/core/FHost';
import { ServiceId } from '#framework/core/ServiceId';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { confirm } from '#ui/alert/confirm';
import type { AccountService } from '../account/AccountService';
import { RoleFigure } from './RoleFigure';

const EXPLANATION = 5601;
const names = ['男', '女'];

/** Changes the hero's gender, with a preview. */
export class ChangeSexMediator extends screen('changesex', 'ChangeSex', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.ACCOUNT) account!: AccountService;

  private readonly figure = new RoleFigure();

  override afterAllReady(): void {
    this.skin.m_btn_ok.onClick(() => this.ask());
    this.skin.m_btn_canel.onClick(() => this.close());
  }

  override awake(): void {
    const { gender } = this;
    this.figure.show(this.skin.m_roleCon.display, { ...Core.hero!, gender });
    this.skin.m_txt_desc.text = CodeUtil.getMsg(EXPLANATION, names[gender]);
  }

  override sleep(): void {
    this.figure.hide();
  }

  /** Gender after the change. */
  private get gender(): number {
    return 1 - Core.hero!.gender;
  }

  private ask(): void {
    if (Core.hero!.dto) {
      showClientTips('请先前往离婚');
      return;
    }
    confirm(`是否确认将性别转化为${names[this.gender]}性？变性后将无法恢复`, () =>
      this.account.roleChangeGender_C2S(),
    );
  }
}
