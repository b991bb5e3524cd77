import { useData } from '@/data/diary/data-context';
import { MedicalForm } from '@/health/medical-card/medical-form';

export default function MedicalScreen() {
  const { activeBaby } = useData();
  return activeBaby && <MedicalForm baby={activeBaby} />;
}
