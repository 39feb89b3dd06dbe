#include "data/progress/SailLogEpisodeData.h"

#include "base/Log.h"
#include "base/Text.h"
#include "protocol/raid.h"
#include "queries/TableRaidSailLogBlo.h"

SailLogEpisodeData::SailLogEpisodeData(int episodeId) {
  const auto* row = TableRaidSailLogBlo::GetTableRaidSailLogEpisode(episodeId);
  if (!row) return;
  sailLogEpisodeId = row->sailLogEpisodeId;
  difficulty = row->difficulty;
  sailLogEpisodeName = row->sailLogEpisodeName;
  sailLogEpisodeImage = row->sailLogEpisodeImage;
  for (const auto item : text::Split(row->starCondition, ";", text::Empty::Drop)) {
    if (std::ranges::count(item, ',') != 1 || !raidContion.AddCondition(item))
      Log::Error("TableRaidSailLogEpisode ID:{} starCondition:{} Check Data.", episodeId, row->starCondition);
  }
}

void SailLogEpisodeData::SetData(const msg::SailLogEpisodeInfo& item) {
  raidContion.AddFinishList(item.finishedList);
  openState = item.openState;
  fightCount = item.fightCount;
  isPass = item.isPass == 1;
}
