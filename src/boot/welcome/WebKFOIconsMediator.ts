import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { trace } from '#framework/log/log';
import { screen } from '#framework/modules/screen';
import { authenticate, isProof } from './authenticate';

/** States of the player's identity verification. */
export const Authentication = { UNKNOWN: -1, MISSING: 0, DONE: 1 } as const;

/** Icons for the rewards of a website that distributes the game. */
export class WebKFOIconsMediator extends screen('webkfo', 'WebKFOIcons') {
  /** 1 if the reward for installing the client can be claimed. The website's script sets it. */
  weiDuanStatus = -1;
  authenticateStatus: number = Authentication.UNKNOWN;
  canShowAuthButton = false;

  override afterAllReady(): void {
    this.skin.m_favoriteNode.m_favoriteIconBtn.onClick(() =>
      toggle(ScreenId.FAVORITE_MICRO_PANEL, 1),
    );
  }

  override awake(): void {
    this.toggleShowFavoriteIcon(false);
    this.toggleShowAuthenticateIcon(false);
    this.checkAuthentication();
  }

  toggleShowFavoriteIcon(show: boolean): void {
    this.skin.m_favoriteNode.visible = show;
  }

  toggleShowAuthenticateIcon(show: boolean): void {
    this.canShowAuthButton = show;
    mediatorExec(ScreenId.ACTIVITY, false, 'toggleShowAuthButton', false, show);
  }

  @d_interest(Events.HERO_LEVEL_CHANGED)
  offerClient(): void {
    const levels: number[] = resources.getRes('other')?.webkfo?.favorite_lvs ?? [];
    const isOffered = this.skin.m_favoriteNode.visible && levels.includes(Core.hero!.level);
    if (isOffered) toggle(ScreenId.FAVORITE_MICRO_PANEL, 1);
  }

  private async checkAuthentication(): Promise<void> {
    const { other } = globalThis.platform!;
    if (!other.checkAuthenticateReward) return;
    const answer = await other.checkAuthenticateReward(Core.hero!.id, Core.serverVO!.id);
    trace('checkAuthenticateReward', answer);
    if (answer.errcode === -1) {
      const isMaster = Boolean(Core.externalParams!.gm);
      this.setAuthentication(isMaster ? Authentication.MISSING : Authentication.UNKNOWN);
    } else if (isProof(answer)) this.claim();
    else {
      this.setAuthentication(Authentication.MISSING);
      if (await authenticate()) this.claim();
    }
  }

  private claim(): void {
    this.setAuthentication(Authentication.DONE);
    globalThis.platform!.other.getAuthReward!();
  }

  private setAuthentication(status: number): void {
    this.authenticateStatus = status;
    this.toggleShowAuthenticateIcon(status === Authentication.MISSING);
  }
}
