type Id = number | string;
type Answer = Promise<{ errcode: number }>;

/** Report about the player's role to the website that distributes the game. */
export interface ChannelReport {
  roleId: number;
  nickName: string;
  sid: number;
  level: number;
}

/**
 * Functions of websites that distribute the game, such as rewards for installing the client and for verifying one's
 * identity.
 */
export interface WebRewards {
  reportEnterGame(
    report: ChannelReport & { vipLevel: number; power: number; isNew: boolean },
  ): void;
  /** Reports that the game is visible. */
  reportGameLoaded(): void;
  reportLevelUpgrade(report: ChannelReport): void;
  /**
   * Checks whether the player can claim the reward for following the game's account, or the one for sharing the game.
   */
  checkSubscribeReward(): Promise<unknown>;
  checkShareReward(): Promise<unknown>;
  /** Shows a QR code with which the player can follow the game's account. */
  showQr(): void;
  /**
   * Claims the reward for following the game's account, or for sharing the game. Rejects with a message for the player.
   */
  getSubscribeReward(): Promise<unknown>;
  getShareReward(): Promise<unknown>;
  checkAuthenticateReward(roleId: Id, serverId: Id): Answer;
  doAuthenticate(): Answer;
  getAuthReward(): void;
  getAuthenticateReward(roleId: Id, serverId: Id, name: string): Promise<boolean>;
  doDownWeiDuan(): Promise<boolean>;
  getWeiDuanReward(roleId: Id, serverId: Id, name: string): Promise<boolean>;
}
