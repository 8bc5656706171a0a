/** What the application keeps and asks for, in short; the whole documents stand at the addresses of `AppConfig`. */
export const POLICY_CN = `我们只收集办公所必需的信息：

1. 账号信息：姓名、工号、手机号和部门，用来确认您的身份。
2. 位置信息：只在打卡、外勤签到，以及您打开定位上报时使用。
3. 照片和文件：只在您拍摄或选择后上传，例如头像和申请附件。
4. 设备标识：用来识别您常用的手机，保护账号安全。

这些信息由您所在的企业管理，不会用于广告。您可以随时在手机设置里收回定位、相机和通知权限；相应功能将无法使用，其他功能不受影响。`;

/**
 * Says in English what POLICY_CN says in Chinese, with the same four points in the same order, so
 * a change to one text has to be made in the other as well. The line breaks and blank lines belong
 * to the string.
 */
export const POLICY_EN = `We only collect what office work needs:

1. Account: your name, staff number, mobile number and department, to know who you are.
2. Location: only when you clock in, sign in on field work, or have switched position reports on.
3. Photos and files: only those that you take or choose, such as your photo or an attachment.
4. Device id: to recognise your usual phone and protect your account.

Your company manages this information, and none of it is used for advertising. You can withdraw the permissions for location, camera and notifications in your phone's settings at any time; only the features that need them stop working.`;
