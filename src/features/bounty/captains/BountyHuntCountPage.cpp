/*
 * Opens the page of one captain, with its place and state above the details. DoOpen first shows
 * what the arguments and tables tell, then takes the ranking from stored data or asks the server
 * for it. A card that the opener has hidden is turned on again when the page closes.
 */
#include "features/bounty/captains/BountyHuntCountPage.h"

#include "features/bounty/BountyHuntData.h"
#include "features/bounty/Events.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "tables/TableBountyHuntBoss.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<BountyHuntCountPage> bountyHuntCountPageEntry{"BountyHuntCountPage", PopUp};
static Class<BountyBossInfos> bountyBossInfosEntry{"BountyBossInfos"};

void BountyBossInfos::InitBossInfo(const BountyHuntCoutParam& param) {
  if (const auto* row = tableBountyHuntBossDao.GetById(param.bossId)) {
    bossPlace = std::string(row->place);
    ShowFace(*bossIcon, row->headIcon);
  }
  bossName = param.bossName;
  bossLevel = param.level == -1 ? "" : fmt::format("Lv.{}", param.level);
  bossSceneId = param.sceneId;
  bossPositionId = param.positionId;
  const bool isKilled = param.isKilled == 1;
  // Without uiOpen neither the marks nor the button show. The mark for a hunt that is over also
  // needs isKilled to be 0, so -1 shows no mark.
  finish.SetActive(param.uiOpen && isKilled);
  over.SetActive(param.uiOpen && param.isOver && param.isKilled == 0);
  goBtn.SetActive(param.uiOpen && !param.isOver && !isKilled && Data<BountyHuntData>().wantedBossId == param.bossId);
}

void BountyBossInfos::OnClickGoFightBoss() {
  const auto* area = TableSceneBlo::GetTableSceneArea(bossSceneId, bossPositionId);
  if (!area) return;
  // The goal lies on the edge of the area, not in its middle: centerZ 80 with seek_radius 10 gives
  // z 70.
  const Vec3 before(static_cast<float>(area->centerX), 0, static_cast<float>(area->centerZ - area->seek_radius));
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromPoint(bossSceneId, before));
  PageManager::Instance().CloseNormalUIs();
}

BountyHuntCoutParam BountyHuntCountPage::Sample() {
  const auto* row = First(tableBountyHuntBossDao);
  return {.uiOpen = true, .bossId = row ? row->bossId : 0, .bossName = "Old Sawtooth", .level = 40, .isOver = true};
}

void BountyHuntCountPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::SCBountyHuntBossDamageRank,
     [this](const msg::SCBountyHuntBossDamageRank& rank) { details->RecordBossDetailsData(rank); });
  auto param = Param<BountyHuntCoutParam>();
  constexpr float rightCard = 305;
  // The start has to be set before the tween is reset and played.
  slide->from = Vec3(param.is2Pos ? rightCard : 0, 0, 0);
  slide->ResetToBeginning();
  slide->PlayForward();
  hideItem = param.openHideItem;
  // State and level come first, because RecordBossDetailsData draws from them.
  details->SetMonsterState(param.isKilled, param.level, {});
  infos->InitBossInfo(param);
  details->RecordBossDetailsData({.bossId = param.bossId, .selfRank = -1});  // what is known without the server

  const auto& known = Data<BountyHuntData>().HuntBossDamageRank;
  if (param.fromHistory && known && known->bossId == param.bossId) return details->RecordBossDetailsData(*known);
  BountyHuntData::RequestSyncBossInfo(param.bossId);
  // Kept with the page's arguments, so that a later opening with them can use the stored ranking
  // if it is of the same captain.
  param.fromHistory = true;
  SetParams(std::move(param));
}

void BountyHuntCountPage::DoClose(bool immediately) {
  if (hideItem) hideItem->SetActive(true);
  QXPage::DoClose(immediately);
}
