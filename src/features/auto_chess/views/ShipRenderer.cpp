/*
 * Shows one ship unit: its model, its smoke and the effects of being hit, tired or upgraded.
 * OnConnect builds the parts once, binds the unit, loads the model and starts listening for
 * events; OnDisconnect clears the effects and drops the unit and its controller, so that the
 * renderer can be used again. In between, OnFrame drives the controller, which carries out
 * movement and firing. The smoke is derived from the owner's hp in the match data.
 */
#include "features/auto_chess/views/ShipRenderer.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/PlayerEntity.h"
#include "features/auto_chess/field/ShipUnit.h"
#include "features/auto_chess/motions/ShipBehaviourCtr.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/ships/yard/ShipModelKit.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "queries/AutoChessBlo.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TableSailorModel.h"
#include "tables/TableShip.h"
#include "tables/TableShipModel.h"

using enum CommonEffectResId;

static const AutoChessCacheData& Match() { return AutoChessManager::Ins().cacheData; }

ShipRenderer::ShipRenderer() = default;
ShipRenderer::~ShipRenderer() = default;

// A reused renderer connects many times; the kit's handle tells that the parts exist, so they are
// made only once.
void ShipRenderer::MakeParts() {
  if (shipModelKit) return;
  shipModelKit = node.Add<ShipModelKit>();
  shipModelKit->fitsRectangle = false;
  // Set before any SetModel, so that OnModelLoaded is in place when the first model arrives.
  shipModelKit->afterLoad = {this, &ShipRenderer::OnModelLoaded};
  fireBone = MakeNode("FireBone", &node);
  bulletBone = MakeNode("BulletBone", &node);
  hitBone = MakeNode("HitBone", &node);
}

void ShipRenderer::OnConnect(ShipUnit* data) {
  MakeParts();
  shipUnit = data;
  if (!data) return;
  ctr = std::make_unique<ShipBehaviourCtr>(*this);
  node.SetName(data->ToString());
  LoadShipModel();
  UpdatePosition();
  // Done after the model and position are set. It also marks the renderer as taken, since the pool
  // counts an inactive node as free.
  node.SetActive(true);
  RefreshHpEffect();
  On(CommonEvent::ON_SHIP_LEVEL_UPGRADES, &ShipRenderer::PlayerShipUpEffect);  // while it is connected
  On(CommonEvent::ON_SHIP_TIRED_EVENT, &ShipRenderer::OnShipTiredEvent);
}

void ShipRenderer::OnDisconnect() {
  const auto* field = FieldRootRenderer::Ins();
  // Goes back under the common root, in case it was moved to another parent while in use.
  if (field && field->ShipUnitRoot()) node.SetParent(field->ShipUnitRoot());
  ClearDamage();
  if (const auto effect = std::exchange(tiredEffect, nullptr)) effect->Clear();
  shipUnit = nullptr;
  ctr.reset();
  UtilityHelper::SetUnused(node, false, GameConst::AC_SHIP);
}

void ShipRenderer::OnFrame() {
  if (ctr) ctr->UpdateState();
}

void ShipRenderer::OnDestroy() {
  if (shipModelKit) shipModelKit->ClearModel();
}

void ShipRenderer::UpdatePosition() {
  if (shipUnit) node.SetPosition(shipUnit->position);
}

// Its model.

void ShipRenderer::LoadShipModel() {
  Vec3 offset;
  // These defaults stay when the ship has no row: the error is logged, and the kit still gets an
  // empty resource name, no offset of its own and scale 0.3.
  float scale = 0.3f;
  std::string_view resource;
  if (const auto* ship = tableShipDao.GetById(shipUnit->shipId)) {
    const int modelId = FieldOr(tableShipModelDao.GetById(ship->modelId), &TableShipModel::ModelId, 0);
    const auto* look = tableSailorModelDao.GetById(modelId);
    if (!look) Log::Error("船只ModelId:{} 模型资源不存在!", modelId);
    resource = FieldOr(look, &TableSailorModel::ModelRes, {});
    offset = UtilityHelper::GetShipModelOffset(ship->modelId, shipUnit->IsLeft());
    scale = UtilityHelper::GetShipScale(ship->modelId);
  } else {
    Log::Error("船只Id:{} 不存在!", shipUnit->shipId);
  }
  shipModelKit->SetModel(resource, node, "_town");
  shipModelKit->SetModeTransAngle(180);
  shipModelKit->SetOffset(offset);
  shipModelKit->SetModelScale(scale);
}

