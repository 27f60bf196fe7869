import { basename } from 'node:path';
import type { Plugin } from 'vite';

const nothing = () => 'export {};';
const idle = (name: string) => `export function ${name}() {}`;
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
  // We draw filled shapes only, and name colours by their numbers.
  [/\/(SVGParser|parseSVGPath|buildArcToSvg|buildLine|buildPixelLine)\.mjs$/, idle],
  [/\/FillGradient\.mjs$/, (name) => `export class ${name} {}`],
  [/\/colord\/plugins\/names\.mjs$/, () => 'export default 0;'],
  [
    /\/colord\/index\.mjs$/,
    () => `${idle('extend')} export const colord = () => ({ isValid: () => false });`,
  ],
  // Creates a second WebGL context to find out the highest precision of shaders, which ours don't need.
  [/\/getTestContext\.mjs$/, idle],
  [/\/GpuProgram\.mjs$/, (name) => `export class ${name} { static from() {} }`],
  [/\.wgsl\.mjs$/, () => "export default '';"],
];

/** A fifth of PixiJS is for other kinds of pages, and a phone would wait for it. */
export function slimPixi(): Plugin {
  const unused = new Set(replacements);
  return {
    name: 'slim-pixi',
    load(id) {
      const replacement =
        /\/(pixi\.js\/lib|colord)\//.test(id) && replacements.find(([it]) => it.test(id));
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
