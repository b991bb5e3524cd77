import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { sameValue } from '@/data/values/same-value';

import { mergeOrder } from '../look/layer-order';
import { useCard } from './card-context';

/** By their ids, in the default order from the back. One that the card lacks just now is null or false. */
export type LayerDrawings = Readonly<Record<string, ReactNode>>;

/** Stacks a card's layers in the order that the user has given them. Each has all of the card to stand on. */
export function Layers({ drawings }: { drawings: LayerDrawings }) {
  const { look, handling } = useCard();
  const order = mergeOrder(look.order?.all, Object.keys(drawings)).filter((id) => drawings[id]);

  useEffect(() => {
    if (!sameValue(order, handling.layers.get())) handling.layers.set(order);
  }, [handling, order]);

  return order.map((id) => (
    <View key={id} style={styles.layer}>
      {drawings[id]}
    </View>
  ));
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
