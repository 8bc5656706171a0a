import { picture } from '../base/pictures';
import { backEnd, refuse } from '../base/sandbox';

/** The file service: whoever holds its key may store and fetch. The phones hold none, the server adds it. */
const files = backEnd('files', { wrap: (answer) => answer, refusal: (message) => ({ success: false, message }) });

files.open.post('/dbfile/allowAnyBase/UploadFormFile', '', ({ files: [file] }) => {
  if (!file) return refuse('没有收到文件');
  return { success: true, data: { blobFileId: file.path, fileName: file.name } };
});

files.open.get('/dbfile/allowAnyBase/GetBlobByName', 'fileRecordId', ({ company, args }) =>
  picture(company, args.fileRecordId),
);
