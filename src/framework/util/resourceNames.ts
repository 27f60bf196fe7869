/** Folder of each kind of picture, relative to the base address of the resources. */
export const ResPrefix = {
  /** Bodies of units and mounts. */
  Cloth: 'n/a/',
  Weapon: 'n/w/',
  /** Magic treasures. */
  Fabao: 'n/f/',
  /** Effect animations. */
  EF: 'ef/',
  ItemIcon: 'i/',
  /** Drops on the map. */
  DropIcon: 'i/m/',
  /** Portraits. */
  F: 'f/',
  /** Pictures of screens, with a folder for each. */
  P: 'p/',
  /** Everything else, such as the default body. */
  O: 'o/',
  S: 's/',
  /** Pictures of event screens, with a folder for each design. */
  Activity: 'a/',
} as const;

export const Extension = {
  JPG: '.jpg',
  PNG: '.png',
  WEBP: '.webp',
  /** Type of UI packages in the resource configuration. It is no file extension, so it has no dot. */
  FGUI: 'bin',
  MP3: '.mp3',
} as const;

type Name = string | number | null | undefined;

export const appendPNG = (name: Name): string => withExtension(name, Extension.PNG);
export const appendJPG = (name: Name): string => withExtension(name, Extension.JPG);
export const appendItemUrl = (name: Name): string => ResPrefix.ItemIcon + appendPNG(name);
export const appendFaceUrl = (name: Name): string => ResPrefix.F + appendPNG(name);
export const getDropUri = (name: Name): string => ResPrefix.DropIcon + appendPNG(name);

/** Returns the address of an item's icon, or an empty text for a slot without an item. */
export function getItemIconUrl(item?: { cfg?: { url: string } }): string {
  return item?.cfg ? appendItemUrl(item.cfg.url) : '';
}

function withExtension(name: Name, extension: string): string {
  const text = String(name ?? '');
  return text === '' || text.includes('.') ? text : text + extension;
}