// The kit's own layer is for models that the pages' camera sees.
void ShipRenderer::OnModelLoaded() {
  if (Node* model = shipModelKit->GetModel()) model->SetLayerBelow(layers::Models);
  shipModelKit->PlayAnimation("stand", false);
  shipModelKit->AddReflectionCompoment();
}

// What happens to it.

void ShipRenderer::AutoPath(CommonAnimCurve* cure, Callback<void()> endCall) {
  // The controller exists only while a unit is connected. Without it the call is dropped, and
  // endCall is not run.
  if (ctr) ctr->SwitchMoveState({cure, std::move(endCall)});
}

void ShipRenderer::FireTarget(CommonAnimCurve* cure, ShipUnit* target) {
  if (ctr) ctr->SwitchFireState({target, cure});
}

const ACPlayerData* ShipRenderer::Owner() const {
  // Without a ship or player the search uses guid 0. The result belongs to the match's map, so
  // don't keep it.
  const auto found = Match().playerMap.find(shipUnit && shipUnit->player ? shipUnit->player->playerGuid : 0);
  return found == Match().playerMap.end() ? nullptr : found->second.get();
}

bool ShipRenderer::IsOfShownPlayer() const { return shipUnit && shipUnit->IsLeft(); }

// A ship that has suffered smokes where it was hit, once more for each step down.
void ShipRenderer::RefreshHpEffect() {
  static constexpr struct {
    int hp;
    CommonEffectResId effect;
    Vec3 place;
  } damages[] = {
      {80, AC_Ship_Damage_1, {1.5f, 3, 0}}, {50, AC_Ship_Damage_2, {1, 4, 0}}, {20, AC_Ship_Damage_3, {1.5f, 3, 0}}};
  // Starts from nothing each time, so repeated calls don't pile up smoke.
  ClearDamage();
  const auto* owner = Owner();
  if (!owner) return;
  // The places are given for the left ship; for the other one x is mirrored, so 1.5 becomes -1.5.
  const float side = IsOfShownPlayer() ? 1 : -1;
  for (const auto& [hp, effect, place] : damages) {
    // The limits are inclusive and add up: hp 81 shows no smoke, 80 the first, 50 the first two,
    // and 20 all three.
    if (owner->hp > hp) continue;
    const Vec3 offset{place.x * side, place.y, place.z};
    damageEffect.push_back(CommonEffectManager::Instance().PlayEffectImmediate(
        effect, &node, [offset](Node* smoke) { smoke->SetLocalPosition(offset); }));
  }
}

void ShipRenderer::ClearDamage() {
  // The list is emptied before the effects are cleared, so no cleared effect stays in it.
  for (const auto& smoke : std::exchange(damageEffect, {})) smoke->Clear();
}

void ShipRenderer::OnHit(const HitData& hitData) {
  hitBone->SetPosition(hitData.hitPos);
  UtilityHelper::PlayEffect(AC_Ship_Be_Hit, hitBone);
  const auto& shown = Match().curPlayerData;
  // The number comes from the current player's fight result, not from hitData, and is 0 when there
  // is no result.
  ShowLostHp(shown && shown->oneFightResult ? shown->oneFightResult->costHp : 0);
  // Reads the owner's hp again, so the match data must hold the new value before OnHit for the
  // smoke to match.
  RefreshHpEffect();
}

void ShipRenderer::ShowLostHp(int lost) {
  constexpr float aboveDeck = 6;
  auto* panel = SceneUIManager::Instance().OpenUI(&node, true, "AutoChessShipHitUI", lost);
  if (panel) panel->SetBoundingSize(1, aboveDeck);
}

// Some rounds cost every ship something.
void ShipRenderer::OnShipTiredEvent() {
  // The other ship gets no round here and leaves at the next line, so the effect and the number
  // appear once, on the left ship.
  const auto* round = IsOfShownPlayer() ? AutoChessBlo::GetTableAutoChessRound(Match().roundNum) : nullptr;
  if (!round || round->costHp <= 0) return;
  tiredEffect = UtilityHelper::PlayEffect(AC_Thunder, &node);
  ShowLostHp(round->costHp);
}

void ShipRenderer::PlayerShipUpEffect(bool isUpgrade) {
  // Each connected ship hears this event, but only the left one answers, and only to a true
  // isUpgrade.
  if (isUpgrade && IsOfShownPlayer()) UtilityHelper::PlayEffect(AC_Ship_Upgrade, fireBone);
}
