/** Makes ready what finds codes in the camera's picture; to be awaited before the first look. */
export type PrepareCodeReader = () => Promise<void>;
