import { Global } from '#framework/clock/Global';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { type AniOptions, AniRender } from '../render/AniRender';
import { gameEngine } from '../render/view/GameEngine';
import type { GUnit } from '../units/GUnit';

/** Where a skill's effect is played, relative to a unit */
export const Place = {
  FEET: 0,
  SCREEN: 1,
  MAP: 2,
  HEAD: 3,
  CHEST: 4,
  GROUND: 5,
  BODY: 6,
} as const;

/**
 * Creates an effect. Returns undefined while the browser tab is hidden: fights continue then, but effects would never
 * end.
 */
const getAni: typeof AniRender.getAni = (key, options) =>
  Global.isBackgrounder() ? undefined : AniRender.getAni(key, options);

/** Plays the effects of skills on the map. */
export const AniController = {
  playAniByPosition(
    key: string,
    options: AniOptions,
    layerId: number = LayerId.EFFECTS,
  ): AniRender | undefined {
    return getAni(key, { ...options, parent: layerTree.getLayer(layerId), play: true });
  },

  /** Plays an effect at a place relative to a unit. Effects on the unit's body move with it, those on the map don't. */
  playAniByType(place: number, key: string, unit: GUnit, loop = 1): AniRender | undefined {
    const { playAniByPosition } = AniController;
    const { x, y } = unit.seenAt;
    switch (place) {
      case Place.SCREEN:
        return playAniByPosition(key, { ...middleOfScreen(), loop });
      case Place.MAP:
        return playAniByPosition(key, { x, y, loop });
      case Place.GROUND:
        return playAniByPosition(key, { x, y, loop }, LayerId.EFFECTS_UNDER_UNITS);
    }
    const ani = getAni(key, { y: place === Place.CHEST ? unit.hurtY : 0, loop });
    if (!ani) return undefined;
    if (place === Place.FEET) unit.addToHalo(ani.display);
    else if (place === Place.HEAD) unit.addToHeadBuff(ani.display);
    else unit.addToBodyBuff(ani.display);
    ani.play();
    return ani;
  },
};

function middleOfScreen(): { x: number; y: number } {
  const { width, height } = gameEngine.stage!;
  return layerTree.getLayer(LayerId.EFFECTS)!.globalToLocal(width >> 1, height >> 1);
}
