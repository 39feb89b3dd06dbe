/*
 * Lights the medal of a rank, or shows the given words for a rank without one, such as 0 or -1.
 */
#include "features/bounty/captains/RankMedal.h"

static Class<RankMedal> rankMedalEntry{"RankMedal"};

void RankMedal::Show(int rank, const std::string& otherwise) {
  for (int i = 0; i < medals.Count(); ++i) medals[i].SetActive(rank == i + 1);
  const bool hasMedal = rank >= 1 && rank <= medals.Count();
  rankingNum.SetActive(!hasMedal);
  if (!hasMedal) rankingNum = otherwise;
}
