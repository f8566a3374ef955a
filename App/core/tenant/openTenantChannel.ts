import { Client, type StompSubscription } from '@stomp/stompjs';
import { getConnectHeaders, openSocket } from '#/device/openSocket';
import type { SocketOptions } from '#/device/openSocket.types';
import type { AppDispatch } from '#/core/store/RootState';
import type { TenantInfo } from './TenantInfo';
import { setFeatureFlags, setOperationMode } from './tenantInfoSlice';

const TOPIC = '/user/topic/tenantInfo';
const RECONNECT_DELAY_MS = 30_000;

function readNews(body: string): TenantInfo | undefined {
  try {
    const news = JSON.parse(body) as TenantInfo | null;
    return typeof news === 'object' && news !== null ? news : undefined;
  } catch {
    return undefined;
  }
}

/** Follows what the tenant switches on and off; a lost connection comes back by itself. Gives the function that ends it. */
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
        // The nurse may have left while it was on its way.
        if (isClosed) {
          return;
        }
        const news = readNews(body);
        if (!news) {
          console.error('[OpenTenantChannel] A message could not be read');
          return;
        }
        // Both replace what is stored: a message without flags switches all of them off.
        dispatch(setFeatureFlags(Array.isArray(news.featureFlags) ? news.featureFlags : undefined));
        dispatch(setOperationMode(news.operationMode));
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
