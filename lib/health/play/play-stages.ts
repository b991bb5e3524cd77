/**
 * Holds the games for each stage of age and finds the stage that an age belongs to. Stages are
 * known by their index in the list, so their order matters, and each has to begin where the one
 * before it ends. An age in a gap would fall through to the last stage.
 */
export interface StimulationStage {
  /** In whole months of real age; `to` is the first that no longer belongs to it. */
  from: number;
  to: number;
  ideas: readonly { key: string; area: 'motor' | 'social' | 'language' | 'senses' }[];
}

/**
 * `as const` keeps every key and area as a literal, from which `PlayIdea` is made, and `satisfies`
 * still checks the shape without widening them to plain strings.
 */
export const STIMULATION_STAGES = [
  {
    from: 0,
    to: 3,
    ideas: [
      { key: 'tummyTime', area: 'motor' },
      { key: 'faceToFace', area: 'social' },
      { key: 'talkNarrate', area: 'language' },
      { key: 'contrastCards', area: 'senses' },
    ],
  },
  {
    from: 3,
    to: 6,
    ideas: [
      { key: 'reachToys', area: 'motor' },
      { key: 'babbleBack', area: 'language' },
      { key: 'mirror', area: 'social' },
      { key: 'textures', area: 'senses' },
    ],
  },
  {
    from: 6,
    to: 9,
    ideas: [
      { key: 'peekaboo', area: 'social' },
      { key: 'sittingPlay', area: 'motor' },
      { key: 'nameThings', area: 'language' },
      { key: 'bangingSounds', area: 'senses' },
    ],
  },
  {
    from: 9,
    to: 12,
    ideas: [
      { key: 'containers', area: 'motor' },
      { key: 'waveClap', area: 'social' },
      { key: 'pointAndName', area: 'language' },
      { key: 'hiddenToy', area: 'senses' },
    ],
  },
  {
    from: 12,
    to: 18,
    ideas: [
      { key: 'pushToys', area: 'motor' },
      { key: 'simpleBooks', area: 'language' },
      { key: 'stacking', area: 'senses' },
      { key: 'helping', area: 'social' },
    ],
  },
  {
    from: 18,
    to: 24,
    ideas: [
      { key: 'ballPlay', area: 'motor' },
      { key: 'bodyParts', area: 'language' },
      { key: 'pretendPlay', area: 'social' },
      { key: 'scribble', area: 'senses' },
    ],
  },
  {
    from: 24,
    to: 37,
    ideas: [
      { key: 'jumpRun', area: 'motor' },
      { key: 'songsRhymes', area: 'language' },
      { key: 'takingTurns', area: 'social' },
      { key: 'sortColors', area: 'senses' },
    ],
  },
] as const satisfies readonly StimulationStage[];

/**
 * A union of the very ideas listed above, so a key that no stage has doesn't compile.
 */
export type PlayIdea = (typeof STIMULATION_STAGES)[number]['ideas'][number];

/** It has no end: older children play its games too. */
const LAST_STAGE = STIMULATION_STAGES.length - 1;

/**
 * Gives an index, not the stage itself. 3 is no longer below the first `to` and gives 1; 40 is in
 * no range, so `findIndex` gives -1 and the last stage, 6, is taken. `months` has to be 0 or more,
 * as a negative age is in no range either.
 */
export function stageFor(months: number): number {
  const stage = STIMULATION_STAGES.findIndex(({ from, to }) => from <= months && months < to);
  return stage < 0 ? LAST_STAGE : stage;
}
