export interface Agent {
  guid?: string;
  /** Some lists give it instead of `guid`, or beside it. */
  agentGuid?: string;
  /** The IM account. */
  accountGuid?: string;
  name?: string;
  trueName?: string;
  avatar?: string;
  sex?: string;
  mobile?: string;
  fixTel?: string;
  phone?: string;
  cityCode?: string;
  companyGuid?: string;
  headCompanyGuid?: string;
  companyName?: string;
  departmentGuid?: string;
  departmentName?: string;
  /** The agent's motto. */
  agentManifes?: string;
  serviceYear?: number;
  score?: number;
  servingCustomer?: number;
  dealCount?: number;
  /** 1: expert for the estate at hand. */
  manType?: number;
}

/** A shop of the brokerage. */
export interface Department {
  guid?: string;
  name?: string;
  address?: string;
  contractPhone?: string;
  /** BD-09. */
  lat?: number;
  lng?: number;
  /** Metres from the position asked about. */
  distant?: number;
  houseCount?: number;
  agentCount?: number;
  servingCustomer?: number;
}

/** A customer's rating of an agent's service, or a service that still waits for one. */
export interface AgentServiceComment {
  guid?: string;
  /** Set once rated. */
  status?: number;
  typeCode?: number;
  customerMobile?: string;
  role?: string;
  date?: string;
  /** 1 "很差" to 5 "非常满意". */
  level?: number;
  levelContent?: string;
  content?: string;
  /** JSON text of a list of tags. */
  tag?: string;
}
