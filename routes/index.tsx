/*
 * Shows how many babies are stored and adds one with fixed details at each press. The count is a
 * live query, so nothing here refreshes it after a write.
 */
import { Pressable, Text, View } from 'react-native';

import { createBaby, listBabies } from '@/data/babies';
import { useData } from '@/data/data-context';
import { useLiveQuery } from '@/data/live-query';

export default function HomeScreen() {
  const { write } = useData();
  const babies = useLiveQuery(listBabies, []);
  const add = () => write((db) => createBaby(db, { name: 'Alma', sex: null, birthDate: new Date() }));

  return (
    <View>
      <Pressable role="button" aria-label="Add" onPress={add}>
        <Text>Add</Text>
      </Pressable>
      <Text role="status">{babies?.length}</Text>
    </View>
  );
}
