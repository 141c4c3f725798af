/*
 * Lays out the basic controls in titled sections, one small component for each larger group. Most
 * handlers do nothing, since the look of each variant is the point here. State exists only where a
 * control must react, and it lives in the group that needs it, so one section cannot affect
 * another.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { Badge } from '@/ui/badge';
import { Button } from '@/ui/button';
import { ControlFrameContext, ControlSurfaceContext } from '@/ui/control-contexts';
import { FeedbackNotice } from '@/ui/feedback-notice';
import { Icon } from '@/ui/icons/icon';
import { IconButton } from '@/ui/icons/icon-button';
import { TextField } from '@/ui/text-field';
import { feedbackColors, spacing, useTheme } from '@/ui/theme';

import { SegmentedControls } from './segmented-controls';
import { GalleryPage, Section } from '../lib/gallery-page';

/**
 * Shared by controls that need a handler but have nothing to do.
 */
const nothing = () => {};

/**
 * Puts its children side by side and wraps them when the width runs out, so a narrow screen shows
 * further lines instead of cutting controls off.
 */
const Row = ({ children }: { children: ReactNode }) => (
  <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.md }}>{children}</View>
);

/**
 * The badges are placed here directly, as they need no state. The counts 99 and 100 stand next to
 * each other to show the step from two digits to three.
 */
export function ControlsPage() {
  return (
    <GalleryPage>
      <Section title="Buttons">
        <Buttons />
      </Section>
      <Section title="Icon buttons">
        <IconButtons />
      </Section>
      <Section title="Badges">
        <Row>
          <Badge dot />
          <Badge count={3} />
          <Badge count={99} />
          <Badge count={100} />
        </Row>
      </Section>
      <Section title="Text fields">
        <TextFields />
      </Section>
      <Section title="Segmented controls">
        <SegmentedControls />
      </Section>
      <Section title="Notices">
        <Notices />
      </Section>
    </GalleryPage>
  );
}

/**
 * Goes through the variants row by row: plain, then with a trailing icon, disabled or loading,
 * then the small size. The last button stands outside a row and has a very long title, which shows
 * how a label behaves when it does not fit.
 */
function Buttons() {
  // Flipped by each press, so the title goes from 'Save' to 'Saved' and back. No work runs behind
  // it, and the loading buttons are fixed examples that do not depend on it.
  const [saving, setSaving] = useState(false);
  return (
    <>
      <Row>
        <Button title="Create base" onPress={nothing} />
        <Button title="Invite people" variant="secondary" icon="userPlus" onPress={nothing} />
        <Button title="Not now" variant="ghost" onPress={nothing} />
        <Button title="Delete app" variant="danger" icon="trash" onPress={nothing} />
      </Row>
      <Row>
        <Button title="Get started" icon="chevronRight" iconTrailing onPress={nothing} />
        <Button title="Publish" disabled onPress={nothing} />
        <Button title="Publish" loading onPress={nothing} />
        <Button title="Publish" variant="secondary" loading onPress={nothing} />
      </Row>
      <Row>
        <Button title={saving ? 'Saved' : 'Save'} size="sm" onPress={() => setSaving(!saving)} />
        <Button title="Retry" size="sm" variant="secondary" icon="refresh" onPress={nothing} />
        <Button title="Cancel" size="sm" variant="ghost" onPress={nothing} />
        <Button title="Remove" size="sm" variant="danger" onPress={nothing} />
        <Button title="Save" size="sm" loading onPress={nothing} />
      </Row>
      <Button title="Continue with your organisation's own sign-in provider and come back here" onPress={nothing} />
    </>
  );
}

/**
 * The first row covers dots, a numbered badge and the disabled state on the default surface. The
 * second sets the glass surface in two ways: by prop on the first two buttons, and through the
 * contexts for the last three, which name neither surface nor frame themselves. The labels say
 * what a dot or number means, because an icon alone tells a screen reader nothing.
 */
function IconButtons() {
  // Needed for the colours that are passed by hand, such as the success dot and the tinted send
  // button, so that they follow the theme.
  const { colors } = useTheme();
  return (
    <>
      <Row>
        <IconButton name="back" accessibilityLabel="Back" onPress={nothing} />
        <IconButton name="bell" accessibilityLabel="Notifications, new ones" dot onPress={nothing} />
        <IconButton name="bell" accessibilityLabel="Notifications, 3 new" badge={3} onPress={nothing} />
        <IconButton name="chat" accessibilityLabel="Reply is ready" dot dotColor={colors.success} onPress={nothing} />
        <IconButton name="share" accessibilityLabel="Share" disabled onPress={nothing} />
      </Row>
      <Row>
        <IconButton name="newProject" surface="glass" accessibilityLabel="New project" onPress={nothing} />
        <IconButton
          name="arrowUp"
          surface="glass"
          tintColor={colors.tint}
          color={colors.tintText}
          accessibilityLabel="Send"
          onPress={nothing}
        />
        <ControlSurfaceContext value="glass">
          <ControlFrameContext value={36}>
            <IconButton name="back" accessibilityLabel="Back to the list" onPress={nothing} />
            <IconButton name="ellipsis" accessibilityLabel="More" badge={100} onPress={nothing} />
            <IconButton name="search" accessibilityLabel="Search" disabled onPress={nothing} />
          </ControlFrameContext>
        </ControlSurfaceContext>
      </Row>
    </>
  );
}

/**
 * Mixes two kinds of field. Space name and server address are controlled and show what the state
 * holds, so each needs its change handler. Password and instructions only get a `defaultValue` and
 * keep their own text afterwards. The search field has no visible label and is named by
 * `aria-label` instead.
 */
function TextFields() {
  // Starts without a scheme, so the field opens with its error. The test runs again on each
  // render, and the error goes as soon as the text begins with 'https:'.
  const [server, setServer] = useState('orvane.example');
  const [name, setName] = useState('');
  return (
    <>
      <TextField label="Space name" placeholder="e.g. Marketing" value={name} onChangeText={setName} />
      <TextField
        label="Server address"
        value={server}
        onChangeText={setServer}
        error={/^https?:/.test(server) ? '' : 'Begin the address with https://'}
      />
      <TextField label="Password" secureTextEntry defaultValue="correct horse" />
      <TextField aria-label="Search members" placeholder="Search members" />
      <TextField
        label="Instructions"
        multiline
        numberOfLines={3}
        defaultValue={'Every Monday at nine,\nsum up the week.'}
      />
    </>
  );
}

/**
 * Shows a compact notice, one with an icon and an error that has a dismiss handler. That handler
 * does nothing, so the error stays after a press. `flex-start` keeps each notice from being
 * stretched to the full width. The icon is coloured here to suit the tone, so change `tone` and
 * icon colour together.
 */
function Notices() {
  return (
    <View style={{ alignItems: 'flex-start', gap: spacing.lg }}>
      <FeedbackNotice message="Link copied" compact />
      <FeedbackNotice
        message="You are offline. What you send now goes out as soon as there is a connection again."
        icon={<Icon name="globe" size={18} color={feedbackColors.text} />}
      />
      <FeedbackNotice
        tone="error"
        message="Your space has used up its credits."
        icon={<Icon name="credits" size={18} color={feedbackColors.danger} />}
        onDismiss={nothing}
      />
    </View>
  );
}
