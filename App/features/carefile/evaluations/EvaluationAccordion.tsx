/*
 * Shows scored questions in sections of which at most one is open, tracked by a single index.
 * Pressing a header toggles its section; choosing an option reports it to the question and moves
 * on after a short delay. One timer carries that delay, and a toggle, a new answer or unmounting
 * cancels it, so a late callback can't override a newer choice. Scores and selections come from
 * the props, so the parent must pass an answer back in for it to appear.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { reportMove } from '#/foundation/feedback/moves';
import { LayoutConstants } from '#/foundation/theme/LayoutConstants';
import { Pressable } from '#/ui/components/Pressable';
import { EvaluationFormDescription } from './EvaluationFormDescription';
import { EvaluationFormHeader } from './EvaluationFormHeader';

export interface ScoredQuestion {
  id: string;
  label: string;
  score?: number;
  /**
   * `description` is also the React key of the option, so it must be unique within a question.
   */
  options: { score: number; description: string; isSelected: boolean }[];
  /** Receives the index of the chosen option. */
  onChoose: (option: number) => void;
}

interface Props {
  /** Sections open one at a time. Most have one question. */
  sections: readonly (readonly ScoredQuestion[])[];
}

/**
 * No section has a negative index, so this value closes them all.
 */
const NONE = -1;

/** Questions in collapsible sections. Answering one opens the next. */
export const EvaluationAccordion = ({ sections }: Props) => {
  const [open, setOpen] = useState(0);
  const openTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // The cleanup reads the ref when it runs, so it cancels whichever timer is pending at unmount.
  useEffect(() => () => clearTimeout(openTimer.current), []);
  useEffect(() => reportMove(), [open]);

  const toggle = (section: number) => {
    clearTimeout(openTimer.current);
    setOpen(open === section ? NONE : section);
  };
  const openNext = () => {
    // Choosing another option during the delay restarts it. With 3 sections, answering section 0
    // opens section 1, and answering section 2 sets the index to 3, which matches none, so all are
    // closed.
    clearTimeout(openTimer.current);
    // Shows the chosen answer for a moment before the section closes.
    openTimer.current = setTimeout(() => setOpen(open + 1), LayoutConstants.EVALUATION_DELAY);
  };

  return sections.map((questions, section) => (
    <View key={questions[0]?.id ?? section}>
      <Pressable role="button" aria-expanded={open === section} onPress={() => toggle(section)}>
        {questions.map(({ id, label, score }) => (
          <EvaluationFormHeader key={id} label={label} value={score} />
        ))}
      </Pressable>
      {open === section &&
        questions.map(({ id, label, options, onChoose }) => (
          <View key={id} role="radiogroup" aria-label={label}>
            {options.map(({ score, description, isSelected }, option) => (
              <EvaluationFormDescription
                key={description}
                value={score}
                description={description}
                selected={isSelected}
                onPress={() => {
                  // The answer is reported at once; only the move to the next section waits.
                  onChoose(option);
                  openNext();
                }}
              />
            ))}
          </View>
        ))}
    </View>
  ));
};
