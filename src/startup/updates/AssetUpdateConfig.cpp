#include "startup/updates/AssetUpdateConfig.h"

#include "base/Parse.h"
#include "framework/storage/DataSave.h"

int AssetUpdateConfig::PlayerMaxForceLevel() {
  return text::ParseOr(DataSave::Instance().GetValue(PlayerMaxForceLevelKey, "0"), 0);
}

void AssetUpdateConfig::SetPlayerMaxForceLevel(int value) {
  DataSave::Instance().SetValue(PlayerMaxForceLevelKey, std::to_string(value));
  DataSave::Instance().SetValue(ModeChosenKey, "1");
}

bool AssetUpdateConfig::HasChosenDownloadMode() { return DataSave::Instance().GetValue(ModeChosenKey, "0") == "1"; }

std::set<int> AssetUpdateConfig::BuildForceLevels(int playerMaxForceLevel, int serverResMaxLevel) {
  std::set<int> levels;
  const int last = std::min({playerMaxForceLevel, serverResMaxLevel, LevelBackground});
  for (int level = LevelPhase1; level <= last; ++level) levels.insert(level);
  return levels;
}
