import { createContext, useContext, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

const CoveredContext = createContext(false);

/** True inside a `Covered` that hides its content. Modals must then stay hidden too. */
export const useIsCovered = () => useContext(CoveredContext);

interface Props {
  isCovered: boolean;
  children: ReactNode;
}

/**
 * Hides its children without unmounting them, so that nothing the nurse typed is lost. `collapsable={false}` keeps them in
 * one view on Android, which otherwise makes it only while they are hidden.
 */
export const Covered = ({ isCovered, children }: Props) => (
  <CoveredContext value={isCovered}>
    <View collapsable={false} aria-hidden={isCovered} style={[styles.content, isCovered && styles.covered]}>
      {children}
    </View>
  </CoveredContext>
);

const styles = StyleSheet.create({
  content: { flex: 1 },
  // Not `display: none`, because lists would lose their scroll position.
  covered: { opacity: 0, pointerEvents: 'none' },
});
