/** A person as the pickers show them and hand them over. */
export interface PickedPerson {
  id: string;
  realName: string;
  /** Path of the photo, relative to the picture server. */
  image?: string | null;
  position?: string;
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
