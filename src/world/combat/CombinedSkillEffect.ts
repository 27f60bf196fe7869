import { resources } from '#engine/files/resources';
import { type Live, ui } from '#engine/ui/ui';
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

/** Hero and pet fill the screen for a moment when they cast a skill together. */
export class CombinedSkillEffect {
  private skin: Skin | undefined;

  async play(skillId: string): Promise<void> {
    const skin = await this.getSkin();
    if (!skin) return;
    skin.m_avatar.url = pictureOf(`a${skillId}`);
    skin.m_name.url = pictureOf(`n${skillId}`);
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
    on(Events.MAP_ENTERED, this.end, this);
    return this.skin;
  }

  private end(): void {
    this.skin!.m_t0.stop();
    this.skin!.display.removedFromParent();
  }
}

const pictureOf = (name: string): string =>
  singleton(ConfigUtils).getResUrl(`${ResPrefix.P}heji/${appendPNG(name)}`);
