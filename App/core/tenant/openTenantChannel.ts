import { Client, type StompSubscription } from '@stomp/stompjs';
import { getConnectHeaders, openSocket } from '#/device/openSocket';
import type { SocketOptions } from '#/device/openSocket.types';
import { isObject } from '#/foundation/util/isObject';
import type { AppDispatch } from '#/core/store/RootState';
import type { TenantInfo } from './TenantInfo';
import { setFeatureFlags, setOperationMode } from './tenantInfoSlice';

const TOPIC = '/user/topic/tenantInfo';
const RECONNECT_DELAY_MS = 30_000;

function parseMessage(body: string): TenantInfo | undefined {
  try {
    const message = JSON.parse(body) as TenantInfo | null;
    return isObject(message) ? message : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Keeps feature flags and operation mode up to date; a lost connection is opened again. Returns the function that
 * closes it.
 */
export function openTenantChannel(options: SocketOptions, dispatch: AppDispatch): () => void {
  let subscription: StompSubscription | undefined;
  let isClosed = false;
  const client = new Client({
    webSocketFactory: () => openSocket(options),
    connectHeaders: getConnectHeaders(options.accessToken),
    forceBinaryWSFrames: true,
    appendMissingNULLonIncoming: true,
    reconnectDelay: RECONNECT_DELAY_MS,
    onConnect() {
      subscription = client.subscribe(TOPIC, ({ body }) => {
        // The nurse may have signed out while the message was on its way.
        if (isClosed) {
          return;
        }
        const message = parseMessage(body);
        if (!message) {
          console.error('[OpenTenantChannel] A message could not be read');
          return;
        }
        // A message without flags switches all of them off.
        dispatch(setFeatureFlags(message.featureFlags));
        dispatch(setOperationMode(message.operationMode));
      });
    },
    onStompError() {
      if (client.connected) {
        subscription?.unsubscribe();
      }
    },
  });
  client.activate();

  return () => {
    isClosed = true;
    client.onWebSocketClose = () => undefined;
    void client.deactivate();
  };
}
