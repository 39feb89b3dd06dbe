#include "startup/updates/EnterLogicGameSetting.h"

#include "base/Parse.h"
#include "framework/log_config/DataSave.h"

constexpr const char* DEFAULT_GAMESETTING_LEVEL = "1";

void EnterLogicGameSetting::Enter() {
  EnterLogicBase::Enter();
  constexpr int levelOfNewDevices = 4;
  const bool isFirstTime = DataSave::Instance().GetValue("isInitFirstTime", "1") == "1";
  isFirstTime ? GameSetting(levelOfNewDevices) : LogicManager().OnStageEnterLogicOver();
}

void EnterLogicGameSetting::GameSetting(int level) {
  if (level == -1) {
    level = text::ParseOr(DataSave::Instance().GetValue("gameSettingLevel", DEFAULT_GAMESETTING_LEVEL), 1);
  }
  LogicManager().OnCheckGameSetting(level);
  LogicManager().OnStageEnterLogicOver();
}
