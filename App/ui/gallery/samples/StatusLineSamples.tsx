/*
 * Shows one status line in the theme's success colour and one in its error colour.
 */
import { useColors } from '#/foundation/theme/useColors';
import { StatusLine } from '#/ui/components/StatusLine';

export const StatusLineSamples = () => {
  const { error, success } = useColors();
  return (
    <>
      <StatusLine status="Actief" color={success} />
      <StatusLine status="Kaartlezer niet verbonden" color={error} />
    </>
  );
};
