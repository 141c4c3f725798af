import { type ISchedulePresetForm, matchPreset } from '@/api/routine/schedule-preset';

export interface CadenceSheetProps {
  visible: boolean;
  onClose: () => void;
  /** The saved rule, as a preset and as it is written. */
  state: ISchedulePresetForm;
  rrule: string;
  /** The rule of the last pick while that is being saved: the next one is made on top of it. */
  getLatestRule?: () => string;
  /** Tells whether the rule is saved. */
  onChange: (rrule: string) => Promise<boolean>;
  /** Called when the rule is about to be typed. */
  onFocusRule?: () => void;
  /** Names the rule among the texts that are kept. */
  place: string;
}

export const latestState = ({ getLatestRule, state }: Pick<CadenceSheetProps, 'getLatestRule' | 'state'>) =>
  getLatestRule ? matchPreset(getLatestRule()) : state;
