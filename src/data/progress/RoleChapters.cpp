#include "data/progress/RoleChapters.h"

#include "base/Find.h"
#include "base/Log.h"
#include "data/LoginData.h"
#include "data/player/PlayerRoleData.h"
#include "data/progress/ChapterData.h"
#include "data/progress/RaidSailLogChapterData.h"
#include "data/progress/StarRewardInfo.h"
#include "network/Talk.h"
#include "protocol/raid.h"
#include "queries/TableCopyBlo.h"
#include "queries/TableRaidSailLogBlo.h"
#include "queries/TableRaidSweepEpisodeBlo.h"
#include "tables/TableRaidSweepStarRewards.h"

namespace {
struct ChapterReplies : LoginData {
  void Listen() override {
    On([](const msg::SCGetRaidInfo& reply) {
      Role().SetFinishChapterId(reply.finishedChapterId);
      Role().SetChapterInfo(reply.infos, reply.totalTimes, reply.curTimes, reply.buyCount);
    });
    On([](const msg::SCSweepRaidBuy& reply) { Role().SetChallangeTimes(reply.leftTimes, reply.buyCount); });
    On([](const msg::SCSailLogChapterInfo& reply) { Role().SetData(reply.infos); });
    On([](const msg::SCSweepRaidStartRewardInfo& reply) { Role().InstNetData(reply); });
  }
};
const LoginDataEntry<ChapterReplies> roleChaptersEntry;
}

void RoleChapters::InitChapterInfo() {
  allChapterInfo.clear();
  for (const auto* row : TableCopyBlo::GetAllCopyChapter())
    allChapterInfo.push_back(std::make_shared<ChapterData>(*row));
}

void RoleChapters::SetChapterInfo(const Episodes& episodes, int allTimes, int curTimes, int buyTimes) {
  std::set<int> handled;
  for (const auto& episode : episodes) {
    const auto* row = TableRaidSweepEpisodeBlo::GetRaidSweepEpisode(episode->sweepEpisodeId);
    if (!row) {
      Log::Error("RaidEpisode : episodeId {} Not Exist", episode->sweepEpisodeId);
    } else if (const auto chapter = GetChapter(row->chapterId); !chapter) {
      Log::Error("Chapter Id {} Not Exist", row->chapterId);
    } else if (handled.insert(row->chapterId).second) {
      UpdateChapter(*chapter, GetChapterServerList(episodes, row->chapterId), allTimes, curTimes, buyTimes);
    }
  }
  for (const auto& chapter : allChapterInfo) chapter->SetLeftTimes(allTimes, curTimes, buyTimes);
}

void RoleChapters::UpdateChapter(ChapterData& chapter, const Episodes& episodes, int allTimes, int curTimes,
                                 int buyTimes) {
  chapter.SetInstData(episodes, allTimes, curTimes, buyTimes);
  for (const auto& episode : All(episodes, &msg::Episode::state, msg::EpisodeState::OPENED)) {
    const auto section = chapter.GetChapterSweepSection(episode->sweepEpisodeId);
    if (section && section->index == 1 && chapter.MarkOpened(section->difficuty)) {
      needPlayEffectChapterId = chapter.chapterId;
      chapter.isFirstPassChapter = true;
    }
  }
}

RoleChapters::Episodes RoleChapters::GetChapterServerList(const Episodes& episodes, int chapterId) {
  return All(episodes, [=](const msg::Episode& episode) {
    const auto* row = TableRaidSweepEpisodeBlo::GetRaidSweepEpisode(episode.sweepEpisodeId);
    return row && row->chapterId == chapterId;
  });
}

void RoleChapters::AddChapterTimes(int buyTime) {
  for (const auto& chapter : allChapterInfo) chapter->AddLeftTime(buyTime);
}

void RoleChapters::SetChallangeTimes(int curTimes, int buyTime) {
  for (const auto& chapter : allChapterInfo) chapter->SetLeftTimes(curTimes, buyTime);
}

RoleChapters::Chapter RoleChapters::GetChapter(int chapterId) const {
  return Find(allChapterInfo, &ChapterData::chapterId, chapterId);
}

