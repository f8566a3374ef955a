/*
 * Prepares and checks the request that carries a patient's note. Without an existing note it
 * starts with an empty text and confidentiality C6; otherwise it copies both from the note, but
 * not the note's id.
 */
import { ConfidentialityType } from '#/foundation/codes/ConfidentialityType';
import { isNotBlank } from '#/foundation/util/TextUtil';

/** An administrative note in a patient's file. */
export interface PatientNote {
  resourceId: string;
  content: string;
  confidentiality: ConfidentialityType;
  registrationDate: string;
}

export interface PatientNoteRequest {
  patientResourceId: string;
  content: string;
  confidentiality: ConfidentialityType;
}

export const defaultPatientNoteCreateRequest = (patientResourceId: string, note?: PatientNote): PatientNoteRequest => ({
  patientResourceId,
  content: note?.content ?? '',
  confidentiality: note?.confidentiality ?? ConfidentialityType.C6,
});

/**
 * A fresh default request fails here until a text is entered.
 */
export const isValidNoteRequest = (request: PatientNoteRequest): boolean =>
  isNotBlank(request.patientResourceId) && isNotBlank(request.content) && isNotBlank(request.confidentiality);
