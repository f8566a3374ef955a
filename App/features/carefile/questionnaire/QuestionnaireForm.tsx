/*
 * Draws the visible top-level items of a questionnaire and turns each answer into an edit of the
 * whole response. An answered item comes up from any depth, and `change` wraps it in a function
 * for the owner to apply. Visibility is worked out from the current answers at each render.
 */
import { StyleSheet } from 'react-native';

import type { QuestionnaireItem, QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { QuestionnaireValue, type SharedProps } from './QuestionnaireValue';

interface Props extends Pick<SharedProps, 'openGroups' | 'onOpenGroupsChange' | 'gap'> {
  questionnaire: QuestionnaireResponse;
  /** Receives a function that adds her answer, and removes those to questions that it hides. */
  onChange: (edit: (present: QuestionnaireResponse) => QuestionnaireResponse) => void;
}

export const QuestionnaireForm = ({ questionnaire, onChange, ...shared }: Props) => {
  const isHidden = (item: QuestionnaireItem) =>
    !QuestionnaireResponseValueHelper.linkedItemsHasValues(item, questionnaire);
  // Edits the response it is given, not the `questionnaire` of this render, which may be older by
  // the time the edit is applied.
  const change = (answered: QuestionnaireItem) =>
    onChange(present => {
      const item = QuestionnaireUtil.updateResponseItem(present.item, answered);
      // Comes after the update, because the new answer decides which questions are hidden.
      return QuestionnaireUtil.clearHiddenValues({ ...present, item });
    });

  return (
    <FieldScrollView contentStyle={styles.content}>
      {questionnaire.item
        .filter(item => !isHidden(item))
        .map(item => (
          <QuestionnaireValue {...shared} key={item.linkId} item={item} onValueChange={change} isHidden={isHidden} />
        ))}
    </FieldScrollView>
  );
};

const styles = StyleSheet.create({ content: { padding: 0 } });
