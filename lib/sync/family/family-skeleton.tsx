/*
 * Draws grey placeholders in the layout of the family page while its data loads: a status row, two
 * member rows and a group with a button. The member rows are exported separately, because the
 * member list shows them inside its own heading when only the members are still to come.
 */
import { StyleSheet, View } from 'react-native';

import { FieldGroup } from '@/ui/form/field-group';
import { Skeleton } from '@/ui/kit/skeleton';
import { SkeletonCircle } from '@/ui/kit/skeleton-circle';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Shared with the loaded member rows, so an avatar has the same size before and after loading.
 */
export const AVATAR_SIZE = 36;

export function FamilySkeleton() {
  const { minTouch, radius, space } = useTheme();
  return (
    <>
      <FieldGroup>
        <View style={[styles.row, { gap: space.md }]}>
          <SkeletonCircle size={24} />
          <TwoLines first={45} />
          <SkeletonCircle size={minTouch} />
        </View>
      </FieldGroup>
      <Skeleton width="30%" />
      <FieldGroup>
        <MemberRowsSkeleton />
      </FieldGroup>
      <Skeleton width="35%" />
      <FieldGroup>
        <Skeleton width="80%" />
        <Skeleton height={minTouch} radius={radius.pill} />
      </FieldGroup>
    </>
  );
}

export function MemberRowsSkeleton() {
  const { space } = useTheme();
  // The first lines differ in length: row 0 gets 55 - 0 = 55 per cent, row 1 gets 55 - 15 = 40.
  return [0, 1].map((row) => (
    <View key={row} style={[styles.row, { gap: space.md }]}>
      <SkeletonCircle size={AVATAR_SIZE} />
      <TwoLines first={55 - 15 * row} />
    </View>
  ));
}

/** The width is in per cent. */
function TwoLines({ first }: { first: number }) {
  const { space } = useTheme();
  return (
    <View style={[styles.lines, { gap: space.xs }]}>
      <Skeleton width={`${first}%`} height={14} />
      <Skeleton width="30%" height={12} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  lines: { flex: 1 },
});
