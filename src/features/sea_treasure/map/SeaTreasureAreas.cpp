// The search of areas: what lies in them, and the fog over those that are locked.
#include "data/common/Positions.h"
#include "data/player/PlayerData.h"
#include "features/guild_fight/views/entities/UFEntityManager.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/views/STBoxEntity.h"
#include "features/sea_treasure/views/STPlayerShipEntity.h"
#include "features/sea_treasure/views/STShipEntity.h"
#include "queries/TableSeaTreasureBlo.h"
#include "scene/navigation/PathUtil.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/widgets/Spawn.h"

void SeaTreasureManager::AddBoxInScene(int areaId, const msg::RandBoxInfo& info) {
  if (!inited) return;
  const int kind = info.boxType;
  UFEntityBase* thing = nullptr;
  if (kind >= msg::BoxType::DIJIBOX && kind <= msg::BoxType::GAOJIBOX) {
    auto& chest = UFEntityManager::CreateEntity<STBoxEntity>(ActorRoot());
    chest.SetData(STBoxType{kind});
    thing = &chest;
  } else if (kind == msg::BoxType::BAOZANG || kind == msg::BoxType::HAIDAO) {
    auto& ship = UFEntityManager::CreateEntity<STShipEntity>(ActorRoot());
    ship.SetData(TableSeaTreasureBlo::GetPlayerBattleShipId(Me().level), UFShipModelType::Normal);
    thing = &ship;
  }
  if (!thing) return;
  RemoveBoxInScene(areaId, info.areaPositionId);
  const auto* row = TableSeaTreasureBlo::GetAreaPositionByAreaPos(areaId, info.areaPositionId);
  if (row) thing->node.SetPosition(CommonMethod::GetPosition(row->positionValue));
  thing->Load();
  boxEntitys[{areaId, info.areaPositionId}] = thing;
}

void SeaTreasureManager::RemoveBoxInScene(int areaId, int positionId) {
  const auto found = boxEntitys.find({areaId, positionId});
  if (found == boxEntitys.end()) return;
  if (found->second) Destroy(&found->second->node);
  boxEntitys.erase(found);
}

std::optional<Vec3> SeaTreasureManager::GetMinDistanceShip() const {
  std::optional<Vec3> nearest;
  if (!playerShip) return nearest;
  const Vec3 from = playerShip->node.Position();
  for (const auto& [place, thing] : boxEntitys) {
    if (!thing) continue;
    const Vec3 there = thing->node.Position();
    if (!nearest || Distance(from, there) < Distance(from, *nearest)) nearest = there;
  }
  return nearest;
}

// The ship stops a little before it, if there is water.
void SeaTreasureManager::SetEntityTarget(UFEntityBase& entity, Callback<void()> arrived) {
  if (!playerShip) return;
  constexpr float berth = 3;
  const Vec3 there = entity.node.Position(), before = there + Normalize(playerShip->node.Position() - there) * berth;
  targetPos = PathUtil::Instance().InWalkableArea(TInt3(before)) ? before : there;
  MarkTarget(targetPos);
  targetEntity = entity;
  SailToTarget(std::move(arrived));
}

void SeaTreasureManager::SetPlayerShipTarget(UFEntityBase& ship) { SetEntityTarget(ship, {}); }

void SeaTreasureManager::SetPlayerBoxTarget(UFEntityBase& chest) {
  SetEntityTarget(chest, [this] {
    if (!targetEntity) return;
    constexpr int searchMillis = 3000;
    MessageBoxManager::CreateMessageBox({.title = T("SeaTreasure_ExplorTitle"),
                                         .content = T("SeaTreasure_ExplorTips"),
                                         .callback = IfConfirmed([] { STCommonMethod::StartSearch(searchMillis); }),
                                         .boxType = BoxType::TwoButtom});
  });
}

void SeaTreasureManager::UpdataMistyArea() {
  const auto& areas = SeaTreasureCtrl::Instance().areaInfo();
  if (!areas) return;
  for (const auto* row : TableSeaTreasureBlo::GetMistyArea()) {
    const bool isLocked = std::ranges::count(areas->unlockAreaId, row->areaId) == 0;
    auto& cloud = mistyCloud[row->areaId];
    if (isLocked && !cloud) {
      cloud = Spawn(fmt::format("Particles/02_UI/haizhan_gonghui/{}", row->effectName), ActorRoot());
      if (cloud) cloud->SetPosition(CommonMethod::GetPosition(row->positionValue));
    } else if (!isLocked && cloud) {
      Destroy(cloud.Get());
    }
  }
}
