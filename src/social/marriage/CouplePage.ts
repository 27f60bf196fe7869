import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { getRealName } from '#framework/text/getRealName';
import { UBB } from '#framework/text/UBB';
import { formatCNNumber } from '#framework/values/numberTexts';
import { characterWrap } from '#framework/values/texts';
import { $DD } from '#tables/DD';
import { attributesIn, attributeValue } from '#tables/role/attributesIn';
import { RoleDB } from '#tables/role/RoleDB';
import type { Page } from '#ui/tabbedScreen';
import { MarriageProxy } from './MarriageProxy';
import { showMaterial, usePieces } from './materials';

const FULL = 320;
const GREEN = 0x136b02;
const BRIDE = 1;

/** Page of the couple with names and their level of affection. */
export class CouplePage implements Page {
  constructor(private readonly skin: Live<'marriage', 'Marriage'>) {
    skin.m_btnLevelUp.onClick(() => this.give(false));
    skin.m_btnAllLevelUp.onClick(() => this.give(true));
  }

  show(): void {
    const { realname, gender, dto } = Core.hero!;
    const spouse = dto ? getRealName(dto.name ?? '') : '';
    const { m_txtName1, m_txtName2, m_nameBg1, m_nameBg2 } = this.skin;
    const isLeft = gender === BRIDE;
    m_txtName1.text = characterWrap(isLeft ? realname : spouse);
    m_txtName2.text = characterWrap(isLeft ? spouse : realname);
    m_nameBg1.visible = isLeft || spouse !== '';
    m_nameBg2.visible = !isLeft || spouse !== '';
    m_nameBg1.height = m_txtName1.height - 4;
    m_nameBg2.height = m_txtName2.height - 4;
    this.showIntimacy();
  }

  @d_interest(Events.INTIMACY_CHANGED)
  @d_interest(Events.MARRIAGE_HOUSE_CHANGED)
  @d_interest(Events.BAG_CHANGED)
  protected showIntimacy(): void {
    const { skin } = this;
    const { intimacyLevel = 0, intimacyExp = 0 } = Core.hero!.dto ?? {};
    const row = $DD.Intimacy[intimacyLevel];
    const next = $DD.Intimacy[intimacyLevel + 1];
    const isGrowing = intimacyLevel > 0;
    skin.m_btn_marriage.visible = !isGrowing;
    for (const part of [skin.m_btnLevelUp, skin.m_btnAllLevelUp, skin.m_xiaohao]) {
      part.visible = isGrowing;
    }
    skin.m_btnLevelUp.enabled = skin.m_btnAllLevelUp.enabled = next !== undefined;
    showMaterial($DD.Marry[1]!.intimacyCost, skin.m_txtCount, skin.m_costIcon);
    const exp = isGrowing ? (row?.exp ?? 0) : 0;
    skin.m_txtProgress.text = `${isGrowing ? intimacyExp : 0}/${exp}`;
    skin.m_bar.width = isGrowing && next ? Math.trunc((intimacyExp / exp) * FULL) : FULL;
    skin.m_txtLevel.text = `LV.${intimacyLevel}`;
    const gains = isGrowing ? singleton(MarriageProxy).getMarriageProperty() : {};
    skin.m_txtZdl.text = formatCNNumber(singleton(RoleDB).caculateZDLObj(gains ?? {}));
    this.showAttributes(isGrowing ? row : undefined);
  }

  /** Shows the attributes that the couple gains. Singles see the attributes of the first level, with a value of 0. */
  private showAttributes(row: object | undefined): void {
    const attributes = attributesIn(row ?? $DD.Intimacy[1]);
    const { m_attributes } = this.skin;
    m_attributes.itemRenderer = (index, line) => {
      const { name, describe } = attributes[index]!;
      const value = attributeValue(row, name);
      line.m_txtShuxing.text = `${describe} ${UBB.color(`+${value}`, GREEN)}`;
    };
    m_attributes.count = attributes.length;
  }

  private give(isAll: boolean): void {
    usePieces($DD.Marry[1]!.intimacyCost, isAll, (count) => {
      getProxySync(ServiceId.MARRIAGE)?.intimacyUpgrade_C2S({ count });
    });
  }
}
