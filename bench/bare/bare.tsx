import { Button, Checkbox, Form, Input } from 'antd-mobile';
import { createRoot } from 'react-dom/client';

/** A sign-in as React and the control kit draw it out of the box: the measure for the application's own start. */
createRoot(document.getElementById('root')!).render(
  <Form
    footer={
      <Button block color="primary" type="submit">
        登录
      </Button>
    }
  >
    <Form.Header>您好</Form.Header>
    <Form.Item name="account" label="账号">
      <Input placeholder="请输入账号" />
    </Form.Item>
    <Form.Item name="password" label="密码">
      <Input type="password" placeholder="请输入密码" />
    </Form.Item>
    <Form.Item name="agreed">
      <Checkbox>我已阅读并同意用户协议</Checkbox>
    </Form.Item>
  </Form>,
);
