/*
 * Lists the samples under a bar with two switches that change the conditions they are shown in.
 * The dark switch calls back to the owner of the flag, while the offline switch dispatches to the
 * store and reads the result back through `useCanPerformOnline`. Neither switch keeps state of its
 * own, so both show what the components below them get.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useDispatch } from 'react-redux';

import { setConnection } from '#/core/connection/connectionSlice';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { Pressable } from '#/ui/components/Pressable';
import { useCanPerformOnline } from '#/ui/components/useCanPerformOnline';
import { gallerySamples } from './gallerySamples';

const { BORDER_RADIUS, SPACING, TOUCH_SIZE } = LayoutConstants;

interface Props {
  isDark: boolean;
  onToggleDark: () => void;
}

/**
 * Holds no state: it draws `isOn` and leaves the change to `onToggle`. When on, it is filled with
 * the header's text colour and the label takes the header's background colour, so the label stays
 * readable in both states.
 */
const Switch = ({ label, isOn, onToggle }: { label: string; isOn: boolean; onToggle: () => void }) => {
  const colors = useColors();
  return (
    <Pressable
      role="switch"
      aria-checked={isOn}
      onPress={onToggle}
      style={[styles.switch, { borderColor: colors.headerText }, isOn && { backgroundColor: colors.headerText }]}
    >
      <Text style={[styles.switchText, { color: isOn ? colors.headerBackground : colors.headerText }]}>{label}</Text>
    </Pressable>
  );
};

export const GalleryPage = ({ isDark, onToggleDark }: Props) => {
  const colors = useColors();
  const dispatch = useDispatch();
  // The switch shows the opposite of this value. While online, "Offline" is off and a press
  // dispatches `setConnection(false)`; the next press dispatches `setConnection(true)`.
  const isOnline = useCanPerformOnline();
  // The key of a sample serves as its heading, its React key and its test id, so `Badge` is found
  // as `gallery.Badge`. `Samples` has a capital because JSX would take a lowercase name for a
  // built-in element.
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      <View style={[styles.bar, { backgroundColor: colors.headerBackground }]}>
        <Text role="heading" style={[styles.title, { color: colors.headerText }]}>
          Gallery
        </Text>
        <Switch label="Dark" isOn={isDark} onToggle={onToggleDark} />
        <Switch label="Offline" isOn={!isOnline} onToggle={() => dispatch(setConnection(!isOnline))} />
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        {Object.entries(gallerySamples).map(([name, Samples]) => (
          <View key={name} testID={`gallery.${name}`} style={styles.section}>
            <Text role="heading" style={[styles.name, { color: colors.text, borderBottomColor: colors.separator }]}>
              {name}
            </Text>
            <Samples />
          </View>
        ))}
      </ScrollView>
    </View>
  );
};

/**
 * The title's `flex: 1` takes the width that is left and so pushes the switches to the end of the
 * bar.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: SPACING.S, padding: SPACING.S },
  title: { ...Typography.fontStyleHeader3, fontWeight: 'bold', flex: 1, paddingLeft: SPACING.XS },
  switch: {
    minHeight: TOUCH_SIZE,
    justifyContent: 'center',
    paddingHorizontal: SPACING.M,
    borderWidth: 1,
    borderRadius: BORDER_RADIUS.XL,
  },
  switchText: { ...Typography.fontStyleSmall },
  content: { padding: SPACING.M },
  section: { marginBottom: SPACING.XXL },
  name: { ...Typography.fontStyleHeader3, fontWeight: 'bold', paddingBottom: SPACING.XS, borderBottomWidth: 1 },
});
