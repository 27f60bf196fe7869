import { measurePage } from './measurePage';

/** The frame time of a crowded map by that of plain PixiJS with as many sprites, in one page. */
export const units = () => measurePage('units');
