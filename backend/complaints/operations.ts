/*
 * Joins both lists of complaint operations into one, with those from complaints.ts first.
 */
import type { Operation } from '../api/operation';
import { complaintOperations } from './complaints';
import { houseComplaintOperations } from './houseComplaints';

export const operations: Operation[] = [...complaintOperations, ...houseComplaintOperations];
