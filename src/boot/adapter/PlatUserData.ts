/** Data about the player from the login of the distribution channel, such as the name in an app store. */
export class PlatUserData {
  open_id: string | null = null;
  nick_name: string | null = null;
  avatar_url: string | null = null;
  gender: number | null = null;

  getOpenId(): string | null {
    return this.open_id;
  }
}
