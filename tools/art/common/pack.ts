export interface Size {
  width: number;
  height: number;
}

export interface Packed extends Size {
  /** Position of each rectangle on the sheet, in the same order as the sizes that `pack` received */
  places: { x: number; y: number }[];
}

/** Packs rectangles into a nearly square area: in rows of similar height, the highest first. */
export function pack(sizes: readonly Size[], gap = 0): Packed {
  const area = sizes.reduce((sum, { width, height }) => sum + (width + gap) * (height + gap), 0);
  const widest = Math.max(Math.sqrt(area) * 1.04, ...sizes.map((size) => size.width));
  const places: Packed['places'] = [];
  const packed = { width: 0, height: 0, places };
  let x = 0;
  let y = 0;
  let rowHeight = 0;
  const highestFirst = [...sizes.keys()].sort((a, b) => sizes[b]!.height - sizes[a]!.height);
  for (const index of highestFirst) {
    const { width, height } = sizes[index]!;
    if (x > 0 && x + width > widest) {
      x = 0;
      y += rowHeight + gap;
      rowHeight = 0;
    }
    places[index] = { x, y };
    packed.width = Math.max(packed.width, x + width);
    packed.height = Math.max(packed.height, y + height);
    rowHeight = Math.max(rowHeight, height);
    x += width + gap;
  }
  return packed;
}
