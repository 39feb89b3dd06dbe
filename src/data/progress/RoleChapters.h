#pragma once
#include <map>
#include <memory>
#include <vector>

#include "protocol/Enumerations.h"
#include "protocol/Ref.h"

class ChapterData;
class ChapterSweepSectionData;
class RaidSailLogChapterData;
class StarRewardInfo;

namespace msg {
struct Episode;
struct SailLogChaterInfo;
struct SCSweepRaidStartRewardInfo;
}

// The part of the role that knows how far the player has come in the main copy and in the heroes' biographies. It
// hears the replies that list chapters and star rewards by itself, before the page that asked.
class RoleChapters {
 public:
  using Chapter = std::shared_ptr<ChapterData>;
  using SailLogChapter = std::shared_ptr<RaidSailLogChapterData>;
  using StarReward = std::shared_ptr<StarRewardInfo>;
  using Episodes = std::vector<msg::Ref<msg::Episode>>;

  // The main copy.
  std::vector<Chapter> allChapterInfo;
  int FinishChapterId = 1;
  int needPlayEffectChapterId = -1;  // the one that has just opened
  int passEpisodeId = 0;             // the section that was just fought; the fight's result sets it

  void InitChapterInfo();
  void SetChapterInfo(const Episodes& episodes, int allTimes, int curTimes, int buyTimes);
  void SetFinishChapterId(int id) { FinishChapterId = id; }
  void AddChapterTimes(int buyTime);
  void SetChallangeTimes(int curTimes, int buyTime);
  static Episodes GetChapterServerList(const Episodes& episodes, int chapterId);

  int AllChapterCount() const { return static_cast<int>(allChapterInfo.size()); }
  Chapter GetChapter(int chapterId) const;
  Chapter GetChapter(int showIndex, msg::ChapterType type) const;
  std::vector<Chapter> GetChapter(msg::ChapterType type) const;
  std::vector<Chapter> GetChapterDataList() const { return GetChapter(msg::ChapterType::MAINLINE); }
  std::shared_ptr<ChapterSweepSectionData> GetNearstSection(msg::EpisodeDifficulty diff) const;  // the last open one
  auto GetNearstSectionHardSelect(msg::EpisodeDifficulty diff) const { return GetNearstSection(diff); }

  // Biographies.
  std::vector<SailLogChapter> allSailLogChapterData;
  std::vector<int> passIds;
  int surplusTimes = 0;                         // fights that are left
  int sailLogHeroId = 0, sailLogChapterId = 0;  // what their page was opened with

  void InitallSailLogChapterData();
  void SetData(const std::vector<msg::Ref<msg::SailLogChaterInfo>>& sailLogChaterInfoList);
  SailLogChapter GetRaidSailLogChapterData(int id) const;
  std::vector<SailLogChapter> GetAllChapterByHeroId(int heroId) const;
  int GetCurOpenEpisodeId(int chapterId) const;  // the highest; 0 unless at least two are open
  void SetPassIds(int passId);
  const std::vector<int>& GetPassIds() const { return passIds; }

  // Rewards for stars.
  std::map<int, StarReward> parseInfo;  // by id
  int normalTotalStars = 0, hardTotalStars = 0;

  void InitSweepStarInfo();
  void InstNetData(const msg::SCSweepRaidStartRewardInfo& message);
  const std::map<int, StarReward>& GetSweepStarData() const { return parseInfo; }
  int GetSweepStarTotalCount(bool isHard) const { return isHard ? hardTotalStars : normalTotalStars; }
  std::vector<StarReward> GetInfo(bool ishard) const;  // in the order of their list
  // The one to show: the first that can be taken (true), else the next one, else the last.
  bool TryGetReward(StarReward& rewardInfo, bool ishard) const;

 private:
  void UpdateChapter(ChapterData& chapter, const Episodes& episodes, int allTimes, int curTimes, int buyTimes);
  std::vector<StarReward> StarRewards(bool isHard) const;
};
