/** A person as the pickers show them and hand them over. */
export interface PickedPerson {
  id: string;
  realName: string;
  /** Path of the photo, relative to the picture server. */
  image?: string | null;
  position?: string;
  departmentName?: string;
  phoneNumber?: string;
}

/** What stands under somebody's name: a large company has a dozen who share it. */
export const whoExactly = ({
  position,
  departmentName,
  phoneNumber,
}: Pick<PickedPerson, 'position' | 'departmentName' | 'phoneNumber'>) =>
  [position, departmentName, phoneNumber && `尾号 ${phoneNumber.slice(-4)}`].filter(Boolean).join(' · ');

/** The names that several of them share. */
export function sharedNames(names: (string | undefined)[]) {
  const known = new Set<string | undefined>();
  return new Set(names.filter((name) => known.has(name) || !known.add(name)));
}

/** A department with those below it. */
export interface DepartmentNode {
  id: string;
  text: string;
  children?: DepartmentNode[];
}

/** A right of the signed-in user. */
export interface Permission {
  name: string;
}
