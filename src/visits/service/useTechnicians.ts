/*
 * Reads the technicians from the settings flag, with names from the store.
 */
import { flags } from '@/foundation/state/flags';
import { useStored } from '@/storage/useStored';
import { namesOfStaff } from './jobs';
import { readTechnicians, type Technician } from './technicians';

/**
 * Shared, so the fallback stays the same array across renders.
 */
const NOBODY: readonly Technician[] = [];

/** The people who do the company's service jobs. */
export const useTechnicians = (): readonly Technician[] =>
  useStored((db) => readTechnicians(flags.app_technicians, namesOfStaff(db))) ?? NOBODY;
