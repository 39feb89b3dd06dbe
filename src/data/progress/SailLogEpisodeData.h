#pragma once
#include "data/progress/RaidStarContion.h"

namespace msg {
struct SailLogEpisodeInfo;
}

// One fight of a hero's biography.
class SailLogEpisodeData {
 public:
  enum OpenState { Locked, WaitsForIntimacy, Open };

  explicit SailLogEpisodeData(int episodeId);  // stays bare without a row

  int sailLogEpisodeId = 0, difficulty = 0;
  std::string_view sailLogEpisodeName, sailLogEpisodeImage;
  RaidStarContion raidContion;
  int openState = Locked, fightCount = 0;
  bool isPass = false;

  void SetData(const msg::SailLogEpisodeInfo& item);

  int GetSailLogEpisodeId() const { return sailLogEpisodeId; }
  int GetDifficulty() const { return difficulty; }
  std::string_view GetSailLogEpisodeName() const { return sailLogEpisodeName; }
  std::string_view GetSailLogEpisodeImage() const { return sailLogEpisodeImage; }
  int GetOpenState() const { return openState; }
  int GetFightCount() const { return fightCount; }
  bool IsPass() const { return isPass; }

  static int GetStar() { return 3; }
  std::string GetFullDescString(int index) const { return raidContion.GetDescString(index); }
  const std::vector<std::string>& GetConditionDesc() const { return raidContion.conditionDesc; }
  const std::vector<std::string>& GetconditionValues() const { return raidContion.conditionValues; }
  const std::vector<int>& GetFinishedList() const { return raidContion.finishedList; }
};
