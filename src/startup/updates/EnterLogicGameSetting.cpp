#include "startup/updates/EnterLogicGameSetting.h"

#include "base/Parse.h"
#include "data/settings/GameSettingData.h"
#include "framework/storage/DataSave.h"

constexpr const char* DEFAULT_GAMESETTING_LEVEL = "1";

void EnterLogicGameSetting::Enter() {
  EnterLogicBase::Enter();
  constexpr int levelOfNewDevices = 4;
  if (GameSettingData::isInitFirstTime()) {
    GameSetting(levelOfNewDevices);
  } else {
    LogicManager().OnStageEnterLogicOver();
  }
}

void EnterLogicGameSetting::GameSetting(int level) {
  if (level == -1) {
    level = text::ParseOr(DataSave::Instance().GetValue("gameSettingLevel", DEFAULT_GAMESETTING_LEVEL), 1);
  }
  LogicManager().OnCheckGameSetting(level);
  LogicManager().OnStageEnterLogicOver();
}
