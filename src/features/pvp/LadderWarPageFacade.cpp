#include "features/pvp/LadderWarPageFacade.h"

#include "features/pvp/competition/OnceLadderCompetitionPage.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "framework/core/Singleton_Enjin.h"
#include "protocol/ladder_war.h"

static void OpenOwnGroup(const LadderWarTreeData& war) {
  const LadderWarRaceGrp* group = war.GetGrpData(war.myGrpId);
  if (!group) return;
  if (!group->CanCheck()) return OpenPage("UILadderWarTreeViewPage");
  OpenPage<OnceLadderCompetitionPage>(
      {.VSGroupId = group->grpId, .raceType = group->raceProgressType, .regionInfo = war.myRegionId});
}

static Routine OpenForStage() {
  using enum LadderWarTreeData::PlayerJoinType;
  const auto& war = LadderCompetitionManager::Instance().warTreeData;
  if (!co_await Ask(msg::CSLadderWarInfo{}) || (war.joinType != Viewer && war.joinType != Racer)) co_return;
  if (war.raceProgressType == RaceType::RaceNone) {
    Tip(T("LadderWar_SeasonTimeNotArrived"));
  } else if (war.raceProgressType == RaceType::RaceEnd) {
    OpenPage("UILadderWarWinnerPage");
  } else if (war.joinType == Racer) {
    OpenOwnGroup(war);
  } else {
    OpenPage(IsTopRace(war.raceProgressType) ? "UILadderWarTopRacePage" : "UILadderWarTreeViewPage");
  }
}

void LadderWarPageFacade::Open() {
  if (!LadderCompetitionManager::Instance().baseInfo.IsInSeasonTime()) return Tip(T("LadderWar_NotInSeason"));
  CoroutineManager::Instance().Run(OpenForStage());
}
