/*
 * Lets a visitor play the transitions of the app by hand. State changes come from a press, and the
 * components under test animate from the old prop to the new one. One button drives all card
 * switches together, so the motions can be compared at the same moment. The collapsible and the
 * chevron samples hold their own state and do not affect each other.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { readTogether } from '@/device/reading-order';
import { Pressable } from '@/device/views/pressable';
import { Button } from '@/ui/button';
import { CardSwitch } from '@/ui/card-switch';
import { Chevron } from '@/ui/chevron';
import { Collapsible } from '@/ui/collapsible';
import type { MotionDirection } from '@/ui/motion';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { GalleryPage, Section } from '../lib/gallery-page';

/**
 * Used both as the cards of the switches and as the lines of the collapsible. The texts serve as
 * ids and keys, so they have to differ from each other.
 */
const steps = ['Reading the invoices', 'Matching payments', 'Writing the summary'];
/**
 * The sheet motion is no MotionDirection but a separate prop of CardSwitch, hence the wider type.
 * The order here is the order on the page.
 */
const motions: (MotionDirection | 'sheet')[] = ['fade', 'forward', 'back', 'up', 'down', 'zoom', 'sheet'];

/**
 * Draws one card switch for each motion, all with the same id. A new id tells CardSwitch that
 * another card has come. The spread passes either sheet or direction, never both. Height and
 * clipping are set on the surrounding View, so a card that moves in or out stays hidden outside
 * its box.
 */
function Switches() {
  const { colors } = useTheme();
  // Counts presses and is never reset; the remainder below turns it into a position.
  const [turn, setTurn] = useState(0);
  // Wraps around at the end of the list. Turn 2 gives "Writing the summary", turn 3 has remainder
  // 0 and starts over with "Reading the invoices", and turn 4 gives "Matching payments".
  const step = steps[turn % steps.length];
  return (
    <>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: spacing.lg }}>
        {motions.map((motion) => (
          <View key={motion} style={{ ...readTogether, width: 180, gap: spacing.xs }}>
            <Text style={{ color: colors.textSecondary, fontSize: fontSize.caption }}>{motion}</Text>
            <View style={{ height: 72, overflow: 'hidden', borderRadius: radius.md, backgroundColor: colors.surface }}>
              <CardSwitch
                id={step}
                {...(motion === 'sheet' ? { sheet: true } : { direction: motion })}
                style={{ height: 72, padding: spacing.md, justifyContent: 'center' }}
              >
                <Text style={{ color: colors.text, fontSize: fontSize.small }}>{step}</Text>
              </CardSwitch>
            </View>
          </View>
        ))}
      </View>
      <Button title="Next step" variant="secondary" onPress={() => setTurn(turn + 1)} />
    </>
  );
}

/**
 * One boolean drives the direction of the chevron, the collapsible and aria-expanded, so what is
 * seen and what a screen reader says can't drift apart. The minimum height of 44 keeps the line
 * easy to hit.
 */
function Steps({ startOpen = false }: { startOpen?: boolean }) {
  const { colors } = useTheme();
  // startOpen counts for the first render only. A later change of the prop would not open or close
  // the steps.
  const [open, setOpen] = useState(startOpen);
  return (
    <View>
      <Pressable
        role="button"
        aria-expanded={open}
        onPress={() => setOpen(!open)}
        style={{ flexDirection: 'row', alignItems: 'center', gap: spacing.sm, minHeight: 44 }}
      >
        <Chevron direction={open ? 'down' : 'right'} />
        <Text style={{ color: colors.text, fontSize: fontSize.body }}>3 steps</Text>
      </Pressable>
      <Collapsible open={open}>
        {steps.map((step) => (
          <Text key={step} style={{ color: colors.textSecondary, fontSize: fontSize.small, padding: spacing.sm }}>
            {step}
          </Text>
        ))}
      </Collapsible>
    </View>
  );
}

/**
 * The buttons jump to a direction instead of stepping through them, so turns of a quarter and of a
 * half can both be tried, for example from right to left.
 */
function Chevrons() {
  const { colors } = useTheme();
  // A press on the button of the current direction sets the same value, and React then has nothing
  // to change.
  const [direction, setDirection] = useState<'right' | 'down' | 'left' | 'up'>('right');
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: spacing.lg }}>
      <Chevron direction={direction} size={24} color={colors.text} />
      {(['right', 'down', 'left', 'up'] as const).map((name) => (
        <Button key={name} size="sm" variant="secondary" title={name} onPress={() => setDirection(name)} />
      ))}
    </View>
  );
}

/**
 * The two Steps are separate instances, so one starts closed and one open and each is toggled
 * alone.
 */
export function MotionPage() {
  return (
    <GalleryPage>
      <Section title="Card switch">
        <Switches />
      </Section>
      <Section title="Collapsible">
        <Steps />
        <Steps startOpen />
      </Section>
      <Section title="Chevron">
        <Chevrons />
      </Section>
    </GalleryPage>
  );
}
