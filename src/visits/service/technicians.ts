import { NO } from '@/foundation/constants/values';
import { entriesOf } from '@/foundation/helper/entriesOf';
import type { NameOf } from './jobs';

/**
 * The people who do service jobs, from the company's settings: leaders with their members, and individuals.
 */

export interface Technician {
  readonly id: number;
  readonly name: string;
  /** Only set for leaders. Members unknown to the phone are left out. */
  readonly members?: readonly Technician[];
}

type Setting = readonly (readonly [leader: number, members: readonly unknown[] | string])[];

/** For people who work alone, the members are a text instead of a list. */
const leadersIn = (setting: unknown): Setting =>
  typeof setting === 'object' && setting !== null
    ? Object.entries(setting).map(([id, members]) => [Number(id), entriesOf(members) ?? String(members)])
    : [];

const named = (nameOf: NameOf, id: number): Technician[] => {
  const name = nameOf(id);
  return name === undefined ? [] : [{ id, name }];
};

const isNobody = (members: Setting[number][1]): boolean => members === NO;

export const readTechnicians = (setting: unknown, nameOf: NameOf): readonly Technician[] =>
  leadersIn(setting).flatMap(([id, members]) => {
    if (isNobody(members)) return [];
    const [technician] = named(nameOf, id);
    if (!technician || typeof members === 'string') return technician ?? [];
    return { ...technician, members: members.flatMap((member) => named(nameOf, Number(member))) };
  });

/** Lists each person once. Leaders without members are left out, because nobody could do the job. */
export const eachTechnician = (technicians: readonly Technician[]): readonly Technician[] => {
  const found = new Map<number, Technician>();
  for (const { id, name, members } of technicians) {
    if (members?.length !== 0) found.set(id, { id, name });
    for (const member of members ?? []) found.set(member.id, member);
  }
  return [...found.values()];
};

/** Whether the user leads a team or works alone. */
export const isTechnician = (setting: unknown, me: number): boolean =>
  leadersIn(setting).some(([id]) => id === me);

/** Whether the user works for a leader. Members see their jobs, but can't request or assign any. */
export const isMember = (setting: unknown, me: number): boolean =>
  leadersIn(setting).some(([id, members]) =>
    typeof members === 'string'
      ? isNobody(members) && id === me
      : members.some((member) => Number(member) === me),
  );
