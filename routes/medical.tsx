import { useData } from '@/data/diary/data-context';
import { useOpenedFor } from '@/editor/use-opened-for';
import { MedicalForm } from '@/health/medical-card/medical-form';
import { CloseMissing } from '@/ui/frame/close-missing';

export default function MedicalScreen() {
  const { babies } = useData();
  const openedFor = useOpenedFor();
  const baby = babies.find(({ id }) => id === openedFor);
  if (baby) return <MedicalForm baby={baby} />;
  return openedFor ? <CloseMissing /> : null;
}
