/*
 * Frames its children as a full-height page in the theme's background colour, with the logo header
 * above them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useColors } from '#/foundation/theme/useColors';
import { LogoHeader } from '#/ui/components/LogoHeader';

export const PinPage = ({ children }: { children: ReactNode }) => (
  <View style={[styles.page, { backgroundColor: useColors().background }]}>
    <LogoHeader />
    {children}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
