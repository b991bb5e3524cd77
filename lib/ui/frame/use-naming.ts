import { useData } from '@/data/diary/data-context';

/** For a toast, which may stand over the home by then: says whose the news is, unless the home shows that child. */
export function useNaming(): (babyId: string, news: string) => string {
  const { babies, chosenBaby } = useData();
  return (babyId, news) => {
    const name = babies.find(({ id }) => id === babyId)?.name;
    return name && babyId !== chosenBaby?.id ? `${name}: ${news}` : news;
  };
}
