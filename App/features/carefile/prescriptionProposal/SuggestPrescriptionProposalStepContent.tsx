/*
 * Renders the content of one wizard step for acts that lack a prescription. The introduction and
 * the summary are both a Notice, a centred message under an icon, with texts that depend on the
 * number of acts. The step in between shows the proposal fields for a single act and needs a
 * surrounding form, which the caller provides. The component keeps no state and doesn't know how
 * the steps follow each other; it only switches on the step it is given.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { InterventionConcept } from '#/foundation/records/InterventionConcept';
import { Colors } from '#/foundation/theme/Colors';
import { IconType } from '#/foundation/theme/IconType';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Typography } from '#/foundation/theme/Typography';
import { useColors } from '#/foundation/theme/useColors';
import { mapToIcon } from '#/ui/icons/mapToIcon';
import { useStyles } from '#/ui/styles/useStyles';
import { CreatePrescriptionProposal } from './CreatePrescriptionProposal';
import { SuggestPrescriptionProposalStep } from './SuggestPrescriptionProposalStep';

const { ICON_SIZE, SPACING } = LayoutConstants;
/**
 * Three times the icon, so an icon of 24 would sit in a circle of 72 with a radius of 36.
 */
const CIRCLE = 3 * ICON_SIZE.LARGE;

interface NoticeProps {
  icon: IconType;
  color: string;
  title: string;
  children: ReactNode;
}

/**
 * The content grows to at least the height of the scroll view, which lets a short message sit in
 * the middle. A long list of acts makes it taller and can be scrolled.
 */
const Notice = ({ icon, color, title, children }: NoticeProps) => {
  const colors = useColors();
  return (
    <ScrollView contentContainerStyle={[useStyles().container.column, styles.notice]}>
      <View style={[styles.circle, { backgroundColor: colors.cardBackground }]}>
        {mapToIcon(icon, ICON_SIZE.LARGE, color)}
      </View>
      <Text role="heading" style={[styles.title, styles.centred, { color: colors.text }]}>
        {title}
      </Text>
      {children}
    </ScrollView>
  );
};

interface Props {
  step: SuggestPrescriptionProposalStep;
  /**
   * Used by the CREATION step alone, for the name in its heading; the other steps work with the
   * list.
   */
  currentIntervention?: InterventionConcept;
  /** The acts without a prescription. */
  interventions: readonly InterventionConcept[];
}

/**
 * The hooks come before the switch, so that they run in the same order for each step. The cases
 * cover the whole step type and there is no default: a step added to the type needs a case here,
 * or the function returns nothing for it.
 */
export const SuggestPrescriptionProposalStepContent = ({ step, currentIntervention, interventions }: Props) => {
  const { t } = useTranslation();
  const { text } = useColors();
  const count = interventions.length;
  switch (step) {
    // The index is part of the key because the same act may occur twice: code A at positions 0 and
    // 1 gives A0 and A1, where the code alone would give duplicate keys.
    case SuggestPrescriptionProposalStep.INTRO:
      return (
        <Notice
          icon={IconType.PRESCRIPTION}
          color={Colors.yellow500}
          title={t('suggestPrescriptionProposals.introMessage', { count })}
        >
          <View>
            {interventions.map(({ code, description }, index) => (
              <Text key={`${code}${index}`} style={[styles.text, { color: text }]}>
                {`- ${description}`}
              </Text>
            ))}
          </View>
        </Notice>
      );
    // Escaping is turned off because i18next would otherwise turn an ampersand in the description
    // into an HTML entity, which a native Text shows literally. No ScrollView is added here,
    // unlike in Notice, so scrolling is up to the caller.
    case SuggestPrescriptionProposalStep.CREATION:
      return (
        <>
          <Text role="heading" style={[styles.title, styles.formTitle, { color: text }]}>
            {t('suggestPrescriptionProposals.formTitle', {
              intervention: currentIntervention?.description,
              interpolation: { escapeValue: false },
            })}
          </Text>
          <CreatePrescriptionProposal hasFixedIntervention />
        </>
      );
    // The title and subtitle both get the count, so that the translation can choose between
    // singular and plural.
    case SuggestPrescriptionProposalStep.SUMMARY:
      return (
        <Notice
          icon={IconType.CHECKMARK}
          color={Colors.teal}
          title={t('suggestPrescriptionProposals.confirmationTitle', { count })}
        >
          <Text style={[styles.text, styles.centred, { color: text }]}>
            {t('suggestPrescriptionProposals.confirmationSubtitle', { count })}
          </Text>
        </Notice>
      );
  }
};

/**
 * The circle is round because its radius is half its equal width and height; these have to change
 * together, through CIRCLE.
 */
const styles = StyleSheet.create({
  notice: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: SPACING.L, padding: SPACING.L },
  circle: {
    width: CIRCLE,
    height: CIRCLE,
    borderRadius: CIRCLE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { ...Typography.fontStyleHeader3, fontWeight: 'bold' },
  formTitle: { marginBottom: SPACING.S },
  text: { ...Typography.fontStyleBase },
  centred: { textAlign: 'center' },
});
