import { Component, type ReactNode } from 'react';

interface PartProps {
  /** Draws it; called in here, so that what it throws stays in here. */
  children: () => ReactNode;
}

/** A boundary catches only what lies below it. */
const Drawn = ({ children }: PartProps) => children();

/** A row, a card or a widget that fails alone: one odd answer costs what it draws, never the page. */
export class Part extends Component<PartProps, { broken: boolean }> {
  override state = { broken: false };

  static getDerivedStateFromError = () => ({ broken: true });

  override componentDidCatch(error: unknown) {
    console.error('a part of the screen could not be drawn', error);
  }

  /** Drawn anew it may hold another answer. */
  override componentDidUpdate({ children }: PartProps) {
    if (this.state.broken && children !== this.props.children) this.setState({ broken: false });
  }

  override render() {
    return this.state.broken ? (
      <p className="type-15 rounded-l bg-card p-4 text-soft">这一项暂时无法显示</p>
    ) : (
      <Drawn>{this.props.children}</Drawn>
    );
  }
}
