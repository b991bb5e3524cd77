/*
 * Opens the medical card form for the current baby.
 */
import { useBaby } from '@/data/diary/data-context';
import { MedicalForm } from '@/health/medical-card/medical-form';

export default function MedicalScreen() {
  return <MedicalForm baby={useBaby()} />;
}
