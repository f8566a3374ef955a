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

/** Measures how the app does in nurses' hands. */
export interface MonitoringAgent {
  setUserContext: (user: { id: string }) => void;
  addLabels: (labels: Record<string, string>) => void;
  /** Gives nothing when the agent leaves this one out. It calls back once the transaction has finished. */
  startTransaction: (name: string, type: string, onFinished: () => void) => Transaction | undefined;
}

/** No agent exists for phones yet: nothing is measured and nothing leaves the device. */
export const startMonitoringAgent = (_settings: MonitoringSettings): MonitoringAgent => ({
  setUserContext() {},
  addLabels() {},
  startTransaction: () => undefined,
});
