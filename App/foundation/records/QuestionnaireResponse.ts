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
  /** A text answer, or the text of the extra field. */
  valueString?: string;
  /** A whole number, the number of the extra field, or the score of an evaluation. */
  valueInteger?: number;
  valueBigDecimal?: number;
  valueQuantity?: { value?: number; unit?: string };
  valueCode?: CodingType;
  /** The options. Clearing the answer keeps them. */
  answers?: QuestionnaireAnswerOption[];
}

/** Only shows an item when another question has an answer; for a choice, one of `linkedAnswerIds`. */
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
  /** The option that opens the extra field. */
  specifyAnswerId?: number;
  links?: QuestionnaireItemLink[];
}

export interface QuestionnaireResponse extends PatientRecordItem {
  visitResourceId?: string;
  questionnaire: QuestionnaireSet;
  questionnaireTitle: string;
  status: QuestionnaireStatus;
  authored: string;
  /** The response whose answers were copied. */
  prefilledBy?: string;
  item: QuestionnaireItem[];
}

interface NewResponse {
  items: QuestionnaireItem[];
  patientResourceId: string;
  questionnaire: QuestionnaireSet;
  author: PractitionerRole;
  language: string;
  visitResourceId?: string;
  prefilledBy?: string;
}

export const createQuestionnaireObject = ({
  items,
  patientResourceId,
  questionnaire,
  author,
  language,
  visitResourceId,
  prefilledBy,
}: NewResponse): QuestionnaireResponse => ({
  resourceId: '',
  version: 0,
  patientResourceId,
  visitResourceId,
  questionnaire,
  questionnaireTitle: questionnaire,
  status: QuestionnaireStatus.IN_PROGRESS,
  authored: DateFormatter.formatIsoNow(),
  // The server answers with a blank id when the questionnaire was never filled in.
  prefilledBy: prefilledBy || undefined,
  registrationDate: '',
  description: '',
  author,
  owner: author,
  language,
  confidentiality: ConfidentialityType.C6,
  item: items,
});

/** Starts a new response with the answers of a previous one. */
export const mapQuestionnaire = (
  previous: QuestionnaireResponse,
  questionnaire: QuestionnaireSet,
  patientResourceId: string,
  author: PractitionerRole,
  language: string,
): QuestionnaireResponse =>
  createQuestionnaireObject({
    items: previous.item,
    patientResourceId,
    questionnaire,
    author,
    language,
    visitResourceId: previous.visitResourceId,
    prefilledBy: previous.resourceId,
  });
