import { ticker } from '../time/ticker';
import { Loader } from './Loader';

/** An animation that shows several pictures one after the other. */
export class Clip extends Loader {
  /** Milliseconds for each picture. */
  speed = 100;
  private pictures: readonly string[] = [];
  private current = 0;
  private begin = 0;

  get urls(): readonly string[] {
    return this.pictures;
  }
  set urls(value: readonly string[]) {
    this.pictures = value;
    this.frame = this.current;
  }

  /** Index of the visible picture. Values beyond the last one show the last. */
  get frame(): number {
    return this.current;
  }
  set frame(value: number) {
    this.current = Math.max(0, Math.min(value, this.pictures.length - 1));
    this.url = this.pictures[this.current];
  }

  get playing(): boolean {
    return this.display.hasListen('enterFrame');
  }
  set playing(value: boolean) {
    this.begin = ticker.time - this.current * this.speed;
    if (value) this.display.on('enterFrame', this.advance, this);
    else this.display.off('enterFrame', this.advance, this);
  }

  private advance(): void {
    const frame = Math.floor((ticker.time - this.begin) / this.speed);
    this.frame = frame % this.pictures.length;
  }
}
