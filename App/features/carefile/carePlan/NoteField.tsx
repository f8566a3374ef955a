/*
 * Shows a multiline text input under a label, which also serves as the input's accessible name.
 */
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField } from '#/ui/forms/TextInputField';

interface Props {
  label: string;
  value?: string;
  onChange: (text: string) => void;
}

export const NoteField = ({ label, value, onChange }: Props) => (
  <InputWithLabel label={label}>
    <TextInputField aria-label={label} value={value} onChangeText={onChange} multiline />
  </InputWithLabel>
);
