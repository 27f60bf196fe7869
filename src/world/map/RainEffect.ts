import { GravityParticles, type ParticleConfig } from '#engine/display/GravityParticles';
import type { Texture } from '#engine/display/Texture';
import { resources } from '#engine/files/resources';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { getResUrl } from '#tables/getResUrl';

const CONFIG = 'p/rain/rain.json';

interface RainOptions {
  duration?: number;
  gravityX?: number;
  gravityY?: number;
}

/** Lets a picture rain over the whole screen, such as coins or red envelopes */
class Rain {
  private particles: GravityParticles | undefined;
  /** Identifies the current rain. A rain whose files load after it has been replaced doesn't start. */
  private current: object = {};

  async play(picture: Texture | string, options: RainOptions = {}): Promise<void> {
    this.stop();
    const { current } = this;
    const [config, texture] = await Promise.all([
      resources.whenThere<ParticleConfig>(getResUrl(CONFIG), 'json'),
      typeof picture === 'string' ? resources.whenThere<Texture>(picture, 'image') : picture,
    ]);
    if (config && texture && current === this.current) this.start(texture, config, options);
  }

  stop(): void {
    this.current = {};
    this.particles?.stop();
    this.particles?.removedFromParent();
    this.particles = undefined;
  }

  private start(
    texture: Texture,
    config: ParticleConfig,
    { duration = 2000, gravityX = 0, gravityY = 1000 }: RainOptions,
  ): void {
    const particles = new GravityParticles(texture, config);
    particles.gravityX = gravityX;
    particles.gravityY = gravityY;
    particles.x = resizeMgr.stage.width / 2;
    particles.on('complete', this.stop, this);
    this.particles = resizeMgr.stage.addChild(particles);
    particles.start(duration);
  }
}

export const RainEffect = new Rain();
