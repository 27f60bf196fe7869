import { measurePage } from './measurePage';

/** Returns the frame time of the game's engine divided by that of plain PixiJS for the same scene. */
export const engine = () => measurePage('engine');
