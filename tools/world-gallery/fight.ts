/*
 * Puts units at fixed places on map 1305 and lays repeating effects and combat numbers over them.
 * X and Y are the common origin: units, camera, effects and numbers are all placed by offsets from
 * it, so changing these two values moves the whole arrangement. Units go through the field, while
 * effects and numbers are added straight to layers of the layer tree.
 */
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { AniRender } from '#world/render/AniRender';
import { gameEngine } from '#world/render/view/GameEngine';
import { perform } from './acting';
import { Field } from './Field';
import { writeNumber } from './numbers';

const X = 2080;
const Y = 1390;

/** Shows an arranged fight on the map, with effects and damage numbers as in the game. */
export function showFight(): void {
  const field = new Field('1305', X - 70, Y + 20);
  gameEngine.camera.lookat({ x: X + 20, y: Y + 30 });
  field.hero.faceTo = 2;
  perform(field.hero, 11);
  perform(field.put('boss_06', X + 120, Y - 20, 7), 11);
  field.put('monster_13', X - 10, Y + 140, 3);
  field.put('monster_16', X + 150, Y + 150, 5);
  perform(field.put('monster_24', X + 250, Y + 70, 6), 1);
  perform(field.put('pet_01', X - 170, Y + 40, 2), 11);
  perform(field.put('NA11', X - 190, Y + 160, 3), 12);
  field.put('NA10', X - 230, Y - 60, 2);

  play('ring', -190, 160, LayerId.EFFECTS_UNDER_UNITS);
  play('mark', -10, 140, LayerId.EFFECTS_UNDER_UNITS);
  play('slash_2', 20, -10);
  play('hit', 110, -70);
  play('thunder', 10, 130);
  play('flames', 150, 150);
  play('flyingsword', 40, -120);

  write('baoji', 'a-58240', -40, -290);
  write('normal', '-12680', 150, -120);
  write('normal_m', '-326', -70, -170);
  write('normal_pet', '-3260', 190, -190);
  write('heal', '+980', -230, 0);
  write('miss', 'm', -270, -240);
}

/**
 * Offsets are from the origin: 'hit' with 110, -70 lands at 2190, 1320. Without a layer the effect
 * goes to EFFECTS.
 */
function play(key: string, x: number, y: number, layer: number = LayerId.EFFECTS): void {
  AniRender.getAni(key, {
    parent: layerTree.getLayer(layer)!,
    x: X + x,
    y: Y + y,
    loop: -1,
    play: true,
  });
}

/**
 * Taking the tuple from writeNumber keeps font names checked here, though their type is not
 * exported.
 */
function write(...[font, text, x, y]: [...Parameters<typeof writeNumber>, number, number]): void {
  const number = writeNumber(font, text);
  number.x = X + x;
  number.y = Y + y;
  layerTree.getLayer(LayerId.EFFECTS)!.addChild(number.display);
}
