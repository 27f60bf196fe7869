import { resources } from '#engine/files/resources';
import { type Live, ui } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { on } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { ConfigUtils } from '#tables/ConfigUtils';
import { gameEngine } from '../render/view/GameEngine';

const PACKAGE = 'combined';
type Skin = Live<typeof PACKAGE, 'CombinedEffect'>;

/** Hero and pet fill the screen from side to side for a moment when they cast a skill together. */
export class CombinedSkillEffect {
  private skin: Skin | undefined;
  /** What is to be shown once its pictures are there. */
  private awaited = '';

  async play(skillId: string): Promise<void> {
    const skin = await this.getSkin();
    if (!skin) return;
    const pet = pictureOf(`heji/a${skillId}`);
    const name = pictureOf(`heji/n${skillId}`);
    const hero = pictureOf(`dialogue/${Core.hero!.gender % 2 === 0 ? 'male' : 'female'}`);
    this.awaited = skillId;
    // A picture that fails leaves its place empty.
    await Promise.all([pet, name, hero].map((url) => resources.whenThere(url)));
    if (this.awaited !== skillId) return;
    skin.m_avatar.url = pet;
    skin.m_name.url = name;
    skin.m_hero.url = hero;
    skin.setSize(gameEngine.stage!.width, gameEngine.stage!.height);
    layerTree.getLayer(LayerId.TIPS)!.addChild(skin.display);
    skin.m_t0.play(() => this.end());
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
    // Looks at the pet.
    this.skin.m_hero.scaleX = -1;
    on(Events.MAP_ENTERED, this.end, this);
    return this.skin;
  }

  private end(): void {
    this.awaited = '';
    this.skin!.m_t0.stop();
    this.skin!.display.removedFromParent();
  }
}

const pictureOf = (name: string): string =>
  singleton(ConfigUtils).getResUrl(`${ResPrefix.P}${appendPNG(name)}`);
