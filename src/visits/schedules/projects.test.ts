/*
 * Checks how custom details are merged into a project's fields, and that unusable project texts
 * give an empty list.
 */
import { expect, it } from 'vitest';
import { projectFields, readProjects } from './projects';

it('shows all fields of a project, with the custom fields in their place', () => {
  const project = {
    ...{
      project_code: 'P1',
      project_desc: 'Chillers',
      project_value: 0,
      project_cost: 5,
      project_status: null,
    },
    project_details: '{"UDF_SITE_NO":"14","project_desc":"Big chillers","cust_code":""}',
  };
  // The description keeps its second place although the details replace its value, since
  // overwriting a key doesn't move it.
  expect(projectFields(project).map(({ label, value }) => `${label}: ${value}`)).toEqual([
    'PROJECT CODE: P1',
    'PROJECT DESC: Big chillers',
    'PROJECT VALUE: -',
    'PROJECT COST: 5',
    'PROJECT STATUS: -',
    'SITE_NO: 14',
    'CUST CODE: -',
  ]);
  expect(projectFields({ ...project, project_details: 'no JSON' })).toHaveLength(5);
});

// The last text is a proper list, but its project has no description.
it.each([null, '', '-1', 'x', '{}', '[{"project_code":"P1"}]'])('reads no projects from %s', (text) => {
  expect(readProjects(text)).toEqual([]);
});
