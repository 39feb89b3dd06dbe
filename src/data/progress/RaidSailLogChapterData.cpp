#include "data/progress/RaidSailLogChapterData.h"

#include "data/player/PlayerData.h"
#include "framework/storage/DataSave.h"
#include "protocol/raid.h"
#include "queries/TableRaidSailLogBlo.h"

static bool IsFirstOpening(const msg::SailLogChaterInfo& info) {
  const auto first = First(info.sailLogEpisodeInfos);
  if (info.isOpen != 1 || !first || first->isPass != 0) return false;
  const auto key = fmt::format("{}{}", Me().playerId + info.heroId, info.chapterId);
  if (DataSave::Instance().GetValue(key, "NotPlay") != "NotPlay") return false;
  DataSave::Instance().SetValue(key, "Played");
  return true;
}

RaidSailLogChapterData::RaidSailLogChapterData(const TableRaidSailLogChapter& dict)
    : sailLogChapterId(dict.sailLogChapterId),
      heroId(dict.heroId),
      openIntimacyLevel(dict.openIntimacyLevel),
      sailLogChapterName(dict.sailLogChapterName) {
  for (const auto* row : TableRaidSailLogBlo::GetAllEpisodeByChapterId(sailLogChapterId))
    allEpisodeInfo.push_back(std::make_shared<SailLogEpisodeData>(row->sailLogEpisodeId));
}

void RaidSailLogChapterData::SetData(const msg::SailLogChaterInfo& chaterInfo) {
  if (IsFirstOpening(chaterInfo)) needShowedEffect = true;
  isOpen = chaterInfo.isOpen != 0;
  for (const auto& info : chaterInfo.sailLogEpisodeInfos) {
    if (const auto episode = GetSailLogEpisodeData(info->episodeId)) episode->SetData(*info);
  }
}

RaidSailLogChapterData::Episode RaidSailLogChapterData::GetSailLogEpisodeData(int sailLogEpisodeId) const {
  return Find(allEpisodeInfo, &SailLogEpisodeData::sailLogEpisodeId, sailLogEpisodeId);
}
