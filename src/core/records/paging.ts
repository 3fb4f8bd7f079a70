/** Which page of a list is asked for. Pages count from 1; -1 items a page means all of them. */
export interface PageQuery {
  page?: number;
  itemsPerPage?: number;
}

export interface PagedRecords<T> {
  records?: T[];
  total?: number;
  pages?: number;
}
