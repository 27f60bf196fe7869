/** Shows the component that the page's address names ("#boss/Boss/multi"), with filled lists and pictures. */
import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { startEngine } from '#engine/startEngine';
import { List } from '#engine/ui/List';
import { Loader } from '#engine/ui/Loader';
import { packages } from '#engine/ui/packages';
import { titleFont } from '#engine/ui/titleFont';
import type { UIComponent } from '#engine/ui/UIComponent';
import { ui } from '#engine/ui/ui';
import { installProcessors } from '#framework/resource/installProcessors';
import { packages as layouts } from '#layouts/packages.generated';

const [packageName = '', componentName = '', page] = location.hash.slice(1).split('/');
const ROWS = 12;

class Preview extends DisplayObject {
  constructor() {
    super();
    this.on('addedToStage', this.show, this);
  }

  private show(): void {
    const { width, height } = this.stage!;
    const create = ui.create as (name: string, component: string) => UIComponent;
    const screen = create(packageName, componentName);
    this.addChild(new Shape().fillRectangle(0, 0, width, height, 0x35506e));
    this.addChild(screen.display);
    if (screen.width === width) screen.setSize(width, height);
    screen.x = (width - screen.width) / 2;
    screen.y = (height - screen.height) / 2;
    if (page) turnTo(screen, page);
    fill(screen);
    document.body.dataset.pages = screen.controllers.flatMap(({ pages }) => pages.names).join(' ');
  }
}

function turnTo(screen: UIComponent, name: string): void {
  const controller = screen.controllers.find(({ pages }) => pages.names.includes(name));
  if (!controller) throw new Error(`${packageName}/${componentName} has no page "${name}".`);
  controller.page = name;
}

function fill(component: UIComponent): void {
  for (const child of component.children) {
    if (child instanceof List) child.count = child.virtual ? ROWS : rowsThatFit(child);
    if (child instanceof Loader && child.url === '') markPlace(child);
    if ('children' in child) fill(child as UIComponent);
  }
}

function rowsThatFit(list: List): number {
  list.count = 1;
  const [row] = list.children;
  const { gap } = list;
  const across = timesIn(list.width + gap, row!.width + gap);
  return across * timesIn(list.height + gap, row!.height + gap);
}

/** Returns how many rows or columns fit into a list, at least one. A row without its text may have no size yet. */
const timesIn = (room: number, size: number): number =>
  size > 0 ? Math.max(1, Math.floor(room / size)) : 1;

/** Draws a frame around an empty picture element, because the game sets its picture only at runtime. */
function markPlace(loader: Loader): void {
  const { width, height } = loader;
  const frame = new Shape();
  frame.graphics.roundRect(2, 2, width - 4, height - 4, 8);
  frame.graphics.stroke({ color: 0xff9ad8, alpha: 0.5, width: 2 });
  loader.container.addChild(frame);
}

installProcessors();
for (const [name, load] of Object.entries(layouts)) {
  packages.provide(name, await load());
  ui.addPackage(name);
}
await titleFont.use(await (await fetch('/resource/zhcn/font/titles.json')).json());
await startEngine(document.getElementById('player')!, Preview);
