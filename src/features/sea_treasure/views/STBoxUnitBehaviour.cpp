#include "features/sea_treasure/views/STBoxUnitBehaviour.h"

#include "base/Random.h"
#include "engine/templates/Class.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/sea_treasure/views/SeaMysterySearch.h"
#include "features/sea_treasure/views/STBoxEntity.h"
#include "features/union_fight/views/entities/UFEntityManager.h"
#include "framework/events/EventManager.h"

static const Class<STBoxUnitBehaviour> treasureBoxViewEntry{"STBoxUnitBehaviour"};

void STBoxUnitBehaviour::OnCreate() {
  On(CommonEvent::ST_CLOSESEARCH_SCENEUI, &STBoxUnitBehaviour::HandleCloseSearchUI);
}

void STBoxUnitBehaviour::SetData(STUnitBase& unit) {
  STObjBehaviourBase::SetData(unit);
  boxUnit = dynamic_cast<STBoxUnit*>(&unit);
  _actorRoot->SetLocalEuler({0, Random::Float(0, 360), 0});
}

void STBoxUnitBehaviour::Load() {
  if (!boxUnit) return;
  auto& chest = UFEntityManager::CreateEntity<STBoxEntity>(*_actorRoot);
  chest.SetData(boxUnit->BoxType);
  chest.OnClickEvent.Add([this](UFEntityBase& tapped, UFClickEvent&) {
    OpenSearchUI();
    if (!IsNear()) SeaTreasureManager::Instance().SailBeside(tapped);
  });
  chest.Load();
}

void STBoxUnitBehaviour::OpenSearchUI() {
  operationUI = OpenSceneUI("SeaMysterySearch", true, SeaMysterySearchArgs{boxUnit});
}

void STBoxUnitBehaviour::HandleCloseSearchUI() {
  if (const auto open = std::exchange(operationUI, nullptr)) open->Close();
}

bool STBoxUnitBehaviour::IsNear() const {
  const auto* player = STUnitManager::Instance().GetPlayerUnit();
  return player && boxUnit && boxUnit->DistanceTo(*player) < player->battlingRedius;
}

void STBoxUnitBehaviour::OnFrame() {
  if (!STUnitManager::Instance().GetPlayerUnit() || !boxUnit) return;
  const bool isNear = IsNear();
  if (isNear && !operationUI) OpenSearchUI();
  if (!isNear) HandleCloseSearchUI();
}
