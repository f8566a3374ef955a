/** The window as it was at the start; nothing here follows a later turn or resize. */
export interface WindowSize {
  width: number;
  height: number;
  /** The width by which text is scaled. */
  fontWidth: number;
}
