import { measurePage } from './measurePage';

/** Our frame time by that of plain PixiJS doing the same, in one page. */
export const engine = () => measurePage('engine');
