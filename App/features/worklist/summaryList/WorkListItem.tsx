/*
 * Draws one visit as a row: a coloured edge, the patient's photo and age, then name, address and
 * codes, with the time and marks on the right. The status shapes much of it: an executed visit
 * shows when it took place and an identity icon, and a cancelled one is never drawn as selected.
 * Presses go back to the parent together with the visit. Since a recycling list hands a mounted
 * row one visit after another, the row and several of its parts are memoised. The placeholders
 * shown during loading borrow two of its measures.
 */
import equal from 'fast-deep-equal/es6';
import { memo } from 'react';
import { PixelRatio, StyleSheet, Text, View } from 'react-native';
import { markSelected } from '#/ui/components/markSelected';
import { usePatient } from '#/data/patient/usePatient';
import { usePatientPhoto } from '#/data/patient/usePatientPhoto';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { AddressUtil } from '#/foundation/util/AddressUtil';
import { DateUtil } from '#/foundation/util/DateUtil';
import { VisitUtil } from '#/foundation/util/VisitUtil';
import { Age } from '#/ui/components/Age';
import { Avatar } from '#/ui/components/Avatar';
import { Badge } from '#/ui/components/Badge';
import { Gender } from '#/ui/components/Gender';
import { IdentityValidationIcon } from '#/ui/components/IdentityValidationIcon';
import { Pressable } from '#/ui/components/Pressable';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { TestIds } from '#/ui/testIds/TestIds';
import { defineListItemBorderColor } from './defineListItemBorderColor';
import type { ListedVisit } from './useRows';

/**
 * These props are compared deeply. A refetched visit with equal contents in a new object doesn't
 * draw the row again, but functions count as equal only if they are the same one, so handlers must
 * be stable.
 */
export interface WorkListItemProps {
  visit: ListedVisit;
  /** Undefined unless several visits can be selected. */
  selected?: boolean;
  disabled?: boolean;
  /**
   * Receives `selected` as drawn, so the handler can toggle from what the nurse saw.
   */
  onPress?: (visit: ListedVisit, wasSelected?: boolean) => void;
  /** Begins a selection. */
  onLongPress?: (visit: ListedVisit) => void;
}

const { ICON_SIZE, SPACING } = LayoutConstants;
const ids = TestIds.worklistItem;

/**
 * A minimum for the real row, which grows with larger letters or when codes wrap. The placeholders
 * use it as their exact height.
 */
export const ROW_HEIGHT = 88;
/**
 * Also enters the negative margin that lets an address run on below the time.
 */
const SIDE_WIDTH = 40;
/**
 * The edge is positioned absolutely and takes no room of its own, so the row adds this width to
 * its left padding.
 */
const LEFT_BORDER = 4;
/** Above and below the codes. */
const CODES_SPACE = 9;
/** Wide enough for an age on one line, also in larger letters. */
export const PATIENT_WIDTH = Math.max(60, 4.8 * Typography.fontStyleSmall.fontSize * PixelRatio.getFontScale());
/** Of the name and the time: they are large already, and share a line. */
const MAX_GROWTH = 1.4;
/**
 * In milliseconds this is more than eleven days, so a long press never fires. It stays below
 * 2,147,483,647, the longest delay that a browser's timer can hold.
 */
const NEVER_MS = 1e9;

// The list reuses rows for other visits: memoised parts that look the same don't render again.
const PersonIcon = memo(() => <Avatar type="photo" avatarSize="small" iconSize={ICON_SIZE.LARGE} />);
const GenderSign = memo(Gender);
const CodeTag = memo(Badge);

/**
 * A component of its own because hooks can't be called conditionally: this way a photo is only
 * requested for a patient who has one.
 */
const Photo = ({ patientResourceId }: { patientResourceId?: string }) => {
  const { patientPhoto, loading } = usePatientPhoto(patientResourceId);
  return <Avatar type="photo" avatar={patientPhoto} avatarSize="small" iconSize={ICON_SIZE.LARGE} loading={loading} />;
};

/**
 * `usePatient` is called inside the JSX, but on every render, as hooks require; it must not move
 * into a branch. Its result only decides between photo and icon. A patient who isn't found gets
 * the icon too.
 */
const PatientColumn = ({ visit: { patient }, color }: Pick<WorkListItemProps, 'visit'> & { color: string }) => (
  <View style={styles.patient}>
    {usePatient(patient.resourceId)?.photo ? (
      // Without the key, a reused row would show the former patient's photo until this one's has arrived.
      <Photo key={patient.resourceId} patientResourceId={patient.resourceId} />
    ) : (
      <PersonIcon />
    )}
    <View style={styles.line}>
      <Age testID={ids.AGE} date={patient.birthDate} style={[Typography.fontStyleSmall, { color }]} />
      <GenderSign gender={patient.gender} color={color} />
    </View>
  </View>
);

