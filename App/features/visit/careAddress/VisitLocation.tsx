/*
 * Shows the care address of the open visit as a pressable row, with a maps button beside it when a
 * mapping app can open the address. The visit comes in as a prop, but a choice goes back through
 * the surrounding form, so the new address reaches this row when the form passes its values down
 * again. One derived action governs the row: it decides what a press opens, which icon and text
 * appear and whether the row responds at all.
 */
import { useNavigation } from '@react-navigation/native';
import { useFormContext } from 'react-hook-form';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Screens } from '#/core/navigation/Screens';
import type { ExecutedLocation } from '#/foundation/records/ExecutedLocation';
import type { Visit } from '#/foundation/records/Visit';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { useColors } from '#/foundation/theme/useColors';
import { AddressUtil } from '#/foundation/util/AddressUtil';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { PressableIcon } from '#/ui/components/PressableIcon';
import { SectionHeader } from '#/ui/components/SectionHeader';
import { useCanOpen } from '#/ui/components/useCanOpen';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { useAddToVisit } from '#/features/context/useAddToVisit';
import { useMappingApplication } from '#/features/patient/useMappingApplication';
import { ValueAndAction } from '#/features/patient/ValueAndAction';
import { findCareAddressAction, getCareAddress, getLocationKey } from './careAddress';
import { useExecutedLocations } from './useExecutedLocations';
import { VisitFormatter } from './VisitFormatter';

const { HEADER, LOCATION_SECTION } = TestIds.visitDetailTab;

interface Props {
  /** The current values of the visit form. */
  visit: Visit;
  testID?: string;
}

/** The care address, which can be changed or opened in a maps app. Must be rendered inside the visit form. */
export const VisitLocation = ({ visit: entered, testID }: Props) => {
  const { t } = useTranslation();
  const colors = useColors();
  const { container, text } = useStyles();
  const navigation = useNavigation();
  const { setValue } = useFormContext();
  // The header, the address and the action all use this derived visit instead of the raw form
  // values, so they agree on one location.
  const visit = VisitUtil.followDomicile(entered);
  const { patient } = visit;
  const addToVisit = useAddToVisit(patient.resourceId);
  // Undefined also when the visit has a location without an address. The row then shows a message
  // in the error style, and the maps hook gets no address.
  const location = getCareAddress(visit);
  const { executedLocations } = useExecutedLocations(patient.resourceId);
  const { canOpenMappingApp, handleOpenMappingApp } = useMappingApplication(location?.address);
  const openDomicileForm = useCanOpen()(Screens.DOMICILE_FORM);
  const found = findCareAddressAction(visit, executedLocations);
  // Without a way to open the domicile form, the offer to add one is dropped. For a planned visit
  // without an address and an empty list, 'addDomicile' becomes undefined: the row is disabled and
  // its text changes from 'noCareAddress' to 'emptyCareAddresses'.
  const action = found === 'addDomicile' && !openDomicileForm ? undefined : found;

  const handlePress = () => {
    if (action === 'addDomicile') {
      openDomicileForm?.({ patientResourceId: patient.resourceId });
      return;
    }
    // The row is disabled without an action and 'addDomicile' has returned above, so only 'choose'
    // gets here.
    addToVisit(() =>
      navigation.navigate(Screens.LOCATION_OPTIONS, {
        patientId: patient.resourceId,
        selectedLocationId: getLocationKey(location),
        // React Hook Form doesn't mark a field as dirty when it is set from code, unless
        // shouldDirty asks for it. Without it, a chosen address wouldn't count as a change of the
        // form.
        onSelectLocation: (chosen: ExecutedLocation) => setValue('location', chosen, { shouldDirty: true }),
      }),
    );
  };

  return (
    <>
      <SectionHeader testID={LOCATION_SECTION + HEADER} label={VisitFormatter.formatLocation(visit)} />
      <View style={container.row}>
        <View style={styles.address}>
          <ValueAndAction
            testID={testID}
            value={
              location
                ? [AddressUtil.getAddressStreet(location.address), location.address?.city].filter(isNotBlank).join(', ')
                : t(action ? 'visitTabScreen.noCareAddress' : 'visitTabScreen.emptyCareAddresses')
            }
            textStyle={!location && text.error}
            icon={action === 'choose' ? IconType.CHEVRON_RIGHT : undefined}
            action={handlePress}
            disabled={!action}
            fullLineTouchable
          />
        </View>
        {canOpenMappingApp && (
          <PressableIcon
            icon={IconType.LOCATION}
            size={LayoutConstants.ICON_SIZE.SMALL}
            color={colors.primary}
            style={LayoutConstants.TOUCH_AREA}
            onPress={() => void handleOpenMappingApp()}
          />
        )}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  address: { flex: 1 },
});
