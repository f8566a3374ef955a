import { useRef, useState, type ComponentRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { QuestionnaireItem, QuestionnaireResponse } from '#/foundation/records/QuestionnaireResponse';
import { QuestionnaireResponseValueHelper } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { QuestionnaireUtil } from '#/foundation/util/QuestionnaireUtil';
import { FieldScrollView } from '#/ui/forms/FieldScrollView';
import { QuestionnaireValue, type OpenGroups } from './QuestionnaireValue';

interface Props {
  questionnaire: QuestionnaireResponse;
  /** Receives the whole response after each change, without the answers to questions that are now hidden. */
  onChange: (questionnaire: QuestionnaireResponse) => void;
}

export const QuestionnaireForm = ({ questionnaire, onChange }: Props) => {
  const [openGroups, setOpenGroups] = useState<OpenGroups>([]);
  const scrollView = useRef<ComponentRef<typeof FieldScrollView>>(null);
  const scrollOffset = useRef(0);
  const justOpened = useRef<string>(undefined);

  const isHidden = (item: QuestionnaireItem) =>
    !QuestionnaireResponseValueHelper.linkedItemsHasValues(item, questionnaire);
  const change = (answered: QuestionnaireItem) => {
    const item = QuestionnaireUtil.updateResponseItem(questionnaire.item, answered);
    onChange(QuestionnaireUtil.clearHiddenValues({ ...questionnaire, item }));
  };
  const openGroup = (groups: OpenGroups) => {
    if (groups[0] !== openGroups[0]) {
      justOpened.current = groups[0];
    }
    setOpenGroups(groups);
  };
  /** Without this, a long section that collapses above the one just opened would move it off the screen. */
  const keepInView = (linkId: string, top: number) => {
    if (justOpened.current === linkId) {
      justOpened.current = undefined;
      if (top < scrollOffset.current) {
        scrollView.current?.scrollTo({ y: top, animated: false });
      }
    }
  };

  return (
    <FieldScrollView
      ref={scrollView}
      contentStyle={styles.content}
      onScroll={({ nativeEvent }) => {
        scrollOffset.current = nativeEvent.contentOffset.y;
      }}
    >
      {questionnaire.item
        .filter(item => !isHidden(item))
        .map(item => (
          <View key={item.linkId} onLayout={({ nativeEvent }) => keepInView(item.linkId, nativeEvent.layout.y)}>
            <QuestionnaireValue
              item={item}
              openGroups={openGroups}
              onOpenGroupsChange={openGroup}
              onValueChange={change}
              isHidden={isHidden}
            />
          </View>
        ))}
    </FieldScrollView>
  );
};

const styles = StyleSheet.create({ content: { padding: 0 } });
