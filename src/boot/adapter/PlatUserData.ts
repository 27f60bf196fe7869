/** The user's data from the channel, after the login. */
export class PlatUserData {
  open_id: string | null = null;
  nick_name: string | null = null;
  avatar_url: string | null = null;
  gender: number | null = null;

  getOpenId(): string | null {
    return this.open_id;
  }
}
