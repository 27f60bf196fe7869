// Register the TypeScript loader here, because a worker thread does not inherit it from the main thread.
import { register } from 'tsx/esm/api';

register();
await import('./worker.ts');
