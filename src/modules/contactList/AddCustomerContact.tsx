/*
 * Lets a customer raise a demand with a title, a project and pictures. The form starts from the
 * customer's basic data, which also supplies the two read-only companies. On sending, the chosen
 * project id is turned back into its name and the pictures are reduced to their file paths. The
 * check names a missing 填报单位 before a missing 实施单位.
 */
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { type CustomerBasicInfo, LLApiService } from './api';

/**
 * The basic data is Partial because the form also opens when the server has none to give.
 */
interface Demand extends Partial<CustomerBasicInfo> {
  projectId?: string;
  title: string;
  urlPictures: Photo[];
}

/** The number under which the pictures of demands are filed. */
const DEMAND_PICTURES = '36';

/**
 * The customer's first project is chosen beforehand. Without basic data, spreading null adds
 * nothing and projectId stays undefined, so the required field asks for a choice.
 */
async function newDemand(): Promise<Demand> {
  const basic = await LLApiService.GetBasicInfo();
  return { ...basic, projectId: basic?.customerProjects?.[0]?.projectId, title: '', urlPictures: [] };
}

/** Raises a demand of the customer's. */
export default function AddCustomerContact() {
  return (
    <RecordForm<Demand>
      initial={newDemand}
      groups={[
        {
          fields: [
            { name: 'title', label: '标题名称', kind: 'text', required: '请输入标题名称' },
            {
              name: 'projectId',
              label: '项目名称',
              kind: 'choice',
              look: 'sheet',
              required: '请选择项目名称',
              // The default keeps the field working with an empty list when the basic data brought
              // no projects.
              options: ({ customerProjects = [] }) =>
                customerProjects.map(({ projectId, projectName }) => ({ value: projectId, label: projectName })),
            },
          ],
        },
        {
          title: '图像资料',
          fields: [
            {
              name: 'urlPictures',
              label: '图像资料',
              kind: 'photos',
              required: '请选择图像资料',
              // The upload answers with a filePath, the property that send reads from each entry
              // of urlPictures.
              upload: (photo) => LLApiService.UploadImgService(photo, { type: DEMAND_PICTURES, showLoading: false }),
            },
          ],
        },
        {
          fields: [
            { name: 'companyName', label: '填报单位', kind: 'text', readOnly: true },
            { name: 'implementCompanyName', label: '实施单位', kind: 'text', readOnly: true },
          ],
        },
      ]}
      check={({ companyName, implementCompanyName }) =>
        companyName ? (implementCompanyName ? undefined : '请确认实施单位') : '请确认填报单位'
      }
      submitText="提交"
      send={({ companyName, implementCompanyName, implementCompanyTenantId, customerProjects, ...demand }) =>
        LLApiService.CreateLiaison({
          projectId: demand.projectId!,
          implementCompanyTenantId: implementCompanyTenantId!,
          customerProject: customerProjects!.find(({ projectId }) => projectId === demand.projectId)!.projectName,
          companyName: companyName!,
          implementCompanyName: implementCompanyName!,
          title: demand.title,
          attachmentList: (demand.urlPictures as unknown as { filePath: string }[]).map(({ filePath }) => filePath),
        })
      }
      done={{
        toast: '创建联络单成功',
        list: () => void push('LLCustomerContactList'),
      }}
    />
  );
}
