// The search of areas: what lies in them, and the fog over those that are locked.
#include "data/player/PlayerData.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/views/STBoxEntity.h"
#include "features/sea_treasure/views/STShipEntity.h"
#include "features/union_fight/views/entities/UFEntityManager.h"
#include "queries/TableSeaTreasureBlo.h"
#include "tables/Positions.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/widgets/Spawn.h"

static void AfterQuestion(const char* question, Callback<void()> then) {
  MessageBoxManager::CreateMessageBox({.title = T("SeaTreasure_ExplorTitle"),
                                       .content = T(question),
                                       .callback = IfConfirmed(std::move(then)),
                                       .boxType = BoxType::TwoButtom});
}

static void OfferSearch(int areaId, int positionId) {
  constexpr int searchMillis = 3000, byHand = 1;
  AfterQuestion("SeaTreasure_ExplorTips", [=] {
    // Confirming only starts the countdown of 3000 ms; the request to the server is its finish
    // callback.
    STCommonMethod::StartSearch(searchMillis, [=] { SeaTreasureCtrl::SendSearch(byHand, areaId, positionId); });
  });
}

static void OfferFight(int areaId, int positionId) {
  AfterQuestion("SeaTreasure_FightTips", [=] { SeaTreasureCtrl::SendShipFight(areaId, positionId); });
}

void SeaTreasureManager::AddBoxInScene(int areaId, const msg::RandBoxInfo& info) {
  if (!inited) return;
  const int kind = info.boxType;
  UFEntityBase* thing = nullptr;
  // Both offers take the same arguments, so the click handler below needs no knowledge of the kind
  // of thing.
  auto offer = &OfferSearch;
  // Relies on the chest kinds being numbered without a gap. The number is then taken over
  // unchanged as STBoxType, so the two enums have to agree.
  if (kind >= msg::BoxType::DIJIBOX && kind <= msg::BoxType::GAOJIBOX) {
    auto& chest = UFEntityManager::CreateEntity<STBoxEntity>(ActorRoot());
    chest.SetData(STBoxType{kind});
    thing = &chest;
  } else if (kind == msg::BoxType::BAOZANG || kind == msg::BoxType::HAIDAO) {
    auto& ship = UFEntityManager::CreateEntity<STShipEntity>(ActorRoot());
    // The ship's model follows from the player's level, not from what the server told of the box.
    ship.SetData(TableSeaTreasureBlo::GetPlayerBattleShipId(Me().level), UFShipModelType::Normal);
    thing = &ship;
    offer = &OfferFight;
  }
  // A kind that is neither chest nor ship ends here, before the old thing at this place is
  // touched.
  if (!thing) return;
  // One place holds one thing. This has to come before the new entry is stored, or it would
  // destroy the new thing instead of the old.
  RemoveBoxInScene(areaId, info.areaPositionId);
  const auto* row = TableSeaTreasureBlo::GetAreaPositionByAreaPos(areaId, info.areaPositionId);
  if (row) thing->node.SetPosition(CommonMethod::GetPosition(row->positionValue));
  // Area and position are copied into the handler, because `info` is only borrowed for this call
  // while the tap comes later. The question is passed on as the arrival callback, so it is put
  // when the ship is there and not at the tap.
  thing->OnClickEvent.Add([this, offer, areaId, place = int{info.areaPositionId}](UFEntityBase& tapped, UFClickEvent&) {
    SailBeside(tapped, [=] { offer(areaId, place); });
  });
  thing->Load();
  boxEntitys[{areaId, info.areaPositionId}] = thing;
}

void SeaTreasureManager::RemoveBoxInScene(int areaId, int positionId) {
  const auto found = boxEntitys.find({areaId, positionId});
  if (found == boxEntitys.end()) return;
  // The handle may be empty if the entity went some other way; the entry is erased all the same.
  if (found->second) Destroy(&found->second->node);
  boxEntitys.erase(found);
}

void SeaTreasureManager::ShowAreas() {
  const auto& told = SeaTreasureCtrl::Instance().areaInfo();
  if (!inited || !told) return;
  // A copy from which every place still told of is struck out; what remains is no longer there.
  // With (1,2) and (1,3) shown and (1,3) and (1,4) told, (1,3) stays, (1,4) is added and (1,2)
  // removed. Being a copy, it can be walked while RemoveBoxInScene changes boxEntitys.
  auto gone = boxEntitys;
  for (const auto& area : told->areaInfos) {
    for (const auto& box : area->boxs) {
      const std::pair place(int{area->areaId}, int{box->areaPositionId});
      if (gone.erase(place) == 0) AddBoxInScene(place.first, *box);
    }
  }
  for (const auto& [place, thing] : gone) RemoveBoxInScene(place.first, place.second);
  UpdataMistyArea();
}

void SeaTreasureManager::UpdataMistyArea() {
  const auto& areas = SeaTreasureCtrl::Instance().areaInfo();
  if (!areas) return;
  for (const auto* row : TableSeaTreasureBlo::GetMistyArea()) {
    const bool isLocked = std::ranges::count(areas->unlockAreaId, row->areaId) == 0;
    auto& cloud = mistyCloud[row->areaId];
    // Acts only where the lock and the cloud disagree, so repeated updates do not pile up clouds
    // over an area.
    if (isLocked && !cloud) {
      cloud = Spawn(fmt::format("Particles/02_UI/haizhan_gonghui/{}", row->effectName), ActorRoot());
      if (cloud) cloud->SetPosition(CommonMethod::GetPosition(row->positionValue));
    } else if (!isLocked && cloud) {
      Destroy(cloud.Get());
    }
  }
}
