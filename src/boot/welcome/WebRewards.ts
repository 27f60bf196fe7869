type Id = number | string;
type Answer = Promise<{ errcode: number }>;

/** What a channel hears of a role. */
export interface ChannelReport {
  roleId: number;
  nickName: string;
  sid: number;
  level: number;
}

/** What the channels of web pages have besides: rewards for players who install the client or prove who they are. */
export interface WebRewards {
  reportEnterGame(
    report: ChannelReport & { vipLevel: number; power: number; isNew: boolean },
  ): void;
  /** The player sees the game. */
  reportGameLoaded(): void;
  reportLevelUpgrade(report: ChannelReport): void;
  /** For following the game's account, and for sharing the game. */
  checkSubscribeReward(): Promise<unknown>;
  checkShareReward(): Promise<unknown>;
  /** How to follow. */
  showQr(): void;
  /** They reject with a message for the player. */
  getSubscribeReward(): Promise<unknown>;
  getShareReward(): Promise<unknown>;
  checkAuthenticateReward(roleId: Id, serverId: Id): Answer;
  doAuthenticate(): Answer;
  getAuthReward(): void;
  getAuthenticateReward(roleId: Id, serverId: Id, name: string): Promise<boolean>;
  doDownWeiDuan(): Promise<boolean>;
  getWeiDuanReward(roleId: Id, serverId: Id, name: string): Promise<boolean>;
}
