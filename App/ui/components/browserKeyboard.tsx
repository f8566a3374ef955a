import type { ComponentRef, ReactNode, Ref } from 'react';
import { ScrollView, View, type ScrollViewProps, type ViewProps } from 'react-native';

/** Replaces react-native-keyboard-controller in the browser: see metro.config.js. */
export const KeyboardProvider = ({ children }: { children: ReactNode }) => children;

export const KeyboardStickyView = ({ offset: _offset, ...props }: ViewProps & { offset?: object }) => (
  <View {...props} />
);

interface FieldsProps extends ScrollViewProps {
  bottomOffset?: number;
  disableScrollOnKeyboardHide?: boolean;
  ref?: Ref<ComponentRef<typeof ScrollView>>;
}

export const KeyboardAwareScrollView = ({
  bottomOffset: _bottomOffset,
  disableScrollOnKeyboardHide: _disableScrollOnKeyboardHide,
  ...props
}: FieldsProps) => <ScrollView {...props} />;

export const KeyboardEvents = { addListener: () => ({ remove: () => undefined }) };

export const KeyboardController = { state: () => ({ height: 0 }) };
