import { taken } from '@/api/ApiException';
import { client } from '@/api/client';
import { AppConfig } from '@/config/AppConfig';

/** The address is relative to the liaison back end. */
interface LiaisonPicture {
  url: string;
}

/** Development's answer to one problem of a demand. */
export interface LiaisonReply {
  demandName: string;
  /** The `typeValue` of a `DemandType`, as it is sent. */
  demandType: number;
  /** The same, as it comes back. */
  demandTypeValue?: number;
  demandTypeName?: string;
  replyComments: string;
  /** How long it takes, in free words. */
  workTimeString: string;
  /** Hours, as a decimal text. */
  workTime: string;
  assignToId: string;
  assignToName: string;
}

/** A customer's demand on its way to development, to the business staff and back. */
export interface LiaisonSheet {
  liaisonId: string;
  code: string;
  title: string;
  companyName: string;
  implementCompanyName?: string;
  projectId?: string;
  projectName?: string;
  /** How development sees it, and how the customer does: `states.ts`. */
  status?: number;
  customerStatus?: number;
  /** The customer has signed the answer. */
  isSign?: boolean;
  signPictureUrl?: string | null;
  createTime: string;
  submitTime?: string | null;
  demandAuditTime?: string | null;
  endTime?: string | null;
  workTime?: number;
  assignToNameList?: string[] | null;
  demandPictureList?: LiaisonPicture[] | null;
  liaisonDemandHandleList?: LiaisonReply[] | null;
  /** What the business staff said: 2 passed, 1 not passed, nothing before they have looked. */
  auditOpinion?: number | null;
  auditRemarks?: string | null;
  auditTime?: string | null;
}

export interface DemandType {
  typeName: string;
  typeValue: number;
}

/** Who the signed-in customer speaks for. */
export interface CustomerBasicInfo {
  companyName: string | null;
  implementCompanyName: string | null;
  implementCompanyTenantId: string;
  customerProjects: { projectId: string; projectName: string }[];
}

/** The only way in which sheets are filled in here. */
const fillingMode = 0;

const { get, load, list, post, loadAll } = client({
  baseUrl: AppConfig.CONTACT_BASE_URL,
  pageFields: ['Page', 'Rows'],
});

const createLiaison = post<{
  projectId: string;
  implementCompanyTenantId: string;
  customerProject: string;
  companyName: string;
  implementCompanyName: string;
  title: string;
  fillingMode: number;
  attachmentList: string[];
}>('/api/Liaison/CreateLiaison');
const rejectDemand = post<{ liaisonId: string; fillingMode: number }>('/api/Liaison/RejectDemand');
const reply = post<{ liaisonId: string; fillingMode: number; replies: LiaisonReply[] }>(
  '/api/Liaison/CreateOrUpdateReplyByDev',
);
const upload = post<FormData, { filePath: string }[] | null>('/api/Liaison/Upload');

export const LLApiService = {
  GetAllPagingBasicToCustomer: list<object, LiaisonSheet>('/api/Liaison/GetAllPagingBasicToCustomer'),
  GetAllPagingBasicToDev: list<{ Status: number }, LiaisonSheet>('/api/Liaison/GetAllPagingBasicToDev'),
  GetDetailedToCustomer: get<{ LiaisonId: string }, LiaisonSheet | null>('/api/Liaison/GetDetailedToCustomer'),
  GetDetailedToDev: get<{ LiaisonId: string }, LiaisonSheet | null>('/api/Liaison/GetDetailedToDev'),
  GetBasicInfo: load<CustomerBasicInfo | null>('/api/Customer/GetBasicInfo'),
  GetDemandTpye: loadAll<DemandType>('/api/Liaison/GetDemandTpye'),
  CreateLiaison: (sheet: Omit<Parameters<typeof createLiaison>[0], 'fillingMode'>) =>
    createLiaison({ ...sheet, fillingMode }),
  ConfirmAndSignLiaison: post<{ liaisonId: string; signPictureUrl: string; projectId?: string; projectName?: string }>(
    '/api/Liaison/ConfirmAndSignLiaison',
  ),
  RejectDemand: ({ liaisonId }: LiaisonSheet) => rejectDemand({ liaisonId, fillingMode }),
  CreateOrUpdateReplyByDev: (liaisonId: string, replies: LiaisonReply[]) => reply({ liaisonId, fillingMode, replies }),
  ApproveAndCC: post<{ liaisonId: string; auditOpinion: 1 | 2; auditRemarks: string }>('/api/Liaison/ApproveAndCC'),

  /** Stores a picture and answers where it lies; demands name their pictures' `type`, signatures none. */
  async UploadImgService(picture: File, { type, ...options }: { type?: string; showLoading?: boolean } = {}) {
    const form = new FormData();
    if (type) form.append('type', type);
    form.append('ImgFiles', picture);
    const [stored] = (await upload(form, { ...options, harmless: true })) ?? [];
    return taken(stored, '图片没有存上，请再试一次');
  },
};
