import { resources } from '#engine/files/resources';
import { escapeMarkup } from '#engine/text/markup';
import { Core } from '#framework/core/Core';
import { d_dependProxy } from '#framework/core/FHost';
import { ServiceId } from '#framework/core/ServiceId';
import { screen } from '#framework/modules/screen';
import { drawName } from '#framework/text/drawName';
import { NameUtils } from '#framework/text/NameUtils';
import { WordFilter } from '#framework/text/WordFilter';
import { showClientTips } from '#framework/tips/SystemTips';
import { LONGEST_NAME } from '#tables/role/longestName';
import { confirm } from '#ui/alert/confirm';
import type { AccountService } from '../account/AccountService';

/** Changes the hero's name. */
export class ChangeNameMediator extends screen('changesex', 'ChangeName', { hasMaskShape: true }) {
  @d_dependProxy(ServiceId.ACCOUNT) account!: AccountService;

  override afterAllReady(): void {
    const { skin } = this;
    skin.m_txtName.maxLength = LONGEST_NAME;
    skin.m_btn_ok.onClick(() => this.ask());
    skin.m_btn_canel.onClick(() => this.close());
    skin.m_btn_saizi.onClick(() => {
      skin.m_txtName.text = drawName(Core.hero!.gender);
    });
  }

  override awake(): void {
    resources.getResAsync('namelib', (library) => library && NameUtils.setNameLib(library));
  }

  private ask(): void {
    const name = this.skin.m_txtName.text;
    if (!name || WordFilter.checkWord(name)) {
      showClientTips('角色名称不合法');
      return;
    }
    confirm(`是否确认将名称改为${escapeMarkup(name)}？改名后将无法恢复`, () =>
      this.account.roleChangeName_C2S({ newName: name }),
    );
  }
}
