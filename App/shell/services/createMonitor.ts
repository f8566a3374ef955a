/*
 * Turns screen changes into transactions of a monitoring agent. `update` starts or drops the agent
 * and `follow` passes the current screen; they may come in either order, because the route is
 * remembered while there is no agent.
 */
import {
  startMonitoringAgent,
  type MonitoringAgent,
  type MonitoringSettings,
  type Transaction,
} from '#/device/monitoringAgent';

const NAVIGATION = 'NAVIGATION';

interface MonitorOptions {
  isDisabled: boolean;
  settings: MonitoringSettings;
  userId?: string;
  tenantName?: string;
}

/** Records one transaction for each screen that the nurse opens, unless her tenant doesn't want it. */
export function createMonitor(startAgent: typeof startMonitoringAgent = startMonitoringAgent) {
  let agent: MonitoringAgent | undefined;
  let route: string | undefined;
  let transactions: Transaction[] = [];

  const endFinished = () => {
    const finished = transactions.filter(transaction => transaction.isFinished());
    // Taken off the list before `end` is called, so that a callback during `end` can't end a
    // transaction twice.
    transactions = transactions.filter(transaction => !finished.includes(transaction));
    finished.forEach(transaction => transaction.end());
  };
  const recordRoute = () => {
    const transaction = route && agent?.startTransaction(route, NAVIGATION, endFinished);
    if (transaction) {
      transactions.push(transaction);
    }
  };

  return {
    /** An agent that has started keeps its settings. */
    update({ isDisabled, settings, userId, tenantName }: MonitorOptions) {
      if (isDisabled) {
        // The route is kept, so a later agent can begin with the screen that is open then.
        agent = undefined;
        return;
      }
      const isNew = agent === undefined;
      agent ??= startAgent(settings);
      if (userId) {
        agent.setUserContext({ id: userId });
      }
      if (tenantName) {
        agent.addLabels({ tenant: tenantName });
      }
      // Only a new agent lacks the open screen; recording it on other updates would count it
      // twice.
      if (isNew) {
        recordRoute();
      }
    },
    follow(name: string | undefined) {
      if (name !== route) {
        route = name;
        recordRoute();
      }
    },
  };
}
