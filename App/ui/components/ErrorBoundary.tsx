import { Component, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { i18n } from '#/localisation/i18n';
import { announced } from './announced';
import { Button } from './Button';
import { Mark } from '#/ui/icons/Mark';

interface Props {
  children: ReactNode;
  /** The button's title. Without it, nothing is rendered in place of the children, which suits banners and modals. */
  title?: string;
  icon?: IconType;
  /** Must navigate away, because rendering the same children again would fail again. */
  onLeave?: () => void;
  /** When it changes, the children are rendered again. */
  subject?: string;
}

interface State {
  hasFailed: boolean;
  subject?: string;
}

/** Replaces children that fail to render with a message, so that the rest of the app stays usable. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ subject }: Props, state: State): State | null {
    return subject === state.subject ? null : { hasFailed: false, subject };
  }

  private readonly leave = () => {
    this.props.onLeave?.();
    this.setState({ hasFailed: false });
  };

  override render() {
    const { children, title, icon } = this.props;
    if (!this.state.hasFailed) {
      return children;
    }
    return title && <SevereError title={title} icon={icon} onLeave={this.leave} />;
  }
}

function SevereError({ title, icon, onLeave }: Pick<Props, 'icon' | 'onLeave'> & { title: string }) {
  const colors = useColors();
  const text = [Typography.fontStyleHeader4, { color: colors.text, textAlign: 'center', fontWeight: 'bold' } as const];
  const size = LayoutConstants.MARK_SIZE.L;
  return (
    <View
      {...announced}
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
      <Button title={title} iconRight={icon} onPress={onLeave} />
    </View>
  );
}