RoleChapters::Chapter RoleChapters::GetChapter(int showIndex, msg::ChapterType type) const {
  return Find(allChapterInfo, &ChapterData::showIndex, showIndex, &ChapterData::chapterType, type);
}

std::vector<RoleChapters::Chapter> RoleChapters::GetChapter(msg::ChapterType type) const {
  return All(allChapterInfo, &ChapterData::chapterType, type);
}

ChapterData::Section RoleChapters::GetNearstSection(msg::EpisodeDifficulty diff) const {
  ChapterData::Section nearest;
  for (const auto& chapter : GetChapterDataList()) {
    const auto section = chapter->GetSweepNearstOpenSectionData(diff);
    if (section && (!nearest || section->sweepEpisodeId > nearest->sweepEpisodeId)) nearest = section;
  }
  return nearest;
}

void RoleChapters::InitallSailLogChapterData() {
  allSailLogChapterData.clear();
  for (const auto* row : TableRaidSailLogBlo::GetAllChapter())
    allSailLogChapterData.push_back(std::make_shared<RaidSailLogChapterData>(*row));
}

void RoleChapters::SetData(const std::vector<msg::Ref<msg::SailLogChaterInfo>>& sailLogChaterInfoList) {
  for (const auto& info : sailLogChaterInfoList) {
    if (const auto chapter = GetRaidSailLogChapterData(info->chapterId)) chapter->SetData(*info);
  }
}

RoleChapters::SailLogChapter RoleChapters::GetRaidSailLogChapterData(int id) const {
  return Find(allSailLogChapterData, &RaidSailLogChapterData::sailLogChapterId, id);
}

std::vector<RoleChapters::SailLogChapter> RoleChapters::GetAllChapterByHeroId(int heroId) const {
  return All(allSailLogChapterData, &RaidSailLogChapterData::heroId, heroId);
}

int RoleChapters::GetCurOpenEpisodeId(int chapterId) const {
  const auto chapter = GetRaidSailLogChapterData(chapterId);
  if (!chapter) return 0;
  const auto open = All(chapter->allEpisodeInfo, &SailLogEpisodeData::openState, SailLogEpisodeData::Open);
  return open.size() < 2 ? 0 : Largest(open, &SailLogEpisodeData::sailLogEpisodeId, 0);
}

void RoleChapters::SetPassIds(int passId) {
  if (std::ranges::count(passIds, passId) == 0) passIds.push_back(passId);
}

void RoleChapters::InitSweepStarInfo() {
  parseInfo.clear();
  for (const auto* row : tableRaidSweepStarRewardsDao) parseInfo[row->id] = std::make_shared<StarRewardInfo>(*row);
}

void RoleChapters::InstNetData(const msg::SCSweepRaidStartRewardInfo& message) {
  for (const int id : message.getRewardIds) {
    if (parseInfo.contains(id)) parseInfo.at(id)->SetIns();
  }
  normalTotalStars = message.normalTotalStars;
  hardTotalStars = message.hardTotalStars;
  for (const auto& [id, reward] : parseInfo) reward->UpdateSortValue();
}

std::vector<RoleChapters::StarReward> RoleChapters::StarRewards(bool isHard) const {
  return All(parseInfo | std::views::values, &StarRewardInfo::isHard, isHard);
}

std::vector<RoleChapters::StarReward> RoleChapters::GetInfo(bool ishard) const {
  auto rewards = StarRewards(ishard);
  SortBy(rewards, [](const StarReward& reward) { return std::pair(-reward->sortValue, reward->needStar); });
  return rewards;
}

bool RoleChapters::TryGetReward(StarReward& rewardInfo, bool ishard) const {
  const auto rewards = StarRewards(ishard);
  rewardInfo = Find(rewards, &StarRewardInfo::CanGetReward);
  if (rewardInfo) return true;
  const auto next = Find(rewards, &StarRewardInfo::isaReadyGet, false);
  rewardInfo = next ? next : Last(rewards);
  return false;
}
