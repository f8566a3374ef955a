export interface MonitoringSettings {
  serviceName: string;
  serviceVersion: string;
  serverUrl: string;
  environment: string;
  logLevel: 'error';
  breakdownMetrics: boolean;
  transactionSampleRate: number;
  active: boolean;
}

export interface Transaction {
  isFinished: () => boolean;
  end: () => void;
}

export interface MonitoringAgent {
  setUserContext: (user: { id: string }) => void;
  addLabels: (labels: Record<string, string>) => void;
  /** Returns nothing when the agent doesn't sample this transaction. Calls `onFinished` once it has finished. */
  startTransaction: (name: string, type: string, onFinished: () => void) => Transaction | undefined;
}

/** No agent exists for phones yet: nothing is measured and nothing leaves the device. */
export const startMonitoringAgent = (_settings: MonitoringSettings): MonitoringAgent => ({
  setUserContext() {},
  addLabels() {},
  startTransaction: () => undefined,
});
