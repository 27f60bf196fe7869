/** Creates live parts from the descriptions in layout files. */
import { flowProps, placeProps } from './arrange';
import type { Button } from './Button';
import { ByPage } from './ByPage';
import { Controller } from './Controller';
import type { Group } from './Group';
import { Keys } from './Keys';
import type { Children, Component, Def, Kind, LiveOf } from './layout';
import { Motion } from './Motion';
import { Pages } from './Pages';
import type { Part } from './Part';
import { packages } from './packages';
import { Transition } from './Transition';
import type { UIComponent } from './UIComponent';
import { UIObject } from './UIObject';

/** Classes of all kinds of parts. `ui.ts` fills this in, because most of the classes import this module. */
export const kinds = {} as Record<Kind, new () => Part>;

/** Sorted properties of a layout description, prepared once for all parts that are made from it. */
interface Plan {
  place: object;
  constant: [prop: string, value: unknown][];
  changing: [prop: string, value: ByPage<unknown> | Keys][];
}

const plans = new WeakMap<object, Plan>();

/** Component and key that are being created, for error messages. */
const at = { component: '', key: '' };

export function make<C extends Component<any, any>>(component: C): LiveOf<C> {
  const outside = { ...at };
  at.component = packages.nameOf(component) ?? at.component;
  const made = new kinds[component.kind]() as UIComponent;
  const { place, constant } = planOf(component.props, true);
  made.frame = place;
  addControls(made, component.children);
  addParts(made, component.children, null);
  for (const [prop, value] of constant) made.setProp(prop, value);
  made.ready();
  made.invalidate();
  Object.assign(at, outside);
  return made as LiveOf<C>;
}

/**
 * Adds the component's pages (states that it switches between) and animations first, because parts that come before
 * them in the layout may refer to them.
 */
function addControls(owner: UIComponent, children: Children): void {
  for (const key in children) {
    const child = children[key]!;
    at.key = key;
    if (child instanceof Pages) {
      const controller = new Controller(child);
      owner.controllers.push(controller);
      addMember(owner, key, controller);
    } else if (child instanceof Motion) {
      const transition = new Transition(child, owner);
      owner.transitions.push(transition);
      addMember(owner, key, transition);
    } else if (child.children) addControls(owner, child.children);
  }
}

function addParts(owner: UIComponent, children: Children, box: Group | null): void {
  for (const key in children) {
    const child = children[key]!;
    if (child instanceof Pages || child instanceof Motion) continue;
    at.key = key;
    const part = child.component ? make(child.component) : new kinds[child.kind]();
    part.name = key.replace(/^m_/, '');
    part.box = box;
    (box?.members ?? owner.parts).push(part);
    addMember(owner, key, part);
    if (part instanceof UIObject) owner.addPart(part);
    else {
      part.parent = owner;
      addParts(owner, child.children!, part as Group);
    }
    at.key = key;
    if ('title' in child.props && !(part as UIComponent).titleObject)
      fail('it has no part "title"');
    setProps(owner, part, child);
  }
}

function addMember(owner: UIComponent, key: string, member: object): void {
  if (!key.startsWith('m_')) return;
  if (Object.hasOwn(owner, key)) fail('the name stands twice');
  Object.assign(owner, { [key]: member });
}

function setProps(owner: UIComponent, part: Part, { props, kind }: Def<unknown>): void {
  const { place, constant, changing } = planOf(props, kind === 'group');
  part.place = place;
  for (const [prop, value] of constant) {
    checkAddress(value);
    part.setProp(prop, value);
  }
  for (const [prop, value] of changing) {
    if (value instanceof Keys) {
      const transition = owner.transitions.find((each) => each.motion === value.motion);
      (transition ?? fail('the component does not list this motion')).bind(part, prop, value);
      continue;
    }
    const controller =
      owner.controllers.find((each) => each.pages === value.pages) ??
      fail('the component does not list these pages');
    checkAddress(value.normal);
    for (const page in value.others) checkAddress(value.others[page]);
    if (prop === 'turns') (part as Button).join(controller, value as ByPage<boolean>);
    else controller.bind(part, prop, value);
  }
}

function planOf(props: object, isBox: boolean): Plan {
  let plan = plans.get(props);
  if (!plan) {
    const place: Record<string, unknown> = {};
    plan = { place, constant: [], changing: [] };
    for (const [prop, value] of Object.entries(props)) {
      if (value instanceof ByPage || value instanceof Keys) plan.changing.push([prop, value]);
      else if (placeProps.has(prop) || (isBox && flowProps.has(prop))) place[prop] = value;
      else plan.constant.push([prop, value]);
    }
    plans.set(props, plan);
  }
  return plan;
}

/** Checks the address of a package item. A missing package may still be loaded, but a missing item is an error. */
function checkAddress(value: unknown): void {
  if (typeof value === 'string' && packages.isBroken(value)) fail(`"${value}" leads nowhere`);
}

function fail(reason: string): never {
  throw new Error(`UI component ${at.component}, part "${at.key}": ${reason}.`);
}
