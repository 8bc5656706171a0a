import { randomUUID } from 'node:crypto';
import { people } from './people';

export type Role = 'employee' | 'leader' | 'administrator';

/** The company's days are those of its place, wherever the server stands. */
process.env.TZ ??= 'Asia/Shanghai';

export interface Department {
  id: string;
  text: string;
  parentId?: string;
}

export interface Person {
  userGuid: string;
  /** The account name. */
  number: string;
  realName: string;
  phoneNumber: string;
  departmentId: string;
  position: string;
  role: Role;
  /** The tenants that the account belongs to. */
  tenants: number[];
  password: string;
  /** Path of the photo, below the picture server. */
  image?: string;
}

export const tenants = [
  {
    tenantID: 1,
    tenantGuID: '6f1c2a50-0000-4000-8000-000000000001',
    name: '启衡精密',
    abbreviation: '启衡精密 苏州二厂',
  },
  {
    tenantID: 2,
    tenantGuID: '6f1c2a50-0000-4000-8000-000000000002',
    name: '启衡物流',
    abbreviation: '启衡物流 太仓仓',
  },
];

export const departments: Department[] = [
  { id: 'D0', text: '启衡精密' },
  { id: 'D1', text: '制造部', parentId: 'D0' },
  { id: 'D11', text: '装配三车间', parentId: 'D1' },
  { id: 'D12', text: '注塑车间', parentId: 'D1' },
  { id: 'D2', text: '销售一部', parentId: 'D0' },
  { id: 'D3', text: '人事行政部', parentId: 'D0' },
  { id: 'D4', text: '质量部', parentId: 'D0' },
];

/** A sample company: people, files and whatever the features keep. It lives as long as the server runs. */
export class Company {
  readonly people: Person[] = people();
  readonly revokedTokens = new Set<string>();
  private readonly states = new Map<string, unknown>();
  private readonly files = new Map<string, File>();
  private lastId = 1000;
  private byId = new Map<string, Person>();

  constructor(readonly name: string) {}

  nextId = () => String(++this.lastId);

  /** Somebody by their id, which all features ask for all the time. */
  person = (userGuid: string) => {
    if (this.byId.size !== this.people.length) this.byId = new Map(this.people.map((each) => [each.userGuid, each]));
    return this.byId.get(userGuid);
  };

  /** The department and everything below it. */
  departmentsBelow(id: string): string[] {
    return [
      id,
      ...departments.filter((each) => each.parentId === id).flatMap((each) => this.departmentsBelow(each.id)),
    ];
  }

  /** The person's guid by the account name, for the samples. */
  guidOf = (number: string) => this.people.find((person) => person.number === number)?.userGuid ?? '';

  departmentName = (person: Person) => departments.find((each) => each.id === person.departmentId)?.text ?? '';

  /** Whether `leader` leads `person`: administrators lead everybody, leaders their department. */
  leads(leader: Person, person: Person) {
    if (leader.role === 'administrator') return true;
    return leader.role === 'leader' && this.departmentsBelow(leader.departmentId).includes(person.departmentId);
  }

  /** What a feature keeps, made when it is first asked for. */
  state<State>(name: string, make: () => State): State {
    if (!this.states.has(name)) this.states.set(name, make());
    return this.states.get(name) as State;
  }

  async keepFile(file: File) {
    const path = `${randomUUID()}/${encodeURIComponent(file.name)}`;
    this.files.set(path, new File([await file.arrayBuffer()], file.name, { type: file.type }));
    return path;
  }

  /** Puts a file at a path of the caller's choosing, such as a sample's picture. */
  putFile(path: string, file: File) {
    this.files.set(path, file);
    return path;
  }

  file = (path: string) => this.files.get(path);
}

const companies = new Map<string, Company>();

/** The company that a request means; each test names one of its own. */
export function companyOf(name: string | null | undefined): Company {
  const key = name || process.env.SANDBOX_COMPANY || 'demo';
  const company = companies.get(key) ?? new Company(key);
  companies.set(key, company);
  return company;
}
