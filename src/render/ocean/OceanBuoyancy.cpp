/*
 * Shares a record with the ocean, which drops it at a physics step after OnDestroy has marked it
 * invalid.
 */
#include "render/ocean/OceanBuoyancy.h"

static Class<OceanBuoyancy> oceanBuoyancyEntry{"OceanBuoyancy"};

void OceanBuoyancy::OnStart() {
  if (!*oceanSystem) return;
  buoyancyData = std::make_shared<BuoyancyData>(BuoyancyData{node, buoyanceDraft});
  (*oceanSystem)->RegistInBuoyancyUpdateList(buoyancyData);
}

void OceanBuoyancy::OnDestroy() {
  if (buoyancyData) buoyancyData->isValid = false;
}
