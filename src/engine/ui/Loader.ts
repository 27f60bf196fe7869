import { Bitmap } from '../display/Bitmap';
import type { Texture } from '../display/Texture';
import { resources } from '../files/resources';
import type { Size } from './arrange';
import type { LoaderProps } from './layout';
import { make } from './make';
import { isComponent, isPackageUrl, type PackageUser, packages } from './packages';
import { Retry } from './Retry';
import type { UIComponent } from './UIComponent';
import { UIObject } from './UIObject';

/**
 * Share of a cropped picture's surplus height that is cut off at the top, if the top or the bottom is to stay visible.
 */
const LOST_ABOVE = { top: 0, bottom: 1 };

/**
 * Shows a picture by address: an item of a UI package ("ui://boss/dragon"), a file, or a named resource. It is empty
 * until the picture is loaded, and then sends "loaded".
 */
export class Loader extends UIObject implements PackageUser {
  /** Number of loaders that use each file. */
  static readonly extUrlDict: Record<string, number> = {};

  content: UIComponent | Bitmap | null = null;
  crop: LoaderProps['crop'] = false;
  grid: LoaderProps['grid'];
  tile = false;
  private address = '';
  private isDisposed = false;
  private retry: Retry | undefined;

  /** Address of the picture. Only an empty text releases the file; another address leaves it in the cache. */
  get url(): string {
    return this.address;
  }
  set url(value: string | undefined) {
    if (value === '' && this.address !== '') this.destroyRes();
    if ((value ?? '') === this.address) return;
    packages.unuse(this.address, this);
    this.address = value ?? '';
    if (isPackageUrl(this.address)) packages.use(this.address, this);
    this.load();
  }

  /** Called when the package of the picture was added or removed. */
  packageChanged(): void {
    this.load();
  }

  loadExternal(): void {
    const { address } = this;
    Loader.extUrlDict[address] = (Loader.extUrlDict[address] ?? 0) + 1;
    const texture = resources.getRes<Texture>(address);
    // A loaded picture is shown at once. Otherwise the rows of a list would flicker when they are reused.
    if (texture) this.arrived(texture, address);
    else {
      this.clear();
      this.display.isComing = true;
      this.request();
    }
  }

  private request(): void {
    const { address } = this;
    if (address.includes('/')) resources.getResByUrl(address, this.arrived, this);
    else resources.getResAsync(address, this.arrived, this);
  }

  private tryLater(): void {
    this.retry ??= new Retry(this.display, () => this.request());
    this.retry.start();
  }

  /** Releases the file if no other loader uses it. */
  destroyRes(): void {
    const { address } = this;
    const uses = Loader.extUrlDict[address];
    if (uses === undefined) return;
    Loader.extUrlDict[address] = uses - 1;
    if (uses > 1) return;
    delete Loader.extUrlDict[address];
    if (this.content instanceof Bitmap) this.content.texture = null;
    resources.destroyRes(address);
  }

  private load(): void {
    const { address } = this;
    const item = packages.find(address);
    this.retry?.stop();
    this.display.isComing = false;
    if (isComponent(item)) this.show(make(item));
    else if (address === '' || isPackageUrl(address)) this.clear();
    else this.loadExternal();
  }

  /** Shows a loaded picture, unless the loader's address has changed since. */
  private arrived(texture: Texture | undefined, address: string): void {
    if (address === this.address && !this.isDisposed) {
      this.display.isComing = false;
      if (texture) this.showPicture(texture);
      else this.tryLater();
    } else if (!Loader.extUrlDict[address]) resources.destroyRes(address);
  }

  private showPicture(texture: Texture): void {
    const picture = this.content instanceof Bitmap ? this.content : new Bitmap();
    picture.texture = texture;
    this.show(picture);
  }

  private show(content: UIComponent | Bitmap): void {
    if (content !== this.content) {
      this.clear();
      this.content = content;
      this.display.addChildAt(content instanceof Bitmap ? content : content.display, 0);
    }
    this.fit();
    this.ownSizeChanged();
    this.dispatch('loaded');
  }

  private clear(): void {
    const { content } = this;
    this.content = null;
    if (!(content instanceof Bitmap)) content?.dispose();
    else {
      content.removedFromParent();
      content.texture = null;
    }
  }

  // ---- size

  override measure(): Size {
    const { content } = this;
    return content ? { width: content.width, height: content.height } : { width: 0, height: 0 };
  }

  protected override resized(): void {
    super.resized();
    this.fit();
  }

  /**
   * Fits the content to the size of the loader. Components from UI packages are laid out again; pictures are scaled,
   * and cropped if `crop` is set.
   */
  private fit(): void {
    const { content } = this;
    const { width, height } = this.spot;
    if (!content || width === 0 || height === 0) return;
    if (!(content instanceof Bitmap)) content.setSize(width, height);
    else if (this.tile || this.grid) this.stretch(content);
    else this.scalePicture(content);
  }

  private stretch(picture: Bitmap): void {
    const texture = picture.texture!;
    if (this.grid) {
      const [x, y, right, bottom] = this.grid;
      const width = texture.width - x - right;
      texture.scale9Grid = { x, y, width, height: texture.height - y - bottom };
      picture.textureChanged();
    }
    picture.tiled = this.tile;
    picture.width = this.spot.width;
    picture.height = this.spot.height;
  }

  private scalePicture(picture: Bitmap): void {
    const { width, height } = this.spot;
    const across = width / picture.width;
    const down = height / picture.height;
    const scale = this.crop ? Math.max(across, down) : Math.min(across, down);
    picture.scaleX = scale;
    picture.scaleY = scale;
    picture.x = (width - picture.width * scale) / 2;
    const above = typeof this.crop === 'string' ? LOST_ABOVE[this.crop] : 0.5;
    picture.y = (height - picture.height * scale) * above;
    this.display.mask = this.crop ? { x: 0, y: 0, width, height } : null;
  }

  override dispose(): void {
    this.destroyRes();
    this.isDisposed = true;
    this.retry?.stop();
    packages.unuse(this.address, this);
    this.clear();
    super.dispose();
  }
}
