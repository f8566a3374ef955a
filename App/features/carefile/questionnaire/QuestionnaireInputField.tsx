/*
 * A labelled text input that passes the text on at each change and leaves it to the owner to parse
 * and store it. While the nurse types, her own text is shown in place of `value`, so parsing can't
 * rewrite it under her hands.
 */
import { useState } from 'react';

import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField } from '#/ui/forms/TextInputField';
import { useStyles } from '#/ui/styles/useStyles';

interface Props {
  description: string;
  value?: string;
  keyboardType?: 'numeric' | 'default';
  multiline?: boolean;
  required?: boolean;
  autoFocus?: boolean;
  onValueChange: (text: string) => void;
  labelTestID?: string;
}

export const QuestionnaireInputField = ({
  description,
  value = '',
  keyboardType = 'default',
  multiline,
  required,
  autoFocus,
  onValueChange,
  labelTestID,
}: Props) => {
  const { questionnaire } = useStyles();
  // Keeps an unfinished number such as "7," while the nurse types. On blur, the parsed value is shown.
  const [typed, setTyped] = useState<string>();
  return (
    <InputWithLabel label={description} required={required} textStyle={questionnaire.text} testID={labelTestID}>
      <TextInputField
        aria-label={description}
        value={typed ?? value}
        keyboardType={keyboardType}
        multiline={multiline}
        autoFocus={autoFocus}
        onChangeText={text => {
          // The owner gets the text at once and not on blur, so the answer is up to date even if
          // she saves without leaving the field.
          setTyped(text);
          onValueChange(text);
        }}
        onBlur={() => setTyped(undefined)}
      />
    </InputWithLabel>
  );
};
