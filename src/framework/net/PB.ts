/** Converts records to bytes and back, in the protocol-buffer wire format. */
export { readFrom } from './decode';
export { writeTo } from './encode';
