import { ConfidentialityType } from '#/foundation/codes/ConfidentialityType';
import type { QuestionnaireSet } from '#/foundation/codes/QuestionnaireSet';
import type { QuestionnaireSpecifyType } from '#/foundation/codes/QuestionnaireSpecifyType';
import { QuestionnaireStatus } from '#/foundation/codes/QuestionnaireStatus';
import type { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import type { CodingType } from './CodingType';
import type { PatientRecordItem } from './PatientRecordItem';
import type { PractitionerRole } from './PractitionerRole';

export interface QuestionnaireAnswerOption {
  id: number;
  description: string;
  order: number;
}

export interface QuestionnaireAnswer {
  valueBoolean?: boolean;
  /** A text answer, or what a specify field holds. */
  valueString?: string;
  /** A whole number, what a numeric specify field holds, or the score of an evaluation. */
  valueInteger?: number;
  valueBigDecimal?: number;
  valueQuantity?: { value?: number; unit?: string };
  valueCode?: CodingType;
  /** What can be chosen. It stays when the answer is cleared. */
  answers?: QuestionnaireAnswerOption[];
}

/** Shows an item only once another question is answered; a choice must be one of `linkedAnswerIds`. */
export interface QuestionnaireItemLink {
  linkQuestionId: string | number;
  linkedAnswerIds?: (string | number)[];
}

export interface QuestionnaireItem {
  linkId: string;
  text: string;
  type: QuestionnaireType;
  /** The children of a group. */
  items?: QuestionnaireItem[];
  answer?: QuestionnaireAnswer;
  specifyType?: QuestionnaireSpecifyType;
  /** The option of a choice that opens its specify field. */
  specifyAnswerId?: number;
  links?: QuestionnaireItemLink[];
}

export interface QuestionnaireResponse extends PatientRecordItem {
  visitResourceId?: string;
  questionnaire: QuestionnaireSet;
  questionnaireTitle: string;
  status: QuestionnaireStatus;
  authored: string;
  /** The response it was copied from. */
  prefilledBy?: string;
  item: QuestionnaireItem[];
}

export const createQuestionnaireObject = (
  items: QuestionnaireItem[],
  patientResourceId: string,
  questionnaire: QuestionnaireSet,
  author: PractitionerRole,
  language: string,
  visitResourceId?: string,
  prefilledBy?: string,
): QuestionnaireResponse => ({
  resourceId: '',
  version: 0,
  patientResourceId,
  visitResourceId,
  questionnaire,
  questionnaireTitle: questionnaire,
  status: QuestionnaireStatus.IN_PROGRESS,
  authored: DateFormatter.formatIsoNow(),
  // A questionnaire that was never filled in arrives with a blank id, which names no response.
  prefilledBy: prefilledBy || undefined,
  registrationDate: '',
  description: '',
  author,
  owner: author,
  language,
  confidentiality: ConfidentialityType.C6,
  item: items,
});

/** A new response that starts from the answers of a previous one. */
export const mapQuestionnaire = (
  previous: QuestionnaireResponse,
  questionnaire: QuestionnaireSet,
  patientResourceId: string,
  author: PractitionerRole,
  language: string,
): QuestionnaireResponse =>
  createQuestionnaireObject(
    previous.item,
    patientResourceId,
    questionnaire,
    author,
    language,
    previous.visitResourceId,
    previous.resourceId,
  );
