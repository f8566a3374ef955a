import { createContext, useContext, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

const CoveredContext = createContext(false);

/** True for what lies under a cover: it must not put anything over the screen. */
export const useIsCovered = () => useContext(CoveredContext);

interface Props {
  isCovered: boolean;
  children: ReactNode;
}

/** Hides its content from eyes, fingers and screen readers without closing it: what the nurse typed stays. */
export const Covered = ({ isCovered, children }: Props) => (
  <CoveredContext value={isCovered}>
    <View aria-hidden={isCovered} style={[styles.content, isCovered && styles.covered]}>
      {children}
    </View>
  </CoveredContext>
);

const styles = StyleSheet.create({
  content: { flex: 1 },
  // Not `display: none`: lists would lose their place.
  covered: { opacity: 0, pointerEvents: 'none' },
});
