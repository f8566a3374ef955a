/*
 * Lays out the answers to a question as a radio group under its label. It doesn't make sure that
 * just one is selected: each option brings its own `selected` and `onPress`, so that is up to the
 * caller.
 */
import { Fragment } from 'react';
import { View } from 'react-native';

import { Divider } from '#/ui/components/Divider';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { useStyles } from '#/ui/styles/useStyles';
import { QuestionnaireOption } from './QuestionnaireOption';

interface Option {
  /**
   * Serves as the React key, so it must be unique within the question. It isn't passed on to the
   * option.
   */
  id: string | number;
  description: string;
  selected: boolean;
  onPress: () => void;
}

interface Props {
  question: string;
  options: readonly Option[];
}

/** A question with the answers to choose from. */
export const QuestionnaireOptions = ({ question, options }: Props) => {
  const { questionnaire } = useStyles();
  return (
    <InputWithLabel label={question} textStyle={questionnaire.text}>
      <View role="radiogroup" aria-label={question} style={questionnaire.optionContainer}>
        {options.map(({ id, ...option }) => (
          <Fragment key={id}>
            <QuestionnaireOption {...option} />
            <Divider />
          </Fragment>
        ))}
      </View>
    </InputWithLabel>
  );
};
