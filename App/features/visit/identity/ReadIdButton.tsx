/*
 * A button that starts the identity check for the given visit, with a title that tells a first
 * reading from a repeated one.
 */
import { useTranslation } from 'react-i18next';

import { IconType } from '#/foundation/theme/IconType';
import type { Visit } from '#/foundation/records/Visit';
import { IdentityValidationUtil } from '#/foundation/util/IdentityValidationUtil';
import { Button } from '#/ui/components/Button';
import { TestIds } from '#/ui/testIds/TestIds';
import { VisitIdentityValidator } from './VisitIdentityValidator';

interface Props {
  visit: Visit;
  disabled?: boolean;
}

export const ReadIdButton = ({ visit, disabled }: Props) => {
  const { t } = useTranslation();
  // The title depends on a card having been read, but the colour on any validation being present.
  // An identity checked in another way therefore gives the first-reading title in the warning
  // style.
  const isRead = IdentityValidationUtil.isEidRead(visit.identityValidation);
  return (
    <Button
      testID={TestIds.button.readIdButton}
      title={t(isRead ? 'visitTabScreen.readEidAgainButtonText' : 'visitTabScreen.readEidButtonText')}
      iconRight={IconType.CARD_FULL}
      actionType={visit.identityValidation ? 'warning' : 'secondary'}
      disabled={disabled}
      onPress={() => VisitIdentityValidator.start(visit)}
    />
  );
};
