import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { fixture } from './fixture';
import { ids } from './ids';

export class MailFixture extends fixture('fixtureSocial', 'Mail') {}

export class FriendsFixture extends fixture('fixtureSocial', 'Friends') {
  override awake(): void {
    this.showLevel();
  }

  @d_interest(Events.HERO_LEVEL_CHANGED)
  showLevel(): void {
    this.skin.m_txtLevel.text = `等级 ${Core.hero!.level}`;
  }
}

export class ShopFixture extends fixture('fixtureShop', 'Shop') {
  override afterAllReady(): void {
    const { m_btnFriends, m_tab } = this.skin;
    m_btnFriends.onClick(() => toggle(ids.friends, 1, true, ids.shop, m_tab.index));
  }

  setTab(page: number): void {
    this.skin.m_tab.index = page;
  }
}

/** Example of a screen that can only be opened while the hero is on a field */
export class TrialFixture extends fixture('fixtureShop', 'Shop', { includeIn: [1] }) {}
