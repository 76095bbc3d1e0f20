/*
 * Checks how one settings object becomes a list of technicians, and how the same object decides
 * whether a user leads, works alone or is a member.
 */
import { expect, it } from 'vitest';
import { eachTechnician, isMember, isTechnician, readTechnicians } from './technicians';

const NAMES: Readonly<Record<number, string>> = { 1: 'Ros', 2: 'Ali', 3: 'Mei', 4: 'Raj', 6: 'Tan' };
/**
 * 99 and 5 have no name, so they drop out of the list, while 6 has a name but is left out because
 * of its 0.
 */
const SETTING = { 1: { 1: '2', 2: 3, 5: 99 }, 2: 1, 4: [], 5: 1, 6: 0 };

it('lists leaders with their teams, and everyone individually', () => {
  const technicians = readTechnicians(SETTING, (id) => NAMES[id ?? 0]);
  const [ali, mei] = [
    { id: 2, name: 'Ali' },
    { id: 3, name: 'Mei' },
  ];
  expect(technicians).toEqual([
    { id: 1, name: 'Ros', members: [ali, mei] },
    ali,
    { id: 4, name: 'Raj', members: [] },
  ]);
  expect(eachTechnician(technicians)).toEqual([{ id: 1, name: 'Ros' }, ali, mei]);
  expect(readTechnicians('0', () => 'x')).toEqual([]);
});

it('distinguishes leaders, people who work alone, and members', () => {
  const people = [1, 2, 3, 4, 6, 7];
  expect(people.filter((id) => isTechnician(SETTING, id))).toEqual([1, 2, 4, 6]);
  // 2 is both a member of 1 and working alone, so it passes both checks.
  expect(people.filter((id) => isMember(SETTING, id))).toEqual([2, 3, 6]);
});
