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

type Setting = readonly (readonly [leader: number, members: unknown])[];

const entriesOf = (setting: unknown): Setting =>
  typeof setting === 'object' && setting !== null
    ? Object.entries(setting).map(([id, members]) => [Number(id), members])
    : [];

const named = (nameOf: NameOf, id: number): Technician[] => {
  const name = nameOf(id);
  return name === undefined ? [] : [{ id, name }];
};

const isNobody = (value: unknown): boolean => String(value) === '0';

export const readTechnicians = (setting: unknown, nameOf: NameOf): readonly Technician[] =>
  entriesOf(setting).flatMap(([id, members]) => {
    if (isNobody(members)) return [];
    const [technician] = named(nameOf, id);
    if (!technician || !Array.isArray(members)) return technician ?? [];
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
  entriesOf(setting).some(([id]) => id === me);

/** Whether the user works for a leader. Members see their jobs, but can't request or assign any. */
export const isMember = (setting: unknown, me: number): boolean =>
  entriesOf(setting).some(([id, members]) =>
    Array.isArray(members) ? members.some((member) => Number(member) === me) : isNobody(members) && id === me,
  );
