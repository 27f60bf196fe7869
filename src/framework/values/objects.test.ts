/*
 * Checks copying and merging of objects, where accessors, inherited fields and property flags
 * matter.
 */
import { expect, it } from 'vitest';
import { clone, copyto, zssign } from './objects';

/**
 * `fixed` has only a getter, so assigning to it would throw. `level` has only a setter, whose
 * effect shows in `written`.
 */
class Target {
  name = '';
  written = 0;
  get fixed(): number {
    return 1;
  }
  set level(value: number) {
    this.written = value;
  }
}

it('copies the fields of an object to another one, except those that are read-only there', () => {
  const target = new Target();
  copyto({ name: 'x', fixed: 5, level: 7, extra: true }, target);
  expect(target).toEqual({ name: 'x', written: 7, extra: true });
  expect(target.fixed).toBe(1);
});

it('clones inherited fields, too; when two objects are merged, values of the second one win', () => {
  // Properties defined this way are not enumerable by default, and `for...in` would skip `own`
  // without the flag.
  const source = Object.create({ inherited: 1 }, { own: { value: 2, enumerable: true } });
  expect(clone(source)).toEqual({ inherited: 1, own: 2 });
  const base = { a: 1, b: 1 };
  // The merge returns the target itself, not a copy.
  expect(zssign(base, { b: 2, c: 2 })).toBe(base);
  expect(base).toEqual({ a: 1, b: 2, c: 2 });
});
