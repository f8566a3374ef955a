/** Loads the barcode reader; to be awaited before the first scan. */
export type PrepareCodeReader = () => Promise<void>;
