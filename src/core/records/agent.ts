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

/** An agent with whom the customer chats. */
export interface AgentContact {
  agentGuid?: string;
  /** The IM account. */
  agentAccountGuid?: string;
  agentName?: string;
  nickName?: string;
  agentAvatar?: string;
  agentMobile?: string;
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

/** A shop as a city's back office names it. */
export interface BackOfficeDepartment {
  id?: string;
  name?: string;
}

/** A customer's rating of an agent's service, or a service that still waits for one. */
export interface AgentServiceComment {
  guid?: string;
  /** 0 may be rated, 1 rated, 2 too late. */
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
  /** The name of the service. */
  type?: string;
  agentName?: string;
  agentAvatar?: string;
  departmentName?: string;
}

/** An agent with the services they gave the customer. */
export interface AgentServiceGroup {
  agentDto?: Agent;
  serviceCommentAgentVos?: AgentServiceComment[];
}

export interface ServiceRating extends Pick<AgentServiceComment, 'guid' | 'level' | 'tag' | 'content'> {
  /** The service's `typeCode`. */
  type?: number;
}

/** An agent whose code the customer entered. `guid` is the binding's, `agentGuid` the agent's. */
export interface BoundAgent extends Agent {
  agentName?: string;
  city?: string;
}

/** What a customer said of a viewing with an agent. */
export interface ViewingComment {
  customerCover?: string;
  mobile?: string;
  appointEndDate?: string;
  remark?: string;
  /** JSON text of a list of tags. */
  marks?: string;
  score?: number;
}

/** The agent on duty for rentals nearby, with the customers who have asked. */
export interface WatchingAgent extends Agent {
  customerAvatars?: string[];
  watchingCount?: number;
}
