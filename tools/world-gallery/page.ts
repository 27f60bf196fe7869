/** The page `world-gallery.html`, which shows parts of the world as the game draws them. */
import { DisplayObject } from '#engine/display/DisplayObject';
import { startEngine } from '#engine/startEngine';
import { Global } from '#framework/clock/Global';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { $DD } from '#tables/DD';
import { loadGameFiles } from '#tools/loadGameFiles';
import { gameEngine } from '#world/render/view/GameEngine';
import { showEffects } from './effects';
import { Field } from './Field';
import { showFight } from './fight';
import { showFigure, showSteps } from './figures';
import { showNumbers } from './numbers';
import { showSkills } from './skills';

/**
 * Keys are the first part of the address fragment, and the parts after it arrive as strings. That
 * is why the map scene converts its coordinates itself.
 */
const scenes: Record<string, (ground: DisplayObject, ...params: string[]) => unknown> = {
  figure: showFigure,
  steps: showSteps,
  effects: showEffects,
  numbers: showNumbers,
  map: (_, id = '1305', x = '500', y = '500') => new Field(id, Number(x), Number(y)),
  fight: showFight,
  skills: showSkills,
};

class Main extends DisplayObject {
  constructor() {
    super();
    // The scene needs the stage, which is not there yet in the constructor.
    this.on('addedToStage', this.show, this);
  }

  private show(): void {
    // '#map/1305/500/700' gives the scene 'map' and the parameters '1305', '500' and '700'.
    // Parameters left out fall back to the defaults of the scene.
    const [scene = '', ...params] = location.hash.slice(1).split('/');
    // A window 500 wide gets a stage of 640 by 1136, one of 1280 by 720 keeps its own size.
    this.stage!.setContentSize(Math.max(640, innerWidth), innerWidth > 640 ? innerHeight : 1136);
    Global.initTick();
    resizeMgr.init(this.stage!);
    gameEngine.init(this.stage!);
    // Scenes that return nothing, such as the fight, leave `field` undefined.
    Object.assign(window, { field: scenes[scene]!(this, ...params) });
  }
}

function listScenes(): void {
  const figures = Object.keys($DD.pst).map((key) => `figure/${key}`);
  const maps = Object.keys($DD.maps).map((id) => `map/${id}`);
  for (const scene of ['fight', 'skills', 'effects', 'numbers', ...maps, ...figures]) {
    const link = Object.assign(document.createElement('a'), {
      href: `#${scene}`,
      textContent: scene,
    });
    document.body.append(link);
  }
}

// A new fragment alone does not reload a page, and the scene is chosen only once, when Main
// reaches the stage.
addEventListener('hashchange', () => location.reload());
// Both branches need the tables: the list of links is built from the keys of $DD.
await loadGameFiles();
if (location.hash === '') listScenes();
else {
  const player = Object.assign(document.createElement('div'), { id: 'player' });
  document.body.append(player);
  await startEngine(player, Main);
}
