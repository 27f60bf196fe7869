/** A key with its code and the name that players know. */
export class KeyStroke {
  constructor(
    readonly description: string,
    readonly code: number,
  ) {}

  toString(): string {
    return `Keyboard[${this.description}]`;
  }
}

/**
 * Splits a literal into the union of its characters: 'AB' becomes 'A' | 'B'. The empty rest ends
 * the recursion with `never`, which adds nothing to a union.
 */
type Characters<Text extends string> = Text extends `${infer First}${infer Rest}`
  ? First | Characters<Rest>
  : never;
type Keys<Name extends string> = Record<`VK_${Name}`, KeyStroke>;

/** Creates keys with consecutive codes. */
function series<Name extends string>(names: readonly Name[], firstCode: number): Keys<Name> {
  // The position in the list decides the code, so the order of the names matters: F3 has index 2
  // and gets 112 + 2 = 114.
  const keys = names.map((name, at) => [`VK_${name}`, new KeyStroke(name, firstCode + at)]);
  return Object.fromEntries(keys);
}

/**
 * Spreading a string only yields `string[]`. The cast keeps the single characters, from which the
 * `VK_` names are typed.
 */
const characters = <Text extends string>(text: Text) => [...text] as Characters<Text>[];
const digits = characters('0123456789');
/**
 * `as const` keeps the literal numbers, so that the compiler knows `keys.VK_F15` but rejects
 * `keys.VK_F16`.
 */
const functionKeys = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15] as const;

/**
 * Codes and descriptions have to stay unique, since both lookups below return the first match.
 */
export const keys = {
  ...series(digits, 48),
  ...series(characters('ABCDEFGHIJKLMNOPQRSTUVWXYZ'), 65),
  ...series(
    functionKeys.map((number) => `F${number}` as const),
    112,
  ),
  ...series(
    digits.map((digit) => `Numpad_${digit}` as const),
    96,
  ),
  VK_NUMPAD_MULTIPLY: new KeyStroke('Numpad_Multiply', 106),
  VK_NUMPAD_ADD: new KeyStroke('Numpad_Add', 107),
  VK_NUMPAD_ENTER: new KeyStroke('Numpad_Enter', 108),
  VK_NUMPAD_SUBTRACT: new KeyStroke('Numpad_Subtract', 109),
  VK_NUMPAD_DECIMAL: new KeyStroke('Numpad_Decimal', 110),
  VK_NUMPAD_DIVIDE: new KeyStroke('Numpad_Divide', 111),
  VK_BACKSPACE: new KeyStroke('Backspace', 8),
  VK_TAB: new KeyStroke('Tab', 9),
  VK_ENTER: new KeyStroke('Enter', 13),
  VK_SHIFT: new KeyStroke('Shift', 16),
  VK_CONTROL: new KeyStroke('Ctrl', 17),
  VK_ALT: new KeyStroke('Alt', 18),
  VK_PAUSE: new KeyStroke('Pause', 19),
  VK_CAPS_LOCK: new KeyStroke('Cap', 20),
  VK_ESCAPE: new KeyStroke('Esc', 27),
  VK_SPACE: new KeyStroke('Space', 32),
  VK_PAGE_UP: new KeyStroke('PageUp', 33),
  VK_PAGE_DOWN: new KeyStroke('PageDown', 34),
  VK_END: new KeyStroke('End', 35),
  VK_HOME: new KeyStroke('Home', 36),
  VK_LEFT: new KeyStroke('Left', 37),
  VK_UP: new KeyStroke('Up', 38),
  VK_RIGHT: new KeyStroke('Right', 39),
  VK_DOWN: new KeyStroke('Down', 40),
  VK_INSERT: new KeyStroke('Insert', 45),
  VK_DELETE: new KeyStroke('Delete', 46),
  VK_WINDOWS: new KeyStroke('Win', 91),
  VK_MENU: new KeyStroke('Menu', 93),
  VK_NUM_LOCK: new KeyStroke('Num', 144),
  VK_SCROLL_LOCK: new KeyStroke('Scroll', 145),
};

/**
 * Undefined if no key has the code, such as 92.
 */
export const getKeyStrokeByKeyCode = (code: number): KeyStroke | undefined =>
  Object.values(keys).find((key) => key.code === code);

/**
 * Compares the description exactly, not the property name: `VK_CONTROL` is found by 'Ctrl'.
 */
export const getKeyStrokeByKeyDescription = (description: string): KeyStroke | undefined =>
  Object.values(keys).find((key) => key.description === description);
