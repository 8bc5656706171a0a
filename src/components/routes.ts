/*
 * Lists the shared screens by route name, each with a title and a function that imports its
 * module. The first type argument of `route` is what the opener hands over, the second what the
 * screen answers with; the viewers declare no second one. The table is plain data: it opens
 * nothing itself, and hooks such as `usePeoplePicker` ask for a screen by its key here.
 */
import { route } from '@/navigation/route';
import type { DepartmentNode, PickedPerson } from '@/utils/people';

/** The screens that many features open: pickers, viewers, the scanner, the signature. */
export const routes = {
  SelectPersonnelRoles: route<{ chosen?: PickedPerson[] } | undefined, PickedPerson[]>({
    title: '选择人员',
    // The module loads when this function is called, not when the table is read. A static import
    // would pull the code of the screen into everything that imports the table.
    screen: () => import('./pickers/SelectPersonnelRoles'),
  }),
  PersonnelRolesSelectedList: route<{ people: PickedPerson[] }, PickedPerson[]>({
    title: '已选择的人员',
    screen: () => import('./pickers/PersonnelRolesSelectedList'),
    example: { people: [{ id: '1', realName: '林晓梅' }] },
  }),
  PGDeptTree: route<
    | {
        /**
         * `usePeoplePicker` sends one of two types: with the one for many it fills
         * `groupPropleList`, with the one for a single person `selectedPersonItem`, which is
         * undefined when nobody was chosen yet.
         */
        type?: string;
        groupPropleList?: PickedPerson[];
        selectedPersonItem?: PickedPerson;
        selectedAuditPerson?: PickedPerson;
      }
    | undefined,
    PickedPerson[]
  >({ title: '选择部门', screen: () => import('./pickers/PGDeptTree') }),
  PGSelectedDispatchManList: route<
    { item: DepartmentNode; title?: string; selectedPersonItem?: PickedPerson; selectedAuditPerson?: PickedPerson },
    PickedPerson[]
  >({
    title: '选择人员',
    screen: () => import('./pickers/PGSelectedDispatchManList'),
    example: { item: { id: 'D11', text: '装配三车间' } },
  }),
  PGMutilSelectedDispatchManList: route<
    { item: DepartmentNode; groupPropleList: PickedPerson[]; title?: string },
    PickedPerson[]
  >({
    title: '选择人员',
    // Unlike in `PGDeptTree`, the chosen people are required here, so an opener with nobody chosen
    // passes an empty list, as the example does.
    screen: () => import('./pickers/PGMutilSelectedDispatchManList'),
    example: { item: { id: 'D11', text: '装配三车间' }, groupPropleList: [] },
  }),
  FSDepartmentTree: route<undefined, DepartmentNode>({
    title: '选择部门',
    // Answers one department, not a list of people, so it doesn't fit as `from` in
    // `usePeoplePicker`.
    screen: () => import('./pickers/FSDepartmentTree'),
  }),
  ImageViewerScreen: route<{ images: { url: string }[]; index?: number }>({
    title: '图片浏览',
    header: false,
    screen: () => import('./viewers/ImageViewerScreen'),
    example: { images: [{ url: '/samples/business-license.svg' }, { url: '/samples/id-card-front.svg' }] },
  }),
  VideoViewerScreen: route<{ videoUrl: string; index?: number }>({
    title: '视频浏览',
    screen: () => import('./viewers/VideoViewerScreen'),
    example: { videoUrl: '/samples/packing.mp4' },
  }),
  VideoPlayerScreen: route<{ videoUrl: string; title?: string }>({
    title: '视频浏览',
    header: false,
    screen: () => import('./viewers/VideoPlayerScreen'),
    example: { videoUrl: '/samples/packing.mp4', title: '包装线操作演示' },
  }),
  /** `fileType` is the suffix with its dot, such as ".pdf". */
  FilePreviewScreen: route<{ fileUrl: string; fileName: string; fileType: string }>({
    title: '文件预览',
    screen: () => import('./viewers/FilePreviewScreen'),
    example: { fileUrl: '/samples/shift-notes.txt', fileName: '交接班记录.txt', fileType: '.txt' },
  }),
  PDFViewer: route<{ pdfSource: { uri: string }; title?: string }>({
    title: 'PDF 查看器',
    screen: () => import('./viewers/PDFViewer'),
    example: { pdfSource: { uri: '/samples/leave-rules.pdf' }, title: '请假制度' },
  }),
  SignatureCapture: route<undefined, File>({
    title: '签名',
    header: false,
    screen: () => import('./signature/SignatureCapture'),
  }),
  /** Answers with the text of the code. */
  BarcodeScanner: route<undefined, string>({
    title: '扫码',
    header: false,
    // `ScanView` draws its own title and back key over the camera picture, hence no header.
    screen: () => import('./scanner/BarcodeScanner'),
  }),
};
