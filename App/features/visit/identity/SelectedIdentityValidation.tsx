/*
 * Shows the recorded identity check as a list item with its own icon and colour, and hands a press
 * to the validator, which opens the screen that fits the visit's day.
 */
import { useTranslation } from 'react-i18next';

import type { Visit } from '#/foundation/records/Visit';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { NavigationListItem } from '#/ui/components/NavigationListItem';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { TestIds } from '#/ui/testIds/TestIds';
import { VisitIdentityValidator } from './VisitIdentityValidator';

interface Props {
  visit: Visit;
}

/** How the patient's identity was checked. Pressing it starts a new check. */
export const SelectedIdentityValidation = ({ visit }: Props) => {
  const { t } = useTranslation();
  const { identityValidation, date } = visit;
  // A visit that isn't executed shows nothing until a card has been read. An executed one always
  // gets the row, even without a validation, so that it can still be added.
  if (!IdentityValidationUtil.isEidRead(identityValidation) && !VisitUtil.isVisitExecuted(visit)) {
    return null;
  }

  const adapt = () => {
    // The row keeps its looks on a closed visit, but a press does nothing.
    if (!VisitUtil.isVisitClosed(visit)) {
      VisitIdentityValidator.adapt(visit);
    }
  };
  return (
    <>
      <SectionHeader label={t('visitTabScreen.identityValidation')} />
      <NavigationListItem
        testID={TestIds.visitForm.SELECTED_IDENTITY_VALIDATION}
        title={t(IdentityValidationUtil.getIdentityValidationTypeTranslationKey(identityValidation))}
        icon={IdentityValidationUtil.getIconForIdentityValidation(identityValidation)}
        iconColor={IdentityValidationUtil.getIconColorForIdentityValidation(identityValidation, date)}
        onPress={adapt}
      />
    </>
  );
};
