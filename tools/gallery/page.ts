/** The page `gallery.html` with an example of every component. Tests access it through `window.gallery`. */
import { createCanvas } from '#engine/display/canvas';
import { DisplayObject } from '#engine/display/DisplayObject';
import { resources } from '#engine/files/resources';
import { startEngine } from '#engine/startEngine';
import type { LiveOf } from '#engine/ui/layout';
import { make } from '#engine/ui/make';
import { packages } from '#engine/ui/packages';
import { ui } from '#engine/ui/ui';
import { VQImageProcessor } from '#framework/resource/VQImageProcessor';
import { VQTextProcessor } from '#framework/resource/VQTextProcessor';
import * as layout from './layout';
import * as other from './other';

const ROWS = 20;

/**
 * Returns the address of a picture with four squares of different colours, which shows how it is stretched, tiled or
 * cropped.
 */
function squares(): string {
  const canvas = createCanvas(60, 60);
  const pen = canvas.getContext('2d')!;
  ['#2f8c7c', '#e7b85a', '#c8432d', '#35506e'].forEach((color, index) => {
    pen.fillStyle = color;
    pen.fillRect((index % 2) * 30, Math.floor(index / 2) * 30, 30, 30);
  });
  return canvas.toDataURL();
}

class Gallery extends DisplayObject {
  readonly skin = make(layout.Gallery);
  readonly notes: LiveOf<typeof other.Note>[] = [];
  /** Names of the tapped components. */
  readonly taps: string[] = [];

  constructor() {
    super();
    this.addChild(this.skin.display);
    this.on('addedToStage', () => this.skin.setSize(this.stage!.width, this.stage!.height));
    this.fillControls();
    this.fillLists();
    this.fillPictures();
    Object.assign(window, { gallery: this, ui });
  }

  private fillControls(): void {
    const { m_push, m_disabled, m_slider, m_txtValue, m_txtLink, m_bar } = this.skin;
    m_disabled.enabled = false;
    m_push.onClick(() => {
      this.taps.push('push');
      m_bar.tweenTo((m_bar.value + 25) % 125, 0.4);
    });
    m_push.showRedPoint();
    m_disabled.onClick(() => this.taps.push('disabled'));
    m_slider.on('change', () => {
      m_txtValue.text = m_slider.value;
    });
    m_txtLink.on<{ target: string }>('link', ({ data }) => this.taps.push(data.target));
  }

  private fillLists(): void {
    const { m_rows, m_grid, m_loop } = this.skin;
    m_rows.itemRenderer = (index, item) => {
      item.m_txtName.text = `第${index + 1}行`;
    };
    m_rows.count = ROWS;
    m_rows.select(0);
    for (const [list, count] of [
      [m_grid, 23],
      [m_loop, 9],
    ] as const) {
      list.itemRenderer = (index, item) => {
        item.m_itemBg.url = `ui://lib/itembg${(index % 7) + 1}`;
        item.m_icon.url = index % 2 ? 'ui://gallery/Dragon' : 'ui://gallery/Chest';
        item.m_txtCount.text = index + 1;
      };
      list.count = count;
    }
    m_loop.startAutoScroll(1);
  }

  private fillPictures(): void {
    const { m_file, m_frame, m_tiles } = this.skin;
    const picture = squares();
    for (const loader of [m_file, m_frame, m_tiles]) loader.url = picture;
    this.addNotes();
  }

  addNotes(): void {
    for (const x of [0, 270]) {
      const note = make(other.Note);
      note.x = x;
      this.notes.push(note);
      this.skin.m_holder.container.addChild(note.display);
    }
  }
}

export type { Gallery };

resources.setProcessor('text', new VQTextProcessor());
resources.setProcessor('image', new VQImageProcessor());
const used = { gallery: layout, other, lib: await import('#layouts/lib') };
for (const [name, items] of Object.entries({
  ...used,
  libbasic: await import('#layouts/libbasic'),
})) {
  packages.provide(name, items);
  ui.addPackage(name);
}
await startEngine(document.getElementById('player')!, Gallery);
