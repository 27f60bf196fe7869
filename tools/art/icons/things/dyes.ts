/*
 * Named colour triples that the icon painters hand to their drawing helpers as one value. The
 * order inside a triple matters: the gem painter unpacks it as shine, middle and shade, and some
 * lines take a single entry such as GOLD[1]. Changing a triple here recolours the icons that
 * import it.
 */
import type { Tones } from './solid';

/** Materials and colours that many objects share. */
export const GOLD: Tones = ['#fffbd8', '#ffc93f', '#b0640f'];
export const STEEL: Tones = ['#ffffff', '#b4c6dc', '#52688f'];
export const IRON: Tones = ['#b8c4dc', '#5a6888', '#232c48'];
export const WOOD: Tones = ['#f0b878', '#b06a34', '#5a2c14'];
export const LEATHER: Tones = ['#e0a870', '#9a5a30', '#4a2414'];
export const STONE: Tones = ['#d8d0d8', '#8a8098', '#443c58'];
export const PAPER: Tones = ['#fffdf0', '#f6e3b4', '#c09858'];
export const PEARL: Tones = ['#ffffff', '#f0ecfa', '#a8a0c8'];
export const INKY: Tones = ['#8a84a8', '#3a3458', '#15101f'];
export const RED: Tones = ['#ffb8a0', '#e03a3a', '#7a1024'];
export const ORANGE: Tones = ['#fff0b0', '#ff9a2a', '#b03a10'];
export const GREEN: Tones = ['#e4ffc0', '#62c44a', '#1a6a34'];
export const JADE: Tones = ['#f0fff4', '#5fdca4', '#12785a'];
export const TEAL: Tones = ['#d8fffa', '#2ab8b4', '#0f5468'];
export const BLUE: Tones = ['#d4f0ff', '#3a90f0', '#183a98'];
export const VIOLET: Tones = ['#f4e0ff', '#a060f0', '#44208c'];
export const PINK: Tones = ['#fff0f6', '#ff86b8', '#a82a6a'];
