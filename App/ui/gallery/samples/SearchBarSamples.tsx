/*
 * Shows a search bar and, under it, the texts it has reported so far, joined by commas. A report
 * without a text is listed as `nothing`; an empty string stays empty.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { SearchBar } from '#/ui/forms/SearchBar';
import { useStyles } from '#/ui/styles/useStyles';

export const SearchBarSamples = () => {
  const [reports, setReports] = useState<string[]>([]);
  return (
    <>
      <SearchBar
        placeholder="Zoeken..."
        initialValue="Ja"
        debounceNumber={300}
        onSearch={text => setReports([...reports, text ?? 'nothing'])}
      />
      <Text testID="gallery.searches" style={useStyles().text.value}>
        {reports.join(', ')}
      </Text>
    </>
  );
};
