import { basename } from 'node:path';
import type { Plugin } from 'vite';

const nothing = () => 'export {};';
/** A part that PixiJS puts into no renderer. */
const unusedPart = (name: string) => `export class ${name} { static extension = { type: [] }; }`;

/** Modules of PixiJS that never run where it draws with WebGL, and pictures come as we load them. */
const replacements: [RegExp, (name: string) => string][] = [
  // Only those who let PixiJS choose its own parts import them.
  [/environment-(browser|webworker)\/\w+All\.mjs$/, nothing],
  [/spritesheet\/init\.mjs$/, nothing],
  [/\/(Canvas\w*(Pipe|ContextSystem)|VideoSource)\.mjs$/, unusedPart],
  [
    /\/CanvasFilterSystem\.mjs$/,
    (name) => `${unusedPart(name)} export const isCanvasFilterCapable = () => false;`,
  ],
  [/\/SVGParser\.mjs$/, (name) => `export function ${name}() {}`],
  [/\.wgsl\.mjs$/, () => "export default '';"],
];

/** A fifth of PixiJS is for other kinds of pages, and a phone would wait for it. */
export function slimPixi(): Plugin {
  const unused = new Set(replacements);
  return {
    name: 'slim-pixi',
    load(id) {
      const replacement = id.includes('/pixi.js/lib/') && replacements.find(([it]) => it.test(id));
      if (!replacement) return undefined;
      unused.delete(replacement);
      return replacement[1](basename(id, '.mjs'));
    },
    /** Another version of PixiJS may call its modules otherwise, and the page would grow unnoticed. */
    buildEnd(fault) {
      if (fault || unused.size === 0) return;
      const paths = [...unused].map(([path]) => path).join(', ');
      this.error(`PixiJS has no module like ${paths}: adapt tools/site/slimPixi.ts`);
    },
  };
}
