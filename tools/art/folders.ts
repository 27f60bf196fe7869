import { fileURLToPath } from 'node:url';

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url));

export const sourceFolder = folder('./');
export const outputFolder = folder('../../resource/zhcn/');
export const recordFolder = folder('../../resource/art/');
export const sheetFolder = folder('../../screenshots/art/');
