export interface Agent {
  username: string
  password: string
}

export const demoAgents = (): Record<string, Agent> => ({})
