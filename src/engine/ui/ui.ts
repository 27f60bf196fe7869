import type { packages as layouts } from '#layouts/packages.generated';
import { ticker } from '../time/ticker';
import { Button } from './Button';
import { Clip } from './Clip';
import { sweepDrawings } from './drawings';
import { Group } from './Group';
import { dropItemTextures, itemTexture } from './itemTextures';
import { List } from './List';
import { Loader } from './Loader';
import type { Component, LiveOf } from './layout';
import { kinds, make } from './make';
import { paintAll } from './Painted';
import { ProgressBar } from './ProgressBar';
import { packages } from './packages';
import { RedPoint } from './RedPoint';
import { Slider } from './Slider';
import { TextInput } from './TextInput';
import { settleAll, UIComponent } from './UIComponent';
import { UIIcon } from './UIIcon';
import { redPoints } from './UIObject';
import { UIShape } from './UIShape';
import { UITextField } from './UITextField';

Object.assign(kinds, {
  bar: ProgressBar,
  button: Button,
  clip: Clip,
  component: UIComponent,
  group: Group,
  holder: UIComponent,
  icon: UIIcon,
  input: TextInput,
  list: List,
  loader: Loader,
  shape: UIShape,
  slider: Slider,
  text: UITextField,
} satisfies typeof kinds);

redPoints.make = () => new RedPoint();
ticker.layout.add(settleAll);
ticker.layout.add(paintAll);

type Layouts = typeof layouts;
export type PackageName = keyof Layouts & string;
type Items<P extends PackageName> = Awaited<ReturnType<Layouts[P]>>;
export type ItemName<P extends PackageName> = keyof Items<P> & string;
/** Type of a live component by its package and name. */
export type Live<P extends PackageName, C extends ItemName<P>> = LiveOf<Items<P>[C]>;

/** Functions with which screens use UI packages, and create components from them. */
export const ui = {
  /** Starts to use a package whose file is loaded. */
  addPackage(name: string): void {
    packages.add(name);
  },

  /** Stops using a package. Its live components remain, but pictures of it in other places disappear. */
  removePackage(name: string): void {
    packages.remove(name);
    dropItemTextures(name);
    sweepDrawings();
  },

  hasPackage(name: string): boolean {
    return packages.has(name);
  },

  /** Returns a texture of an item such as "ui://mainui/0105", for bitmaps. */
  itemTexture,

  create<P extends PackageName, C extends ItemName<P>>(name: P, component: C): Live<P, C> {
    return make(packages.component(name, component) as Items<P>[C] & Component<any, any>);
  },
};
