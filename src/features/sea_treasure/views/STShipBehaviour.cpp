#include "features/sea_treasure/views/STShipBehaviour.h"

#include "features/sea_treasure/views/SeaMysteryHeads.h"
#include "features/union_fight/views/entities/UFEntityManager.h"
#include "scene/navigation/PathUtil.h"

void STShipBehaviour::LoadShip(int shipId, float scale, Any headArgs) {
  auto& ship = UFEntityManager::CreateEntity<STShipEntity>(*_actorRoot);
  ship.OnClickEvent.Add([this](UFEntityBase&, UFClickEvent&) { OnClickEntity(); });
  ships.Take(ship, UFEntityManager::CreateEntity<STShipEntity>(*_actorRoot));
  ships.Load(shipId, scale);
  sceneHead = OpenSceneUI(headName, false, std::move(headArgs));
}

void STShipBehaviour::UpdateHeadSceneUI() {
  if (auto* head = dynamic_cast<SeaMysteryHead*>(sceneHead.Get())) head->UpdateHp();
}

void STShipBehaviour::PlayDeathAnimation(float duration, Callback<void()> then) {
  ships.PlayDeathAnimation(duration, *shipDeadCurve, std::move(then));
}

void STShipBehaviour::OnFrame() {
  STObjBehaviourBase::OnFrame();
  const Vec3 place = GetPosition();
  if (const auto height = PathUtil::Instance().GetHeight(place)) _actorRoot->SetPosition({place.x, *height, place.z});
}
