#pragma once
#include "battle/units/BattleHero.h"
#include "render/models/ModelRenderKit.h"

// A part of the kit of the model that a unit wears now; none while it wears none.
template <class Part>
Part* ModelPartOf(const BattleHero& unit) {
  const ModelRenderKit* kit = unit.GetModelRenderKit();
  return kit ? kit->GetModelFunction<Part>() : nullptr;
}
