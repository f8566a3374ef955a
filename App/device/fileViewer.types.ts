export interface ViewableFile {
  /** An image can show it too. */
  address: string;
  contentType?: string;
}

export interface FileToView {
  /** The ids that tell it apart from others of the same name. */
  ids: string[];
  name: string;
  data: ArrayBuffer;
  contentType?: string;
}

/** Shows files of the server in the apps that are meant for them. */
export interface FileViewer {
  /** Writes the file, under its own name, where no other app comes by itself. */
  save(file: FileToView): Promise<ViewableFile>;
  /** Hands the file to an app, which may read this one only. Fails when the phone has none for it. */
  open(file: ViewableFile): Promise<void>;
  /** Deletes every file that was saved. */
  clear(): Promise<void>;
}