/** Renders again only when its data has changed. */
export const WorkListItem = memo(function WorkListItem({
  visit,
  selected,
  disabled,
  onPress,
  onLongPress,
}: WorkListItemProps) {
  const colors = useColors();
  const { patient, date, address } = visit;
  const isExecuted = VisitUtil.isVisitExecuted(visit);
  // Undefined means that multi-select is off, while false means on but not chosen. So only a row
  // outside multi-select, not cancelled and with a handler, keeps the normal long-press delay.
  const beginsSelection = onLongPress && selected === undefined && !VisitUtil.isVisitCancelled(visit);
  // Drives the background, the text colour, the check mark and the room for the address.
  const isSelected = selected && !VisitUtil.isVisitCancelled(visit);
  // A visit planned for 08:00 and carried out at 08:25 shows the latter. Without an execution
  // time, the planned time remains.
  const time =
    isExecuted && visit.executionDateTime ? DateUtil.getTimeFromDateTimeString(visit.executionDateTime) : visit.time;

  // Beyond normal letter size the name may take three lines instead of one, since its growth is
  // capped but a long name would still be cut off. The codes are keyed by index, so the same code
  // twice on one visit causes no clash.
  return (
    <Pressable
      testID={`${ids.VISIT_ITEM}_${visit.resourceId}`}
      role="button"
      {...markSelected(selected)}
      disabled={disabled}
      onPress={() => onPress?.(visit, selected)}
      onLongPress={() => onLongPress?.(visit)}
      // Elsewhere, a slow press counts when the finger leaves, unless she scrolls.
      delayLongPress={beginsSelection ? undefined : NEVER_MS}
      style={[
        styles.row,
        {
          backgroundColor: isSelected ? colors.selectedBackground : colors.background,
          borderBottomColor: colors.border,
        },
      ]}
    >
      <View style={[styles.leftBorder, { backgroundColor: defineListItemBorderColor(visit) }]} />
      <PatientColumn visit={visit} color={isSelected ? colors.selectedSecondaryText : colors.secondaryText} />
      <View style={styles.content}>
        <View style={styles.line}>
          <Text
            testID={ids.PATIENT_NAME}
            numberOfLines={PixelRatio.getFontScale() > 1 ? 3 : 1}
            maxFontSizeMultiplier={MAX_GROWTH}
            style={[styles.name, { color: colors.text }]}
          >
            {`${patient.lastName} ${patient.firstName}`}
          </Text>
          {DateUtil.hasBirthdayWithinThreeDays(patient.birthDate, date) &&
            mapToIcon(
              IconType.CAKE,
              ICON_SIZE.XXS,
              DateUtil.isBirthday(patient.birthDate, date) ? colors.highlightIcon : Colors.gray500,
            )}
        </View>
        {address && AddressUtil.isValidAddress(address) && (
          // A margin of the text itself wouldn't widen it in a browser.
          <View style={!isExecuted && !isSelected && styles.underTime}>
            <Text testID={ids.VISIT_ADDRESS} numberOfLines={1} style={[styles.address, { color: colors.text }]}>
              {`${AddressUtil.getAddressStreet(address)}, ${address.city}`}
            </Text>
          </View>
        )}
        <View testID={ids.INTERVENTIONS} style={styles.codes}>
          {visit.codes.map((code, index) => (
            <CodeTag key={index} code={code} />
          ))}
        </View>
      </View>
      <View style={styles.side}>
        {time && (
          <Text
            testID={ids.VISIT_TIME}
            numberOfLines={1}
            maxFontSizeMultiplier={MAX_GROWTH}
            style={[styles.time, { color: colors.text }]}
          >
            {time}
          </Text>
        )}
        {isExecuted && <IdentityValidationIcon testID={ids.IV_ICON} visit={visit} size={ICON_SIZE.SMALL} />}
        {isSelected && (
          <View style={[styles.check, { backgroundColor: colors.primary }]}>
            {mapToIcon(IconType.CHECKMARK, ICON_SIZE.XS, colors.primaryButtonText)}
          </View>
        )}
      </View>
    </Pressable>
  );
}, equal);

/**
 * Several values depend on each other. `underTime` takes back exactly the minimum width of `side`
 * plus one gap of the row, so changing either of these means changing the margin. `name` may
 * shrink, which keeps the cake icon beside a long name in view.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: SPACING.S,
    minHeight: ROW_HEIGHT,
    paddingTop: SPACING.S,
    paddingBottom: CODES_SPACE,
    paddingLeft: LEFT_BORDER + SPACING.XS,
    paddingRight: SPACING.M,
    borderBottomWidth: 1,
  },
  // An element of its own, since two borders of one element meet at an angle.
  leftBorder: { position: 'absolute', top: 0, bottom: 0, left: 0, width: LEFT_BORDER },
  patient: { width: PATIENT_WIDTH, alignItems: 'center', gap: SPACING.XS },
  line: { flexDirection: 'row', alignItems: 'center', gap: SPACING.XS },
  content: { flex: 1, gap: 2 },
  name: { ...Typography.fontStyleHeader4, fontWeight: 'bold', flexShrink: 1 },
  address: { ...Typography.fontStyleBase },
  // When only the time is beside it, a long address may continue below the time.
  underTime: { marginRight: -(SIDE_WIDTH + SPACING.S) },
  // Aligns the first tag with the name.
  codes: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -SPACING.XS / 2, marginTop: -3 },
  side: { minWidth: SIDE_WIDTH, alignItems: 'flex-end', gap: SPACING.S },
  check: { borderRadius: ICON_SIZE.XS, padding: 4 },
  time: { ...Typography.fontStyleHeader4, fontWeight: 'bold', fontVariant: ['tabular-nums'] },
});
