/*
 * Draws one item and, by calling itself, whatever is open below it. A question becomes an input,
 * or plain text without the right to edit; a group becomes a header with its visible children when
 * open. The whole tree shares one path of open groups, and a group looks at its own depth in it,
 * so opening a group closes the one beside it. Answers go straight to the top, without the groups
 * in between rebuilding anything.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { CREATE_QUESTIONNAIRE } from '#/core/accessRights/accessRightLists';
import { QuestionnaireType } from '#/foundation/codes/QuestionnaireType';
import { reportMove } from '#/foundation/feedback/moves';
import type { QuestionnaireItem } from '#/foundation/records/QuestionnaireResponse';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { hasChildWithValue } from '#/foundation/util/QuestionnaireResponseValueHelper';
import { useStyles } from '#/ui/styles/useStyles';
import { TestIds } from '#/ui/testIds/TestIds';
import { useHasAccess } from '#/features/context/useHasAccess';
import { QuestionnaireAnswerField } from './QuestionnaireAnswerField';
import { QuestionnaireAnswerText } from './QuestionnaireAnswerText';
import { QuestionnaireHeader } from './QuestionnaireHeader';

const { SPACING } = LayoutConstants;

/** The `linkId` of the open section, then of the open group in it, and so on. */
export type OpenGroups = readonly string[];

export interface SharedProps {
  openGroups: OpenGroups;
  onOpenGroupsChange: (groups: OpenGroups) => void;
  /** The answer whose details the nurse must still fill in. Once she has changed it, it is another object. */
  gap?: QuestionnaireItem;
  /** Receives the answered question, however deeply nested. */
  onValueChange: (item: QuestionnaireItem) => void;
  isHidden: (item: QuestionnaireItem) => boolean;
}

interface Props extends SharedProps {
  item: QuestionnaireItem;
  /** The groups that contain it, outermost first. */
  parents?: OpenGroups;
}

/**
 * One array for all top-level items, so the default isn't a new object at each render.
 */
const NO_PARENTS: OpenGroups = [];

/** A question, or a group with its content. */
export const QuestionnaireValue = ({ item, parents = NO_PARENTS, ...shared }: Props) => {
  const canEdit = useHasAccess(CREATE_QUESTIONNAIRE);
  const { container } = useStyles();
  const { openGroups, onOpenGroupsChange, gap, onValueChange, isHidden } = shared;
  const { linkId, type, text, items = [] } = item;
  // Reports once when the item appears and once when it goes, not when its answer changes.
  useEffect(() => {
    reportMove();
    return () => reportMove();
  }, []);

  if (type !== QuestionnaireType.GROUP) {
    return (
      <View style={[container.bottomBorder, styles.question]}>
        {canEdit ? (
          <QuestionnaireAnswerField item={item} isGap={item === gap} onValueChange={onValueChange} />
        ) : (
          <QuestionnaireAnswerText item={item} />
        )}
      </View>
    );
  }

  // In section "A", group "B" has the path "A", "B" and is open when `openGroups[1]` is "B".
  // Closing it hands back just "A", so the section stays open. Opening it replaces the whole path,
  // which closes anything open elsewhere.
  const path = [...parents, linkId];
  // A group without a `linkId` can't be told apart in the path, so it stays closed and its header
  // gets no press handler.
  const isExpanded = linkId !== '' && openGroups[parents.length] === linkId;
  return (
    <>
      <QuestionnaireHeader
        title={text}
        hasValue={hasChildWithValue(item)}
        isExpanded={isExpanded}
        isSubHeader={parents.length > 0}
        expandOrCollapseHeader={linkId ? () => onOpenGroupsChange(isExpanded ? parents : path) : undefined}
      />
      {isExpanded &&
        items
          .filter(child => !isHidden(child))
          .map(child => (
            <View key={child.linkId} testID={`${TestIds.questionnaire.GROUP_CHILDREN}${linkId}`}>
              <QuestionnaireValue {...shared} item={child} parents={path} />
            </View>
          ))}
    </>
  );
};

const styles = StyleSheet.create({ question: { paddingVertical: SPACING.M, paddingHorizontal: SPACING.L } });
