import { CircleUserRound } from 'lucide-react';
import { ThirdApiService } from '@/api/ThirdApiService';
import { askPhoto } from '@/components/form/askFiles';
import { CardPhoto } from '@/components/form/CardPhoto';
import { RecordForm } from '@/components/form/RecordForm';
import { sayUnread } from '@/components/form/sayUnread';
import type { Done } from '@/components/form/ways';
import { base64Of } from '@/utils/base64';
import { ToastUtils } from '@/utils/toast';
import { FKApiService, type Visitor } from '../api';

interface VisitorDraft<One> {
  /** Whom the form changes, as they stand. */
  visitor?: One;
  userName: string;
  phoneNumber: string;
  role: string;
  idCard: string;
  idCardImg: string;
  /** A photo of the card that was just taken. */
  photo?: File;
  /** The name that stood there before the card's own took its place. */
  formerName?: string;
}

const draftOf = <One extends Visitor>(visitor?: One): VisitorDraft<One> => ({
  visitor,
  userName: visitor?.userName ?? '',
  phoneNumber: visitor?.phoneNumber ?? '',
  role: visitor?.role ?? '',
  idCard: visitor?.idCard ?? '',
  idCardImg: visitor?.idCardImg ?? '',
});

/** Stores the photo. What could not be stored doesn't stay in sight as if it had been. */
async function store(photo: File) {
  const form = new FormData();
  form.append('file', photo);
  try {
    return { idCardImg: await FKApiService.UploadIDCard(form, { showLoading: false }) };
  } catch {
    return { photo: undefined };
  }
}

/** Reads the name and the number on it. Without them nothing stays: what was typed may be another person's. */
async function read(photo: File) {
  const image = await base64Of(photo);
  const reading = ToastUtils.loading('识别中…', 0);
  try {
    const { name = '', num = '' } = await ThirdApiService.ocrIdcard(image, true);
    if (!name && !num) throw new Error('an empty card');
    return { userName: name, idCard: num };
  } catch (error) {
    return sayUnread(error) ? { userName: '', idCard: '' } : {};
  } finally {
    ToastUtils.remove(reading);
  }
}

interface VisitorFormProps<One> {
  /** Whom the form changes; a function loads them as they are now. */
  visitor?: One | (() => Promise<One>);
  title: string;
  /** Gets what was entered, and whom it changes. */
  send: (entered: Omit<VisitorDraft<One>, 'photo' | 'formerName' | 'visitor'>, visitor?: One) => Promise<unknown>;
  done: Done<VisitorDraft<One>>;
}

/** A visitor with their identity card: a photo of it fills in the name and the number. */
export const VisitorForm = <One extends Visitor>({ visitor, title, send, done }: VisitorFormProps<One>) => (
  <RecordForm<VisitorDraft<One>>
    changes
    initial={typeof visitor === 'function' ? async () => draftOf(await visitor()) : draftOf(visitor)}
    groups={[
      {
        title,
        fields: [
          {
            name: 'userName',
            label: '姓名',
            kind: 'text',
            placeholder: '填写姓名',
            required: '请输入姓名',
            also: () => ({ formerName: undefined }),
          },
          { name: 'phoneNumber', label: '手机', kind: 'phone', placeholder: '填写手机', required: '请输入手机' },
          { name: 'role', label: '岗位', kind: 'text', placeholder: '填写岗位' },
          { name: 'idCard', label: '证件号码', kind: 'text', placeholder: '填写证件号码' },
        ],
      },
      {
        fields: [
          {
            name: 'photo',
            label: '身份证',
            kind: 'custom',
            draw: ({ photo, idCardImg, userName, formerName }, set) => (
              <>
                {formerName && userName && formerName !== userName && (
                  <p role="status" className="type-15 mb-3 rounded-m bg-picked px-3 py-2">
                    姓名已按身份证改为“{userName}”，原来填的是“{formerName}”
                  </p>
                )}
                <CardPhoto
                  name="身份证人像面"
                  icon={CircleUserRound}
                  retake="platform.click_remake_face_tips"
                  photo={photo ?? (idCardImg ? { url: idCardImg } : undefined)}
                  onPress={async () => {
                    const taken = await askPhoto();
                    if (taken) set(taken);
                  }}
                />
              </>
            ),
          },
        ],
      },
    ]}
    onChange={({ photo, userName, formerName }, patch, changed) => {
      if (changed !== 'photo' || !photo) return;
      patch({ formerName: userName || formerName });
      patch(store(photo));
      patch(read(photo));
    }}
    submitText="platform.save_btn"
    send={({ photo: _, formerName: __, visitor, ...entered }) => send(entered, visitor)}
    done={done}
  />
);
