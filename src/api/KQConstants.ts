/** The names that the attendance server and its clients share; they are sent and compared exactly as written. */
export const KQConstants = {
  /** Kinds of applications. */
  MESSAGE_STATE_AskForLeave: 'Proposal',
  MESSAGE_STATE_WorkOvertime: 'OverWork',
  MESSAGE_STATE_WorkOutside: 'Out',
  MESSAGE_STATE_WorkOutside_Supplement: 'OutSign',
  MESSAGE_STATE_BusinessTrip: 'Trip',
  MESSAGE_STATE_DayRecord: 'DayRecord',
  MESSAGE_STATE_ReturnWork: 'ReturnWork',
  /** States of an application. */
  MESSAGE_STATE_Throught: 'Passed',
  MESSAGE_STATE_NotThrought: 'Nopass',
  MESSAGE_STATE_Wait: 'Waiting',
  MESSAGE_STATE_Invalid: 'Invalid',
  MESSAGE_STATE_Waiting_Invalid: 'WaitingInvalid',
  MESSAGE_STATE_Waiting_Guarantee: 'Guarantee',
  MESSAGE_STATE_Have_Guarantee: 'HaveGuarantee',
  /** Kinds of overtime. */
  Work_Over_Time_For_Workingday: 'Workingday',
  Work_Over_Time_For_Weekend: 'Weekend',
  Work_Over_Time_For_Legalholiday: 'Legalholiday',
  /** Why a position is reported. */
  uploadPositionSourceType: { 1: '外勤打卡', 2: '外勤补签', 3: '考勤打卡', 4: '考勤补签' },
  /** What a field sign-in is for. */
  WORK_OUT_SIDE_MODE: { task: '任务模式', customer: '客户模式', afterSales: '售后模式' },
} as const;

export type ApplicationKind = 'Proposal' | 'OverWork' | 'Out' | 'Trip' | 'OutSign' | 'DayRecord' | 'ReturnWork';
export type ApplicationState =
  'Passed' | 'Nopass' | 'Waiting' | 'Invalid' | 'WaitingInvalid' | 'Guarantee' | 'HaveGuarantee';
