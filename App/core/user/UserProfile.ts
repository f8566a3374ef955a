import type { CareAssistantType } from '#/foundation/codes/CareAssistantType';
import type { Hub } from '#/foundation/codes/Hub';
import type { PractitionerRole } from '#/foundation/records/PractitionerRole';

export interface UserProfile {
  practitionerRole: PractitionerRole;
  /** The applications that the user may use; absent means all. */
  clientApplicationAccess?: string[];
  personalCertificate?: boolean;
  hub?: Hub;
  /** Absent for nurses. */
  careAssistantType?: CareAssistantType;
}
