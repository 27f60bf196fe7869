import { fetchWhole } from '#platform-framework/fetchWhole';
import { Texture } from '../display/Texture';
import { uploadPicture } from '../display/uploadPicture';
import { EventDispatcher } from '../EventDispatcher';
import { Sound } from '../sound/Sound';
import { packs } from './packs';

const PAUSE_MS = 1000;

const readers = {
  text: (response: Response) => response.text(),
  binary: (response: Response) => response.arrayBuffer(),
  /**
   * Uploads a picture to the graphics card as soon as it is loaded, because the frame that shows it may have to upload
   * many others.
   */
  image: async (response: Response) => {
    const texture = Texture.from(await createImageBitmap(await response.blob()));
    await uploadPicture(texture.pixels!.source);
    return texture;
  },
  sound: async (response: Response) => new Sound(await response.arrayBuffer()),
};

type Readers = typeof readers;
export type Downloaded<K extends keyof Readers> = Awaited<ReturnType<Readers[K]>>;

/** Fetches a file as soon as it is created. Sends "complete" when `data` is available, or "ioError". */
export class Download<K extends keyof Readers> extends EventDispatcher {
  private static running = 0;
  data: Downloaded<K> | undefined;

  constructor(url: string, kind: K) {
    super();
    Download.running++;
    this.run(url, kind)
      .finally(() => Download.running--)
      .then(
        () => this.dispatch('complete'),
        () => this.dispatch('ioError'),
      );
  }

  /** Waits until no other download is running. For files that are not needed soon. */
  static async lineIsFree(): Promise<void> {
    do await new Promise((done) => setTimeout(done, PAUSE_MS));
    while (Download.running > 0);
  }

  private async run(url: string, kind: K): Promise<void> {
    const response = (await packs.take(url)) ?? (await fetchWhole(url));
    if (!response.ok) throw new Error(`${response.status} for ${url}`);
    this.data = (await readers[kind](response)) as Downloaded<K>;
  }
}
