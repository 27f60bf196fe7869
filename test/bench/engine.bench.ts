import { measurePage } from './measurePage';

/** Returns our frame time divided by that of plain PixiJS for the same scene, in one page. */
export const engine = () => measurePage('engine');
