import { Component, type ReactNode } from 'react';

interface FailureGuardProps {
  /** What is drawn: after a failure, something else gets an attempt of its own. */
  of?: unknown;
  fallback: ReactNode;
  children: ReactNode;
}

interface Attempt {
  of: unknown;
  hasFailed: boolean;
}

/** Draws the fallback in place of what can't be drawn. Without it, the whole window would go. */
export class FailureGuard extends Component<FailureGuardProps, Attempt> {
  override state: Attempt = { of: this.props.of, hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });
  static getDerivedStateFromProps = ({ of }: FailureGuardProps, last: Attempt) =>
    of === last.of ? null : { of, hasFailed: false };
  override render = () => (this.state.hasFailed ? this.props.fallback : this.props.children);
}
