/**
 * Where the camera puts its photo before the app takes it over. What lies there when the app starts was taken for a run
 * that had ended by then.
 */
export interface CameraFolder {
  /** Gives the address of the last photo since that moment, in milliseconds, and deletes all others. */
  tidy(since?: number): Promise<string | undefined>;
}
