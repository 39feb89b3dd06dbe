#include "ui/pictures/RankMedal.h"

static Class<RankMedal> rankMedalEntry{"RankMedal"};

void ShowRank(int rank, const std::string& otherwise, GroupSpriteKit& medal, Text& words, std::string_view medals) {
  const bool hasMedal = rank >= 1 && rank <= 3;
  medal.node.SetActive(hasMedal);
  words.node.SetActive(!hasMedal);
  if (hasMedal) {
    medal.SetMain(fmt::format("{}{}", medals, rank));
  } else {
    words.SetText(otherwise);
  }
}

void RankMedal::Show(int rank, const std::string& otherwise) {
  for (int i = 0; i < medals.Count(); ++i) medals[i].SetActive(rank == i + 1);
  const bool hasMedal = rank >= 1 && rank <= medals.Count();
  rankingNum.SetActive(!hasMedal);
  if (!hasMedal) rankingNum = otherwise;
}
