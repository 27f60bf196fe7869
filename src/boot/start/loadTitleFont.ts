import { Download } from '#engine/files/Download';
import { resources } from '#engine/files/resources';
import { type TitleFontFile, titleFont } from '#engine/ui/titleFont';
import { getResUrl } from '#tables/getResUrl';

const FILE = 'font/titles.json';

/** Loads the font for titles after the pictures of the first fight, because titles are readable without it. */
export async function loadTitleFont(): Promise<void> {
  if (!globalThis.FontFace) return;
  await Download.lineIsFree();
  const url = getResUrl(FILE);
  const use = (file: TitleFontFile | undefined) => file && titleFont.use(file);
  resources.getResByUrl<TitleFontFile>(url, use, undefined, 'json');
}
