/*
 * Shows the Katz questions as accordion sections, followed by a toggle for serious incontinence.
 * It holds no answers itself: score and incontinence come in as props, and each choice goes out
 * through a callback, so the parent must pass the new values back for the screen to change. The
 * kind of observation being corrected decides which of the two parts is left out.
 */
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { SeriousIncontinence } from '#/data/questionnaire/QuestionnaireAPI';
import { ACCIDENTALLY_INCONTINENT } from '#/data/questionnaire/QuestionnaireService';
import type { KatzCategory } from '#/foundation/codes/KatzCategory';
import type { KatzScore } from '#/foundation/records/KatzScore';
import type { ObservationMapEntry } from '#/foundation/records/ObservationMapEntry';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { KatzUtil } from '#/foundation/util/KatzUtil';
import { ToggleField } from '#/ui/forms/ToggleField';
import { useStyles } from '#/ui/styles/useStyles';
import { EvaluationAccordion } from './EvaluationAccordion';

interface Props {
  score: KatzScore;
  incontinence: SeriousIncontinence;
  /** The stored score or incontinence answer that is being changed: only that one is shown. */
  observation?: ObservationMapEntry;
  /**
   * The rating is the value of the chosen answer, not its position in the list.
   */
  onAnswer: (category: KatzCategory, rating: number) => void;
  onToggleIncontinence: (value: boolean) => void;
}

export const KatzForm = ({ score, incontinence, observation, onAnswer, onToggleIncontinence }: Props) => {
  const { t } = useTranslation();
  const { container } = useStyles();
  // When only the incontinence answer is corrected, the questions are hidden. The toggle then has
  // to stay enabled whatever the continence rating is, because the user could not change that
  // rating here.
  const isIncontinenceOnly = KatzUtil.isIncontinenceObservation(observation);
  return (
    <ScrollView contentContainerStyle={container.column}>
      {!isIncontinenceOnly && (
        <EvaluationAccordion
          sections={KatzUtil.getQuestionsList().map(({ category, title, answers }) => [
            {
              id: category,
              label: title,
              score: score[category],
              options: answers.map(({ value, description }) => ({
                score: value,
                description,
                isSelected: score[category] === value,
              })),
              // The accordion reports the index of the option. Options are mapped from the answers
              // in the same order, so the index finds the matching answer, and the assertion holds
              // as long as nothing filters or sorts the options.
              onChoose: option => onAnswer(category, answers[option]!.value),
            },
          ])}
        />
      )}
      {!KatzUtil.isKatzObservation(observation) && (
        <View style={styles.incontinence}>
          <ToggleField
            label={t('katzScreen.seriousIncontinence')}
            toggled={incontinence.value}
            onToggle={onToggleIncontinence}
            disabled={!isIncontinenceOnly && score.continence !== ACCIDENTALLY_INCONTINENT}
          />
        </View>
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({ incontinence: { marginTop: LayoutConstants.SPACING.XL } });
