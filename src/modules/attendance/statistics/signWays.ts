/** The ways in which a punch was made, by the server's numbers. */
const labels: Record<number, string> = {
  0: 'wifi打卡',
  3: 'TCP',
  4: '人脸识别',
  5: 'APP考勤',
  6: 'APP外勤',
  9: '申请补卡',
  11: '二维码考勤',
  12: '员工卡考勤',
  13: '管理员补签',
  14: 'GPS定位打卡',
};
/** The words for a way of punching; none for a number that isn't in use. */
export const signWayLabel = (signWay: number) => labels[signWay] ?? '';
export const isFieldSign = (signWay: number) => Number(signWay) === 6;
