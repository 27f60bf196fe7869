/** The folder of each kind of picture, below the root that the resource address adds. */
export const ResPrefix = {
  /** Bodies of units and mounts. */
  Cloth: 'n/a/',
  Weapon: 'n/w/',
  /** Magic treasures. */
  Fabao: 'n/f/',
  /** Effect animations. */
  EF: 'ef/',
  ItemIcon: 'i/',
  /** Items that lie on the map. */
  DropIcon: 'i/m/',
  /** Head portraits. */
  F: 'f/',
  /** Pictures of screens, a folder each. */
  P: 'p/',
  /** Everything else, such as the default body. */
  O: 'o/',
  S: 's/',
  /** Pictures of event screens, a folder for each event skin. */
  Activity: 'a/',
} as const;

export const Extension = {
  JPG: '.jpg',
  PNG: '.png',
  WEBP: '.webp',
  /** The resource type of UI packages, hence no point. */
  FGUI: 'bin',
  MP3: '.mp3',
} as const;

type Name = string | number | null | undefined;

export const appendPNG = (name: Name): string => withExtension(name, Extension.PNG);
export const appendJPG = (name: Name): string => withExtension(name, Extension.JPG);
export const appendItemUrl = (name: Name): string => ResPrefix.ItemIcon + appendPNG(name);
export const appendFaceUrl = (name: Name): string => ResPrefix.F + appendPNG(name);
export const getDropUri = (name: Name): string => ResPrefix.DropIcon + appendPNG(name);

/** The icon of an item; nothing for a slot without one. */
export function getItemIconUrl(item?: { cfg?: { url: string } }): string {
  return item?.cfg ? appendItemUrl(item.cfg.url) : '';
}

function withExtension(name: Name, extension: string): string {
  const text = String(name ?? '');
  return text === '' || text.includes('.') ? text : text + extension;
}
