/*
 * Edits the robot's name and picture with a live preview. The stored values come from the server
 * when the form loads, and the preview is drawn from the form's current values. Saving posts the
 * name and a newly picked file, then hands the server's answer to `rebotInfo`.
 */
import { Card } from '@/components/Card';
import { pickCroppedPhoto } from '@/components/form/cropPhoto';
import { onePicture } from '@/components/form/onePicture';
import { RecordForm } from '@/components/form/RecordForm';
import { usePhotoUrl } from '@/components/form/usePhotoUrl';
import { translate } from '@/translations';
import { object2FormData } from '@/utils/ComUtils';
import { WBApiService } from '../api';
import { Theirs } from '../conversation/Bubbles';
import { greeting, rebotInfo } from '../conversation/robot';

/**
 * `imgUrl` is the stored picture and serves the preview alone; `picture` is the file that gets
 * sent.
 */
interface Look {
  name: string;
  imgUrl?: string | null;
  /** A new one. */
  picture?: File;
}

/**
 * Width and height are equal, so the crop is square.
 */
const pickFace = () =>
  pickCroppedPhoto({ title: '设置头像', yes: translate('food.complete_button'), width: 300, height: 300 });

/** The robot that greets whoever reports a fault: its name and its picture. */
export default function TetRobot() {
  return (
    <RecordForm<Look>
      changes
      initial={async () => {
        // Where the server has no robot yet, the empty object gives a blank name and no picture
        // instead of an error.
        const { name = '', imageUrl: imgUrl } = (await WBApiService.GetRobot()) ?? {};
        return { name, imgUrl };
      }}
      top={({ picture, imgUrl }) => <Preview picture={picture} stored={imgUrl} />}
      groups={[
        {
          title: '机器人设置',
          fields: [{ name: 'name', label: '称呼', kind: 'text', placeholder: '请输入默认名称' }],
        },
        onePicture({ title: '头像', pick: pickFace }),
      ]}
      submitText="platform.save_btn"
      send={async ({ name, picture }) => {
        // Without a new picture `imgFile` is undefined; the stored path isn't sent back.
        const robot = await WBApiService.SetRobot(object2FormData({ name, imgFile: picture }));
        // Keeps what the server answered and not what was typed. It is awaited, so `send` ends
        // only when this is done too.
        await rebotInfo.save(robot);
      }}
      done={{ toast: '维修机器人已保存', list: 'nowhere' }}
    />
  );
}

/**
 * Gets the new file and the stored path separately, because a file needs a URL before it can be
 * shown.
 */
const Preview = ({ picture, stored }: { picture?: File; stored?: string | null }) => {
  // Called even without a picture, since a hook must run on each render.
  const taken = usePhotoUrl(picture);
  // A newly picked file wins over the stored picture.
  const face = picture ? taken : stored;
  // Only the first two greetings are shown, for an example code, and the first of them is marked
  // `first`.
  return (
    <Card title="预览">
      <div className="flex flex-col gap-2">
        {greeting('ZS-0217')
          .slice(0, 2)
          .map((words, place) => (
            <Theirs key={place} first={!place} face={face}>
              {words}
            </Theirs>
          ))}
      </div>
    </Card>
  );
};
