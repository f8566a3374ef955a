interface FormFile {
  uri: string;
  name: string;
  type: string;
}

/** A multipart body with one part named "file": the file at `uri`. */
export type CreateFileForm = (file: FormFile) => Promise<FormData>;
