import type { PrepareCodeReader } from './codeReader.types';

/** Phones have a barcode reader built in. */
export const prepareCodeReader: PrepareCodeReader = async () => undefined;
