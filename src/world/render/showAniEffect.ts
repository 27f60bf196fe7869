import { type AniOptions, AniRender } from './AniRender';

/**
 * Starts an effect, or ends it if `show` is false. If the effect with the given guid is still playing, it simply goes
 * on. Returns the guid of the effect; 0 if there is none.
 */
export function showAniEffect(
  show: boolean,
  guid: number,
  key: string | number,
  options?: AniOptions,
): number {
  if (!show) {
    AniRender.recycleByGuid(guid);
    return 0;
  }
  const ani = AniRender.getRunningAni(guid) ?? AniRender.getAni(key, { ...options, play: true });
  return ani?.guid ?? 0;
}
