import { StyleSheet } from 'react-native';

import type { QuestionnaireItem, QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { QuestionnaireValue, type SharedProps } from './QuestionnaireValue';

interface Props extends Pick<SharedProps, 'openGroups' | 'onOpenGroupsChange' | 'gap'> {
  questionnaire: QuestionnaireResponse;
  /** Receives the whole response after each change, without the answers to questions that are now hidden. */
  onChange: (questionnaire: QuestionnaireResponse) => void;
}

export const QuestionnaireForm = ({ questionnaire, onChange, ...shared }: Props) => {
  const isHidden = (item: QuestionnaireItem) =>
    !QuestionnaireResponseValueHelper.linkedItemsHasValues(item, questionnaire);
  const change = (answered: QuestionnaireItem) => {
    const item = QuestionnaireUtil.updateResponseItem(questionnaire.item, answered);
    onChange(QuestionnaireUtil.clearHiddenValues({ ...questionnaire, item }));
  };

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
