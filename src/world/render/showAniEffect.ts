import { type AniOptions, AniRender } from './AniRender';

/** Lets an effect play, unless the one of that number still does, and gives its number; or ends it. */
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
