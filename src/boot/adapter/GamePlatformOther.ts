import { pageStorage } from '#platform-framework/pageStorage';
import { askJson } from './request';

const RETRIES = 20;
const RETRY_MS = 3000;
/** Aspect ratio of screens without a notch. */
const PLAIN_SHAPE = 1136 / 640;
const NOTCH_HEIGHT = 50;
const LAST_SERVER = 'lastSvr';

type Id = string | number;

/** Minor services of the game's distribution channel: rewards, reports about the role, and settings on the device. */
export class GamePlatformOther {
  readonly localFileName = 'userData_';

  constructor(
    private readonly checkRegRewardUrl: string,
    private readonly regRewardUrl: string,
  ) {}

  // ---- the reward for registering

  /** Returns whether the player can claim the reward for registering. Rejects with a text for the player. */
  async checkRegisterReward(uid: Id, server: Id): Promise<boolean> {
    const url = operatorAddresses().checkRegRewardUrl || this.checkRegRewardUrl;
    const { code } = await askReward(url, { uid, server });
    return code === 1;
  }

  /** Claims the reward for registering. The service is slow, so the request is repeated for a minute. */
  async getRegisterReward(uid: Id, server: Id, name: string): Promise<boolean> {
    const url = operatorAddresses().RegRewardUrl || this.regRewardUrl;
    for (let retry = 0; ; retry++) {
      const { code } = await askReward(url, { uid, server, name });
      if (code === 1 || retry === RETRIES) return code === 1;
      await new Promise((done) => setTimeout(done, RETRY_MS));
    }
  }

  // ---- the app that contains the game

  /** Reports the role to the app: 1 after its creation, 0 after a login. */
  reportRoleCreate(isNew: number): void {
    const { hero, serverVO } = globalThis.gameState!;
    if (!hero || !serverVO) return;
    globalThis.vq?.plat.reportRoleInfo({
      isCreateRole: isNew || false,
      roleCreateTime: hero.ctime,
      serverId: serverVO.id,
      serverName: serverVO.name,
      userRoleId: hero.id,
      userRoleName: hero.name,
      userRoleBalance: hero.diamond,
      vipLevel: hero.vipLevel,
      userRoleLevel: hero.level,
      partyId: 0,
      partyName: hero.camp,
      gameRoleGender: hero.gender,
      gameRolePower: hero.power,
      job: hero.job,
    });
  }

  /** Returns the height of the phone's notch in stage pixels. */
  getLiuHaiHeight(): number {
    const { clientWidth, clientHeight } = document.documentElement;
    return Math.abs(clientHeight / clientWidth - PLAIN_SHAPE) < 0.01 ? 0 : NOTCH_HEIGHT;
  }

  // ---- settings on the device

  /** Saves a setting. If the storage is full, the old value remains. */
  setLocalStorage(key: string, value: string | number): void {
    try {
      pageStorage()?.setItem(this.localFileName + key, String(value));
    } catch (error) {
      console.warn(String(error));
    }
    if (key === LAST_SERVER && globalThis.externalParam)
      globalThis.externalParam.lastWordId = value;
  }

  getLocalStorage(key: string): string | number | null {
    const params = globalThis.externalParam;
    if (key === LAST_SERVER && params?.lastWordId) return params.lastWordId;
    const value = pageStorage()?.getItem(this.localFileName + key) ?? null;
    if (key === LAST_SERVER && params && value) params.lastWordId = value;
    return value;
  }
}

/** Returns addresses from the operator's configuration, which may replace the default ones. */
const operatorAddresses = (): Record<string, string | undefined> => globalThis.vq?.gg.extcfg ?? {};

async function askReward(url: string, data: Record<string, Id>): Promise<{ code: unknown }> {
  const reply = await askJson({ url, data }).catch(() => {
    throw '接口访问失败，请重试';
  });
  if (!reply) throw '接口返回有误，请重试';
  return reply;
}
