import { resources } from '#engine/files/resources';
import { listPackages } from './listPackages';
import { VQBinaryProcessor } from './VQBinaryProcessor';
import { VQImageProcessor } from './VQImageProcessor';
import { VQSoundProcessor } from './VQSoundProcessor';
import { VQTextProcessor } from './VQTextProcessor';
import { VQZipProcessor } from './VQZipProcessor';

/** Registers the processors for all types of resources. Called once, before the first resource is requested. */
export function installProcessors(): void {
  resources.setProcessor('image', new VQImageProcessor());
  resources.setProcessor('text', new VQTextProcessor());
  resources.setProcessor('bin', new VQBinaryProcessor());
  resources.setProcessor('sound', new VQSoundProcessor());
  resources.setProcessor('zip', new VQZipProcessor());
  listPackages();
}
