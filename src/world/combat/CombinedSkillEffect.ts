import { resources } from '#engine/files/resources';
import { type Live, ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { on } from '#framework/core/Facade';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import { gameEngine } from '../render/view/GameEngine';
import { heroFigure } from '../units/figures';
import type { ImageUnit } from '../units/ImageUnit';

const PACKAGE = 'combined';
type Skin = Live<typeof PACKAGE, 'CombinedEffect'>;

/** The band ends above the hero's feet. */
const HERO_SCALE = 1.55;
const BUST = { x: -320, y: -640, width: 640, height: 470 };
const PATIENCE_MS = 600;

/** Hero and pet fill the screen from side to side for a moment when they cast a skill together. */
export class CombinedSkillEffect {
  private skin: Skin | undefined;
  private hero: ImageUnit | undefined;
  /** What is to be shown once its pictures are there. */
  private awaited = '';

  async play(skillId: string): Promise<void> {
    const skin = await this.getSkin();
    if (!skin) return;
    const pet = pictureOf(`heji/a${skillId}`);
    const name = pictureOf(`heji/n${skillId}`);
    this.awaited = skillId;
    const hero = this.showHero(skin);
    // A picture that fails leaves its place empty.
    await Promise.all([hero, ...[pet, name].map((url) => resources.whenThere(url))]);
    if (this.awaited !== skillId) return;
    skin.m_avatar.url = pet;
    skin.m_name.url = name;
    skin.setSize(gameEngine.stage!.width, gameEngine.stage!.height);
    layerTree.getLayer(LayerId.TIPS)!.addChild(skin.display);
    skin.m_t0.play(() => this.end());
  }

  /** As it is dressed and armed today. Fulfilled when it can be seen, or has taken too long. */
  private showHero({ m_hero }: Skin): Promise<void> {
    this.hero?.recycle();
    const hero = heroFigure(Core.hero!);
    hero.scale = HERO_SCALE;
    hero.addToContainer(m_hero.display);
    this.hero = hero;
    return new Promise((resolve) => {
      const look = () => {
        if ([...hero.resDict.values()].every(({ texture }) => texture)) done();
      };
      // The figure goes back to its pool, and must not take the listener along.
      const done = () => {
        hero.uModel.off(Events.TEXTURE_READY, look);
        resolve();
      };
      hero.uModel.on(Events.TEXTURE_READY, look);
      Global.callLater(done, PATIENCE_MS);
    });
  }

  /** Nothing while the network fails: the fight goes on without it. */
  private async getSkin(): Promise<Skin | undefined> {
    if (this.skin) return this.skin;
    try {
      await resources.loadGroup(PACKAGE);
    } catch {
      return undefined;
    }
    ui.addPackage(PACKAGE);
    this.skin = ui.create(PACKAGE, 'CombinedEffect');
    this.skin.touchable = false;
    this.skin.m_hero.display.mask = BUST;
    on(Events.MAP_ENTERED, this.end, this);
    return this.skin;
  }

  private end(): void {
    this.awaited = '';
    this.hero?.recycle();
    this.hero = undefined;
    this.skin!.m_t0.stop();
    this.skin!.display.removedFromParent();
  }
}

const pictureOf = (name: string): string => getResUrl(`${ResPrefix.P}${appendPNG(name)}`);
