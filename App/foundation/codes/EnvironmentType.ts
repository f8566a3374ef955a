export const EnvironmentType = { LOCAL: 'LOCAL', QA: 'QA', ACC: 'ACC', PRD: 'PRD' } as const;
export type EnvironmentType = (typeof EnvironmentType)[keyof typeof EnvironmentType];

/** Any unknown name means production. */
export const getEnvironmentType = (name?: string): EnvironmentType =>
  Object.values(EnvironmentType).find(type => type === name) ?? EnvironmentType.PRD;
