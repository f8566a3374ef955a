/*
 * Draws one person as a row with a picture on the left and the name and relationship on the right.
 * A trigram gives a coloured avatar with initials, and without one a generic icon takes its place.
 * The row only responds to presses if it has a handler and isn't disabled.
 */
import { StyleSheet, Text, View } from 'react-native';
import { mapToColor, type AvatarColor } from '#/foundation/codes/AvatarColor';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { Avatar } from '#/ui/components/Avatar';
import { ButtonOrView } from '#/ui/components/ButtonOrView';
import { PersonIconCircle } from '#/ui/components/PersonIconCircle';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';

interface Props {
  lastName?: string;
  firstName?: string;
  /** The person's relationship to the patient, or her profession. */
  relationship?: string;
  onPress?: () => void;
  /**
   * Works by withholding `onPress` from ButtonOrView, so a disabled row gets the same props as one
   * without a handler.
   */
  disabled?: boolean;
  /** The initials of a colleague; others have a person's icon. */
  trigram?: string;
  trigramColor?: AvatarColor;
  /**
   * Appended to the fixed prefix of each part. It defaults to an empty string, because undefined
   * would end up as text in the ids.
   */
  testID?: string;
}

const { ICON_SIZE, SPACING } = LayoutConstants;
const ids = TestIds.personItem;

export const PersonItem = ({
  lastName,
  firstName,
  relationship,
  onPress,
  disabled = false,
  trigram,
  trigramColor,
  testID = '',
}: Props) => {
  const { item } = useStyles();
  // The last name comes first, and blank parts are filtered out before joining, so a person with
  // only a last name gets no trailing space.
  return (
    <ButtonOrView
      testID={`${ids.TOUCHABLE}${testID}`}
      onPress={disabled ? undefined : onPress}
      style={[item.item, styles.row]}
    >
      {trigram ? (
        <Avatar
          type="trigram"
          avatar={trigram}
          backgroundColor={mapToColor(trigramColor)}
          containerStyle={styles.circle}
          textStyle={styles.initials}
          testID={testID}
        />
      ) : (
        <PersonIconCircle testID={`${ids.PERSON_ICON}${testID}`} />
      )}
      <View style={item.text}>
        <Text testID={`${ids.NAME}${testID}`} style={[item.mainText, styles.name]}>
          {[lastName, firstName].filter(isNotBlank).join(' ')}
        </Text>
        {relationship && (
          <Text testID={`${ids.RELATION}${testID}`} style={item.subText}>
            {relationship}
          </Text>
        )}
      </View>
    </ButtonOrView>
  );
};

/**
 * Half the width as the radius turns the square avatar into a circle; all three values have to
 * change together.
 */
const styles = StyleSheet.create({
  row: { minHeight: 60, gap: SPACING.M, paddingVertical: SPACING.S, paddingHorizontal: SPACING.M },
  circle: { width: ICON_SIZE.REGULAR, height: ICON_SIZE.REGULAR, borderRadius: ICON_SIZE.REGULAR / 2 },
  // Not scaled with the window, because the circle isn't either.
  initials: { fontSize: 11 },
  name: { fontWeight: '600' },
});
