import { randomUUID } from '#/device/uuid';
import { ConfidentialityType } from '#/foundation/codes/ConfidentialityType';
import { ObservationCategoryCode } from '#/foundation/codes/ObservationCategoryCode';
import { DateFormatter } from '#/foundation/util/DateFormatter';
import type { CodingType } from './CodingType';
import type { ObservationSetEntry } from './ObservationSetEntry';
import type { PatientRecordItem } from './PatientRecordItem';
import type { PractitionerRole } from './PractitionerRole';
import type { Visit } from './Visit';

export interface ObservationValue {
  valueQuantity?: { value?: number; unit?: string };
  valueCode?: CodingType;
  /** The value, or a free text beside a quantity or a code. */
  valueString?: string;
  valueBoolean?: boolean;
}

export interface Observation extends PatientRecordItem {
  /** Identifies an observation that has no `resourceId` yet. Never sent. */
  localId?: string;
  visitResourceId?: string;
  /** Only on the evaluation of a wound. */
  interventionResourceId?: string;
  category: ObservationCategoryCode;
  /** The first coding contains the observation's code. */
  code: CodingType[];
  codeText: string;
  startDate?: string;
  value?: ObservationValue;
}

const CODE_SYSTEM = 'mv-result-code';

const emptyValue = ({ unit, possibleValues, specificationType }: ObservationSetEntry): ObservationValue | undefined => {
  const specification = specificationType ? { valueString: '' } : undefined;
  if (unit) {
    return { valueQuantity: { unit }, ...specification };
  }
  if (possibleValues) {
    return { valueCode: { system: CODE_SYSTEM }, ...specification };
  }
  return specification;
};

export interface NewObservation {
  templateEntry: ObservationSetEntry;
  patientResourceId: string;
  author: PractitionerRole;
  language: string;
  interventionResourceId?: string;
  /** Sets the observation's date and time. */
  visit?: Visit;
  category?: ObservationCategoryCode;
}

/** Returns an observation without a value. */
export const defaultObservationFromSetEntry = ({
  templateEntry,
  patientResourceId,
  author,
  language,
  interventionResourceId,
  visit,
  category = ObservationCategoryCode.VITAL_SIGNS,
}: NewObservation): Observation => {
  const now = DateFormatter.formatIsoNow();
  // Without a planned time, a visit took place when it was executed.
  const time = visit?.time || visit?.executionDateTime?.split('T')[1];
  return {
    resourceId: '',
    localId: randomUUID(),
    version: 1,
    patientResourceId,
    visitResourceId: visit?.resourceId,
    interventionResourceId,
    category,
    code: [
      {
        code: templateEntry.code,
        system: CODE_SYSTEM,
        display: templateEntry.shortDescription || templateEntry.description,
        userSelected: true,
      },
    ],
    codeText: templateEntry.description,
    description: 'Observation',
    startDate: visit ? DateFormatter.formatIso(visit.date, time) : now,
    registrationDate: visit?.executionDateTime || now,
    value: emptyValue(templateEntry),
    author,
    owner: author,
    confidentiality: ConfidentialityType.C6,
    language,
  };
};
