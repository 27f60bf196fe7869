import { RADIANS } from '../geometry';
import { ticker } from '../time/ticker';
import { Bitmap } from './Bitmap';
import { DisplayObject } from './DisplayObject';
import type { Texture } from './Texture';

/** Random value for each particle: the mean, and the largest difference from it. */
type Spread = readonly [middle: number, spread: number];

export interface ParticleConfig {
  /** Number of particles that are visible at once. */
  count: number;
  /** Lifetime in milliseconds. */
  life: Spread;
  /** Start position. */
  x: Spread;
  y: Spread;
  /** Speed in pixels a second. `spin` is the rotation in degrees a second. */
  speed: Spread;
  spin: Spread;
  /** Direction of flight in degrees; 0 is to the right, 90 down. */
  angle: Spread;
  scale: Spread;
}

/** A visible particle. */
class Particle extends Bitmap {
  speedX = 0;
  speedY = 0;
  spin = 0;
  /** Milliseconds until the particle disappears. */
  life = 0;
}

/** Emits copies of a picture that fall under gravity. Sends "complete" when the last one has disappeared. */
export class GravityParticles extends DisplayObject {
  /** Acceleration in pixels per second squared. */
  gravityX = 0;
  gravityY = 0;

  private readonly spare: Particle[] = [];
  private time = 0;
  private end = 0;
  private nextBirth = 0;

  constructor(
    private readonly texture: Texture,
    private readonly config: ParticleConfig,
  ) {
    super();
    this.touchable = false;
  }

  /** Emits particles for a number of milliseconds. */
  start(duration: number): void {
    this.time = ticker.time;
    this.nextBirth = this.time;
    this.end = this.time + duration;
    this.on('enterFrame', this.step, this);
  }

  /** Removes all particles at once, without sending "complete". */
  stop(): void {
    this.off('enterFrame', this.step, this);
    this.removeChildren();
  }

  private step(): void {
    const elapsed = ticker.time - this.time;
    this.time = ticker.time;
    for (let i = this.children.length - 1; i >= 0; i--) {
      const particle = this.children[i] as Particle;
      particle.life -= elapsed;
      if (particle.life > 0) this.move(particle, elapsed / 1000);
      else this.spare.push(this.removeChild(particle));
    }
    const { count, life } = this.config;
    for (; this.nextBirth <= Math.min(this.time, this.end); this.nextBirth += life[0] / count) {
      this.launch();
    }
    if (this.time < this.end || this.children.length > 0) return;
    this.stop();
    this.dispatch('complete');
  }

  private move(particle: Particle, seconds: number): void {
    particle.speedX += this.gravityX * seconds;
    particle.speedY += this.gravityY * seconds;
    particle.x += particle.speedX * seconds;
    particle.y += particle.speedY * seconds;
    particle.rotation += particle.spin * seconds;
  }

  private launch(): void {
    const { config } = this;
    const particle = this.spare.pop() ?? new Particle(this.texture);
    const speed = pick(config.speed);
    const angle = pick(config.angle) * RADIANS;
    particle.speedX = speed * Math.cos(angle);
    particle.speedY = speed * Math.sin(angle);
    particle.spin = pick(config.spin);
    particle.life = pick(config.life);
    particle.x = pick(config.x);
    particle.y = pick(config.y);
    particle.scaleX = particle.scaleY = pick(config.scale);
    this.addChild(particle);
  }
}

const pick = ([middle, spread]: Spread): number => middle + spread * (2 * Math.random() - 1);
