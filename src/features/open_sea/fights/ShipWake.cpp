/*
 * Keeps two water effects on a ship's model and fades between them by emission rate, so both stay
 * alive and only one emits. Follow starts them, and OnFrame calls Throttle just when sailing
 * starts or stops.
 */
#include "features/open_sea/fights/ShipWake.h"

#include "framework/effects/CommonEffectManager.h"
#include "scene/objects/KraShip.h"

void ShipWake::Follow(KraShipObj& followed) {
  ship = &followed;
  const auto outfit = ship->GetOutfit();
  // Read before the effects are played, because their callbacks throttle by it.
  isSailing = ship->InState(MoveState_Move | MoveState_AutoPath);
  Play(spray, outfit.spray, std::to_underlying(CommonEffectResId::SeaArea_Ship_Spray));
  Play(motionless, outfit.motionless, std::to_underlying(CommonEffectResId::SeaArea_Ship_Motionless));
}

void ShipWake::Play(Water& water, int own, int usual) {
  if (water.effect) water.effect->Clear();
  const auto begin = [self = Handle(this), &water](Node* made) {
    // The water belongs to this component, so it must not be touched once the component is gone.
    if (!self) return;
    water.fade = made->GetOrAdd<ParticlesFade>();
    water.fade->InitParticlesList();
    self->Throttle();
  };
  // An outfit's own effect wins; 0 means the usual one.
  const CommonEffectResId effect{own ? own : usual};
  water.effect = CommonEffectManager::Instance().PlayEffectImmediate(effect, ship->modelObj(), begin);
}

void ShipWake::Throttle() {
  if (spray.fade) spray.fade->SetParticlesRateOverTime(isSailing ? 1.f : 0.f);
  if (motionless.fade) motionless.fade->SetParticlesRateOverTime(isSailing ? 0.f : 1.f);
}

void ShipWake::OnFrame() {
  const bool sails = ship && ship->InState(MoveState_Move | MoveState_AutoPath);
  if (std::exchange(isSailing, sails) != sails) Throttle();
}

void ShipWake::OnDestroy() {
  for (const auto* water : {&spray, &motionless}) {
    if (water->effect) water->effect->Clear();
  }
}
