#include "data/progress/ChapterSweepSectionData.h"

#include "data/activities/FestivalDropData.h"
#include "data/progress/ChapterData.h"
#include "protocol/common.h"
#include "protocol/raid.h"
#include "queries/TableRaidSweepEpisodeBlo.h"

ChapterSweepSectionData::ChapterSweepSectionData(const TableRaidSweepEpisode& dictData, ChapterData& chapter)
    : ownChapter(&chapter),
      sweepEpisodeId(dictData.sweepEpisodeId),
      difficuty(msg::EpisodeDifficulty(dictData.difficulty)),
      index(dictData.showIndex),
      sweepConfig(dictData.showFastSweep),
      sweepName(dictData.name),
      episedDes(dictData.episedDes),
      dropInfos(CommonMethod::ParseItemBase(dictData.dropShowItems)) {
  InitStarCondition();
}

ChapterData* ChapterSweepSectionData::GetOwnChapter() const { return ownChapter; }

void ChapterSweepSectionData::InitStarCondition() {
  if (const auto* row = TableRaidSweepEpisodeBlo::GetRaidSweepEpisode(sweepEpisodeId))
    starConditions.InitStarData(row->starCondition);
}

void ChapterSweepSectionData::SetInstData(const msg::Episode& data) {
  if (data.sweepEpisodeId != sweepEpisodeId) return;
  InitStarConditionServer(data.finishList, {});
  curState = msg::EpisodeState(data.state);
}

const ItemList& ChapterSweepSectionData::GetChapterSweepSectionShowRewardItems(int& festivalStart) {
  if (activityItemStartIndex == -1) {
    activityItemStartIndex = std::ssize(dropInfos);
    for (const auto& shared : Data<FestivalDropData>().GetDropItem(FestivalDropType::SOLOSWEEP)) {
      dropInfos.push_back(*shared);  // a copy: other pages show the festival's own count
      dropInfos.back()->num = FestivalDrop;
    }
  }
  festivalStart = activityItemStartIndex;
  return dropInfos;
}
