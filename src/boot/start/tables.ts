import { resources } from '#engine/files/resources';
import { singleton } from '#framework/core/singleton';
import { DataParser } from '#tables/DataParser';
import { addFguiPackage } from './files';

let reading: Promise<void> | undefined;

/** Reads all tables that a hero needs on the map. The first call starts it, and a failure allows another attempt. */
export function readTables(): Promise<void> {
  reading ??= read().catch((error) => {
    reading = undefined;
    throw error;
  });
  return reading;
}

async function read(): Promise<void> {
  await resources.loadGroup('preload');
  addFguiPackage('preload');
  await singleton(DataParser).forCfgs('cfgs');
  singleton(DataParser).assignCfgs('cfgsex');
}
