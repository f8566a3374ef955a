/**
 * The folder in which the camera leaves its photos until the app moves them. A photo found there at the start was taken
 * while Android had ended the app.
 */
export interface CameraFolder {
  /** Returns the address of the last photo taken since that time, in milliseconds, and deletes all others. */
  keepLastPhoto(since?: number): Promise<string | undefined>;
}
