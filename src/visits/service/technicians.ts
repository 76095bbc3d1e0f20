import type { NameOf } from './jobs';

/** Who does the company's service jobs, as its settings have it: leaders with their members, and others alone. */

export interface Technician {
  readonly id: number;
  readonly name: string;
  /** Of a leader; those of his people whom the phone knows. */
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

/** Everybody by himself, once; a leader without members has nobody to do the work. */
export const eachTechnician = (technicians: readonly Technician[]): readonly Technician[] => {
  const found = new Map<number, Technician>();
  for (const { id, name, members } of technicians) {
    if (members?.length !== 0) found.set(id, { id, name });
    for (const member of members ?? []) found.set(member.id, member);
  }
  return [...found.values()];
};

/** Leads others or works alone. */
export const isTechnician = (setting: unknown, me: number): boolean =>
  entriesOf(setting).some(([id]) => id === me);

/** Works for a leader: he sees his jobs, but orders and assigns none. */
export const isMember = (setting: unknown, me: number): boolean =>
  entriesOf(setting).some(([id, members]) =>
    Array.isArray(members) ? members.some((member) => Number(member) === me) : isNobody(members) && id === me,
  );
