#pragma once
#include "base/Handle.h"
#include "data/progress/RaidStarContion.h"
#include "protocol/Enumerations.h"

class ChapterData;
struct TableRaidSweepEpisode;

namespace msg {
struct Episode;
}

// The stars of a section.
struct ChapterSectionStarData {
  RaidStarContion raidContion;

  void InitStarData(std::string_view info) { raidContion.InitDictData(info); }
  void InitInstServerData(std::vector<int> finishList, std::vector<int> oldFinishList) {
    raidContion.InitInstData(std::move(finishList), std::move(oldFinishList));
  }
  int GetFinishCount() const { return raidContion.FinishCount(); }
  bool IsComplete(int index) const { return raidContion.GetOpenState(index); }
  std::string GetChapterSectionStarGetCondition(int index) const { return raidContion.GetDescString(index); }
};

// One fight of a chapter of the main copy.
class ChapterSweepSectionData {
 public:
  static constexpr int FestivalDrop = -2;  // in place of a count

  ChapterSweepSectionData(const TableRaidSweepEpisode& dictData, ChapterData& chapter);

  Handle<ChapterData> ownChapter;
  int sweepEpisodeId;
  msg::EpisodeDifficulty difficuty;
  int index;        // within its chapter and difficulty, from 1
  int sweepConfig;  // the stars that a sweep needs
  int star = 0;
  std::string_view sweepName, episedDes;
  ItemList dropInfos;
  int activityItemStartIndex = -1;  // where the festival's drops begin, once they were added
  ChapterSectionStarData starConditions;
  msg::EpisodeState curState = msg::EpisodeState::NOT_OPEN;
  bool isPassSection = false;  // won for the first time; until that was shown

  void InitStarCondition();
  void SetInstData(const msg::Episode& data);
  void InitStarConditionServer(std::vector<int> finish, std::vector<int> oldFinish) {
    starConditions.InitInstServerData(std::move(finish), std::move(oldFinish));
  }
  void SetPassSectionStatus(bool value) { isPassSection = value; }

  bool IsOpen() const { return curState != msg::EpisodeState::NOT_OPEN; }
  bool IsHard() const { return difficuty == msg::EpisodeDifficulty::HARD; }
  bool IsCanSweep() const { return starConditions.GetFinishCount() >= sweepConfig; }
  const ItemList& GetChapterSweepSectionShowRewardItems(int& festivalStart);

  ChapterData* GetOwnChapter() const;
  int GetSweepEpisodeId() const { return sweepEpisodeId; }
  msg::EpisodeDifficulty GetDifficuty() const { return difficuty; }
  int GetChapterSectionIndex() const { return index; }
  int GetChapterSectionStar() const { return star; }
  std::string_view GetChapterSectionName() const { return sweepName; }
  std::string_view GetEpisedDes() const { return episedDes; }
  std::string_view GetChapterSectionBackgroundResName() const { return ""; }
  const ChapterSectionStarData& GetStarData() const { return starConditions; }
  bool GetIsPassSectionNow() const { return isPassSection; }
};
