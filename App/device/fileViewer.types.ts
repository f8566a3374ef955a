export interface ViewableFile {
  /** Also valid as the source of an image. */
  address: string;
  contentType?: string;
  /** Under which a browser stores a file that it can't show. */
  name?: string;
}

interface FileToView {
  /** The ids that tell it apart from others of the same name. */
  ids: string[];
  name: string;
  data: ArrayBuffer;
  contentType?: string;
}

/** Opens files in other apps. */
export interface FileViewer {
  /** Writes the file, under its own name, where other apps have no access. */
  save(file: FileToView): Promise<ViewableFile>;
  /** Opens the file in another app, which may read only this one. Fails when the phone has no app for it. */
  open(file: ViewableFile): Promise<void>;
  /** Deletes every file that was saved. */
  clear(): Promise<void>;
}
