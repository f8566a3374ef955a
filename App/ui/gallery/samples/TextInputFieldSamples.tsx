/*
 * Shows six variants of the text input, each under its own label. Five of them share one text, so
 * typing in one changes the others too. The one with the icon gets no value and is independent of
 * them.
 */
import { useState } from 'react';

import { IconType } from '#/foundation/theme/IconType';
import { InputWithLabel } from '#/ui/forms/InputWithLabel';
import { TextInputField } from '#/ui/forms/TextInputField';

export const TextInputFieldSamples = () => {
  // The emoji takes two UTF-16 units, so the `length` of this text is 11, although it has 10
  // visible characters.
  const [text, setText] = useState('Markt 12 🙂');
  const shared = { value: text, onChangeText: setText };
  return (
    <>
      <InputWithLabel label="Straat" required>
        <TextInputField {...shared} aria-label="Straat" testID="gallery.text" clearable />
      </InputWithLabel>
      <InputWithLabel label="With an icon and a placeholder">
        <TextInputField aria-label="Zoeken" icon={IconType.SEARCH} placeholder="Zoeken..." />
      </InputWithLabel>
      <InputWithLabel label="With an error">
        <TextInputField {...shared} aria-label="Error" error="Dit veld is verplicht" />
      </InputWithLabel>
      <InputWithLabel label="Several lines">
        <TextInputField {...shared} aria-label="Lines" multiline />
      </InputWithLabel>
      <InputWithLabel label="Read only">
        <TextInputField {...shared} aria-label="Read only" editable={false} />
      </InputWithLabel>
      <InputWithLabel label="Secret">
        <TextInputField {...shared} aria-label="Secret" secureText />
      </InputWithLabel>
    </>
  );
};
