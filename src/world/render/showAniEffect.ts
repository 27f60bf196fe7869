import { type AniOptions, AniRender } from './AniRender';

/**
 * Starts or ends an effect. An effect that is still playing goes on. Returns the guid of the effect; 0 if there is
 * none.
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
