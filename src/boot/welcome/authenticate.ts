import { showClientTips } from '#framework/tips/SystemTips';

export const isProof = ({ errcode }: { errcode: number }): boolean =>
  errcode === 0 || errcode === 1;

/** Lets the player verify the identity. Returns whether that succeeded, and shows a message if not. */
export async function authenticate(): Promise<boolean> {
  try {
    if (isProof(await globalThis.platform!.other.doAuthenticate!())) return true;
    showClientTips('尚未实名认证成功');
  } catch {
    showClientTips('实名认证出错');
  }
  return false;
}
