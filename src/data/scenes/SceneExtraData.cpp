#include "data/scenes/SceneExtraData.h"

#include "base/Numbers.h"
#include "data/common/DeviceMemory.h"
#include "tables/TableConfig.h"

static int64_t Squared(int64_t units) { return units * 1000 * units * 1000; }

void SceneExtraData::Init() {
  NormalEntityShowDistance();
  GlobalDisableEntityCull = false;
}

void SceneExtraData::NormalEntityShowDistance() {
  const bool low = CommonMethod::IsLowMemoryDevice();
  SceneEntityShowDistance =
      Squared(low ? TableConfig::SceneEntityShowDistance_Low : TableConfig::SceneEntityShowDistance_High);
  SceneEntityHideDistance =
      Squared(low ? TableConfig::SceneEntityHideDistance_Low : TableConfig::SceneEntityHideDistance_High);
}

void SceneExtraData::OnEnterSeaAreaBoundChange() {
  NormalEntityShowDistance();
  const double factor = TableConfig::saBoundThreshold;
  SceneEntityShowDistance = ToInt<int64_t>(SceneEntityShowDistance * factor);
  SceneEntityHideDistance = ToInt<int64_t>(SceneEntityHideDistance * factor);
}
