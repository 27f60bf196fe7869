import { resources } from '#engine/files/resources';
import { listPackages } from './listPackages';
import { VQBinaryProcessor } from './VQBinaryProcessor';
import { VQImageProcessor } from './VQImageProcessor';
import { VQSoundProcessor } from './VQSoundProcessor';
import { VQTextProcessor } from './VQTextProcessor';
import { VQZipProcessor } from './VQZipProcessor';

/** Has every file fetched by the game's own rules. Called once, before the first resource is asked for. */
export function installProcessors(): void {
  resources.setProcessor('image', new VQImageProcessor());
  resources.setProcessor('text', new VQTextProcessor());
  resources.setProcessor('bin', new VQBinaryProcessor());
  resources.setProcessor('sound', new VQSoundProcessor());
  resources.setProcessor('zip', new VQZipProcessor());
  listPackages();
}
