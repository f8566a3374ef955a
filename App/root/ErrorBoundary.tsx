import { Component, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { i18n } from '#/localisation/i18n';
import { Button } from '#/ui/components/Button';
import { Mark } from '#/ui/icons/Mark';

interface Props {
  children: ReactNode;
  fallbackToWorkList: boolean;
  /** Leaves the screen that fails; drawing it again would only fail again. */
  onLeave: () => void;
}

/** Takes the place of all screens when one of them can't be drawn. Stored data and unsent changes are untouched. */
export class ErrorBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  private readonly leave = () => {
    this.props.onLeave();
    this.setState({ hasFailed: false });
  };

  override render() {
    return this.state.hasFailed ? (
      <SevereError fallbackToWorkList={this.props.fallbackToWorkList} onLeave={this.leave} />
    ) : (
      this.props.children
    );
  }
}

function SevereError({ fallbackToWorkList, onLeave }: Omit<Props, 'children'>) {
  const colors = useColors();
  const text = [Typography.fontStyleHeader4, { color: colors.text, textAlign: 'center' as const }];
  const size = LayoutConstants.MARK_SIZE.L;
  return (
    <View
      role="alert"
      style={{
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        gap: LayoutConstants.SPACING.M,
        padding: LayoutConstants.SPACING.L,
        backgroundColor: colors.background,
      }}
    >
      <Mark width={size} height={size} />
      <Text style={text}>{i18n.t('errorMessages.severeError.title')}</Text>
      <Text style={text}>{i18n.t('errorMessages.severeError.message')}</Text>
      <Button
        title={i18n.t(fallbackToWorkList ? 'goBackToWorklist' : 'goBackToPatientSearch')}
        iconRight={IconType.HOME}
        onPress={onLeave}
      />
    </View>
  );
}
