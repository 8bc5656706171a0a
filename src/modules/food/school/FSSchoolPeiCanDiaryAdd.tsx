/*
 * Collects the diary of a meal eaten with a class and posts it as form data. RecordForm keeps the
 * draft as a Diary, `send` reshapes it for SchoolApi.AddPeiCanDiary, and `done` holds the toast
 * and the way on to FSHomeSchoolCircle.
 */
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { object2FormData } from '@/utils/ComUtils';
import { companyToday } from '@/utils/companyTime';
import type { DepartmentNode } from '@/utils/people';
import { SchoolApi } from './api';

interface Diary {
  workDate?: string;
  /**
   * Only the id of this node is sent, as departmentId; the node itself is taken out before the
   * rest of the draft is spread into the request.
   */
  selectedDeptItem?: DepartmentNode;
  content?: string;
  /**
   * Required, and sent under the name Files, so it too is kept out of the spread.
   */
  pictures?: Photo[];
  suggestion?: string;
}

/** Whoever has eaten with a class tells its parents, and the school alone what could be better. */
export default function FSSchoolPeiCanDiaryAdd() {
  return (
    <RecordForm<Diary>
      initial={{}}
      groups={[
        {
          fields: [
            { name: 'workDate', label: '陪餐日期', kind: 'date', max: () => companyToday() },
            { name: 'selectedDeptItem', label: '班级', kind: 'department' },
          ],
        },
        {
          fields: [
            {
              name: 'content',
              label: '陪餐记录',
              kind: 'memo',
              required: true,
              placeholder: '可以记录陪餐经过，这些内容会展示给学生家长。',
            },
          ],
        },
        { fields: [{ name: 'pictures', label: '陪餐图片', kind: 'photos', required: true }] },
        {
          fields: [
            {
              name: 'suggestion',
              label: '陪餐建议（非必填）',
              kind: 'memo',
              placeholder: '可以记录用餐建议，例如伙食搭配等。这部分内容仅学校管理方可以查看。',
            },
          ],
        },
      ]}
      submitText="attendance.submit_button"
      send={({ selectedDeptItem, pictures, ...diary }) =>
        SchoolApi.AddPeiCanDiary(object2FormData({ ...diary, departmentId: selectedDeptItem?.id, Files: pictures }))
      }
      done={{ toast: '提交成功', list: () => void push('FSHomeSchoolCircle') }}
    />
  );
}
