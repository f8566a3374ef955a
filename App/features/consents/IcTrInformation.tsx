/*
 * Shows five translated lines and a button to go on. The prefix in texts selects which subject and
 * action the lines are about; the component has no state and leaves it to onContinue to replace it
 * with the form.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Button } from '#/ui/components/Button';
import { ButtonBar } from '#/ui/forms/ButtonBar';
import { useStyles } from '#/ui/styles/useStyles';

/**
 * Expands to two subjects times two actions, so four prefixes, which lets the compiler check the
 * keys built from them. One example is "privacy.informedConsent.revokeConfirmation", to which
 * ".line1" is added below.
 */
export type InformationTexts =
  `privacy.${'informedConsent' | 'therapeuticRelationConsent'}.${'registerConfirmation' | 'revokeConfirmation'}`;

/**
 * Each prefix needs a translation for all five keys.
 */
const LINES = ['line1', 'line2', 'line3', 'line4', 'line5'] as const;
/**
 * Compared with the index: 0, 1 and 2 are below 3, so line1 to line3 get a margin under them, and
 * line4 and line5 follow each other without one.
 */
const LINES_BEFORE_GAP = 3;

interface Props {
  texts: InformationTexts;
  testIds: { CONTENT: string; SHOW_NEXT: string };
  onContinue: () => void;
}

/** What the nurse goes through with the patient before anything is registered or revoked. */
export const IcTrInformation = ({ texts, testIds, onContinue }: Props) => {
  const { t } = useTranslation();
  const { container, flexContainer, text } = useStyles();
  // The button stands outside the scroll view, so it stays in place while a long text scrolls.
  return (
    <>
      <ScrollView
        testID={testIds.CONTENT}
        style={flexContainer}
        contentContainerStyle={[container.column, styles.content]}
        // Lets the keyboard scroll the text.
        tabIndex={0}
      >
        {LINES.map((line, index) => (
          <Text key={line} style={[text.value, index < LINES_BEFORE_GAP && styles.gap]}>
            {t(`${texts}.${line}`)}
          </Text>
        ))}
      </ScrollView>
      <ButtonBar>
        <Button
          testID={testIds.SHOW_NEXT}
          title={t('continue')}
          styleType="flexible"
          containerStyle={flexContainer}
          iconRight={IconType.ARROW_RIGHT}
          onPress={onContinue}
        />
      </ButtonBar>
    </>
  );
};

const styles = StyleSheet.create({
  content: { padding: LayoutConstants.SPACING.M },
  gap: { marginBottom: LayoutConstants.SPACING.M },
});
