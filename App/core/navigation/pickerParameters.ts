import type { StyleProp, TextStyle } from 'react-native';
import type { DocumentType } from '#/foundation/codes/DocumentType';
import type { CodingType } from '#/foundation/records/CodingType';
import type { Attachment, Document } from '#/foundation/records/Document';
import type { Intervention } from '#/foundation/records/Intervention';
import type { IconType } from '#/foundation/theme/IconType';

// Callbacks that take an option are declared as methods: otherwise TypeScript would refuse a list of specific options
// for the one route of its screen.

/** What the screens of `OPTION_LIST` and `CODING_TYPE_LIST` have in common. */
export interface ChoiceParams<Option> {
  title?: string;
  patientResourceId?: string;
  list?: readonly Option[];
  /** Loads the list when the screen is open. */
  load?: () => Promise<readonly Option[]>;
  /** Always on top, above a separator. */
  priorityList?: readonly Option[];
  searchable?: boolean;
  searchQuery?: string;
  /** Searches on the server; without it the list is filtered. */
  onSearch?: (text: string) => Promise<readonly Option[]>;
  canSelectMultiple?: boolean;
  /** If false, the typed text is an answer too, and is passed on when the nurse leaves by the header's arrow. */
  hasToSelect?: boolean;
}

/** Options of any kind. Declare the parameters with their type before handing them to `navigate`. */
export interface OptionPickerParams<Option> extends ChoiceParams<Option> {
  /** The texts of the current choices. */
  selected?: string | readonly string[];
  /** An option's text. */
  mapSearchResults(option: Option): string;
  getDescription?(option: Option): string | undefined;
  getIcon?(option: Option): { icon: IconType; color?: string } | undefined;
  translateItems?: boolean;
  descriptionStyle?: StyleProp<TextStyle>;
  /** Called with the choice. If `hasToSelect` is false, it may be the typed text, or nothing. */
  onPress?(choice?: Option | string): void;
  onConfirm?(options: Option[]): void;
}

export interface CodingTypePickerParams extends ChoiceParams<CodingType> {
  selected?: readonly CodingType[];
  /** Shows an icon that turns the typed text into a coding without a code. */
  freeText?: boolean;
  onPress?: (coding?: CodingType) => void;
  onConfirm?: (codings: CodingType[]) => void;
}

export interface BristolOptionListParams<Option> {
  patientResourceId?: string;
  /** The stool types in their order, each with the picture at its place. */
  list: readonly Option[];
  /** An option's label, such as "Type 4". */
  mapSearchResults(option: Option): string;
  /** The label of the current choice. */
  selected?: string;
  /** Must also close the screen. */
  onPress?(option: Option): void;
}

export interface CalendarParams {
  selectedDate: Date;
  onDateSelected: (date: Date) => void;
  /** No day before today. */
  restrictPastDates?: boolean;
  /** No day after today. */
  restrictFutureDates?: boolean;
}

export interface TextAreaFormParams {
  patientResourceId: string;
  /** Under this name, what she typed is kept if the form ends without her closing it. */
  form: string;
  /** The open visit, if the text is its note. */
  visitResourceId?: string;
  initialValue?: string;
  header?: string;
  placeholder?: string;
  /**
   * If it fails, the text stays on the screen. If it returns a text, nothing was saved and the nurse continues with
   * that one.
   */
  onSave: (text: string) => void | Promise<string | void>;
  /** The key of the error message. */
  errorKey?: string;
  unavailableOffline?: boolean;
  /** False shows the text only. */
  canEdit?: boolean;
}

export interface UploadFileParams {
  patientResourceId: string;
  documentType?: DocumentType;
  visitResourceId?: string;
  /** The visit's documents, including unsaved ones. */
  visitDocuments?: readonly Document[];
  attachmentNameSuffix?: string;
  /** Offers wound evaluations, each for one of `interventions`. */
  allowUploadWoundFile?: boolean;
  interventions?: readonly Intervention[];
  /** Receives the document; without this, it is uploaded at once. */
  onSave?: (document: Document, attachments: Attachment[], intervention?: Intervention) => unknown;
}
