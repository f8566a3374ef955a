/*
 * Shows a message in its default type, as a warning without an explicit icon, and as a danger
 * message with its role set to "none".
 */
import { IconType } from '#/foundation/theme/IconType';
import { Message } from '#/ui/components/Message';

export const MessageSamples = () => (
  <>
    <Message text="De toestemming is geregistreerd." icon={IconType.DONE} />
    <Message type="warning" text="Registreer eerst een geïnformeerde toestemming: zonder toestemming lukt dit niet." />
    <Message type="danger" text="Het formulier bevat fouten." icon={IconType.ALERT} role="none" />
  </>
);
