import { demoId } from './demo-id';

export const organization = { id: demoId('org', 1), name: 'Okafor & Lindqvist' };

export interface Department {
  id: string;
  name: string;
  parentId?: string;
}

const department = (number: number, name: string, parent?: number): Department => ({
  id: demoId('dpt', number),
  name,
  parentId: parent ? demoId('dpt', parent) : undefined,
});

export const sales = department(2, 'Sales');

export const departments = [
  department(1, 'Management'),
  sales,
  department(3, 'Vertrieb Süd', 2),
  department(4, 'Field sales', 2),
  department(5, 'Trade fairs', 4),
  department(6, 'Engineering'),
  department(7, 'Mobile', 6),
  department(8, '人事部'),
];

/** The department and all above it, the topmost first. */
export function departmentPath(id?: string): Department[] {
  const found = departments.find((one) => one.id === id);
  return found ? [...departmentPath(found.parentId), found] : [];
}
