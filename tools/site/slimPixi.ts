import { basename } from 'node:path';
import type { Plugin } from 'vite';

const nothing = () => 'export {};';
const idle = (name: string) => `export function ${name}() {}`;
/** Returns an empty class in place of one that PixiJS lists but never uses here. */
const unusedPart = (name: string) => `export class ${name} { static extension = { type: [] }; }`;

/**
 * Replacements for modules of PixiJS that the game never uses, because it draws with WebGL and loads pictures itself
 */
const replacements: [RegExp, (name: string) => string][] = [
  // Modules that are only needed when PixiJS itself chooses which of its features to load
  [/environment-(browser|webworker)\/\w+All\.mjs$/, nothing],
  [/spritesheet\/init\.mjs$/, nothing],
  [/\/(Canvas\w*(Pipe|ContextSystem)|VideoSource)\.mjs$/, unusedPart],
  [
    /\/CanvasFilterSystem\.mjs$/,
    (name) => `${unusedPart(name)} export const isCanvasFilterCapable = () => false;`,
  ],
  // Modules for features that the game does not use: it draws only filled shapes, and gives colours as numbers
  [/\/(SVGParser|parseSVGPath|buildArcToSvg|buildLine|buildPixelLine)\.mjs$/, idle],
  [/\/FillGradient\.mjs$/, (name) => `export class ${name} {}`],
  [/\/colord\/plugins\/names\.mjs$/, () => 'export default 0;'],
  [
    /\/colord\/index\.mjs$/,
    () => `${idle('extend')} export const colord = () => ({ isValid: () => false });`,
  ],
  // Module that creates a second WebGL context to find the highest precision of shaders. The game's shaders don't need
  // it.
  [/\/getTestContext\.mjs$/, idle],
  [/\/GpuProgram\.mjs$/, (name) => `export class ${name} { static from() {} }`],
  [/\.wgsl\.mjs$/, () => "export default '';"],
];

/** Removes the fifth of PixiJS that the game does not use, so that phones have less to load. */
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
    /**
     * Reports replacements that match no module. After an update of PixiJS its modules may have other names, and the
     * page would grow unnoticed.
     */
    buildEnd(fault) {
      if (fault || unused.size === 0) return;
      const paths = [...unused].map(([path]) => path).join(', ');
      this.error(`PixiJS has no module like ${paths}: adapt tools/site/slimPixi.ts`);
    },
  };
}
