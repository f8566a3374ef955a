import type { PrepareCodeReader } from './codeReader.types';

/** The phone has its own. */
export const prepareCodeReader: PrepareCodeReader = async () => undefined;
