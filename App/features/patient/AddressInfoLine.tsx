/*
 * Shows a care location as one line and decides what a press on it does. A given `onPress` selects
 * the location; otherwise the press opens a map app, if that is possible. There is at most one
 * action, which is why `DetailInfoLine` makes the whole line pressable.
 */
import { useTranslation } from 'react-i18next';
import { ExecutedLocationType } from '#/foundation/codes/ExecutedLocationType';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { AddressUtil } from '#/foundation/util/AddressUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { getLocationKey } from '#/features/visit/careAddress/careAddress';
import { DetailInfoLine, type DetailInfoAction } from './DetailInfoLine';
import { useMappingApplication } from './useMappingApplication';

interface Props {
  location: ExecutedLocation;
  label?: string;
  /** Selects the location. Without it, a press opens the route in a map app. */
  onPress?: (location: ExecutedLocation) => void;
  /** "DOMICILE", or the id of a residence. */
  selectedLocationId?: string;
  testID?: string;
}

export const AddressInfoLine = ({ location, label, onPress, selectedLocationId, testID }: Props) => {
  const { t } = useTranslation();
  const { type, address, description } = location;
  const { canOpenMappingApp, handleOpenMappingApp } = useMappingApplication(address);
  const isDomicile = type === ExecutedLocationType.DOMICILE;

  // Blank parts are removed before joining, so a location without a description shows the bare
  // title and no trailing dash.
  const careAddress = [t('patientDetailScreen.careAddress'), description].filter(isNotBlank).join(' - ');
  const values = [AddressUtil.getAddressStreet(address), AddressUtil.getPostalCodeAndCityString(address)].filter(
    isNotBlank,
  );

  const createActions = (): DetailInfoAction[] => {
    if (onPress) {
      const isSelected = selectedLocationId === getLocationKey(location);
      // An unselected location gets an action too, just without an icon: the action is what makes
      // the line pressable.
      return [{ icon: isSelected ? IconType.CHECKMARK : undefined, onPress: () => onPress(location) }];
    }
    // With an empty list the line is plain text that doesn't react to a press. `void` discards the
    // result of the handler, because `onPress` expects none.
    return canOpenMappingApp ? [{ icon: IconType.LOCATION, onPress: () => void handleOpenMappingApp() }] : [];
  };

  return (
    <DetailInfoLine
      label={label ?? (isDomicile ? t('patientDetailScreen.domicile') : careAddress)}
      values={values.length > 0 ? values : [LayoutConstants.EMPTY_VALUE]}
      actions={createActions()}
      testID={testID}
    />
  );
};
