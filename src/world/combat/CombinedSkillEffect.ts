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

/**
 * Scale of the hero's figure, and the part of the figure that is visible. It ends above the feet, at the lower edge of
 * the band across the screen.
 */
const HERO_SCALE = 1.55;
const VISIBLE_PART = { x: -320, y: -640, width: 640, height: 470 };
const MAX_LOADING_MS = 600;

/** Picture of hero and pet across the whole screen, shown for a moment when they cast a skill together */
export class CombinedSkillEffect {
  private skin: Skin | undefined;
  private hero: ImageUnit | undefined;
  /** Id of the skill that is shown once its pictures have loaded */
  private awaited = '';

  get isPlaying(): boolean {
    return this.awaited !== '';
  }

  async play(skillId: string): Promise<void> {
    const skin = await this.getSkin();
    if (!skin) return;
    const pet = pictureOf(`heji/a${skillId}`);
    const name = pictureOf(`heji/n${skillId}`);
    this.awaited = skillId;
    const hero = this.showHero(skin);
    // If a picture fails to load, the effect plays without it.
    await Promise.all([hero, ...[pet, name].map((url) => resources.whenThere(url))]);
    if (this.awaited !== skillId) return;
    skin.m_avatar.url = pet;
    skin.m_name.url = name;
    skin.setSize(gameEngine.stage!.width, gameEngine.stage!.height);
    layerTree.getLayer(LayerId.TIPS)!.addChild(skin.display);
    skin.m_t0.play(() => this.end());
  }

  /**
   * Shows the hero with its present outfit and weapon. Resolves when the figure has loaded, or after `MAX_LOADING_MS`.
   */
  private showHero({ m_hero }: Skin): Promise<void> {
    this.hero?.recycle();
    const hero = heroFigure(Core.hero!);
    hero.scale = HERO_SCALE;
    hero.addToContainer(m_hero.display);
    this.hero = hero;
    return new Promise((resolve) => {
      const checkTextures = () => {
        if ([...hero.resDict.values()].every(({ texture }) => texture)) done();
      };
      // Removes the listener, because the figure will be reused by other screens.
      const done = () => {
        hero.uModel.off(Events.TEXTURE_READY, checkTextures);
        resolve();
      };
      hero.uModel.on(Events.TEXTURE_READY, checkTextures);
      Global.callLater(done, MAX_LOADING_MS);
    });
  }

  /** Returns undefined if the package fails to load: the fight goes on without the effect. */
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
    this.skin.m_hero.display.mask = VISIBLE_PART;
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
