#include "features/guide/QxGuideFlagManager.h"

#include "network/Talk.h"
#include "protocol/guide.h"

QxGuideFlagManager::QxGuideFlagManager() {
  for (const char* key :
       {"FirstChangeName",      "FirstEquipSkill",          "FirstUnLockSkill", "ReceiveEquip",
        "PlayRefineEffectDone", "TamskEffectDone",          "VerelEffectDone",  "FuncOpen_Recruit",
        "FuncOpen_Copy",        "FuncOpen_SailLog",         "FuncOpen_Arena",   "FuncOpen_ActivityRaid",
        "LevelUpEffecDone",     "RecruitGuidePlotEnd",      "WinBiography",     "WinPlotReviewCopy",
        "WarChessCopy",         "reachedWharfAndTipOpened", "homeLandOpenEnd",  "homeLandBuildEnd"}) {
    m_flagDict[key] = false;
  }
}

bool QxGuideFlagManager::GetFlagValue(std::string_view key) const {
  if (const auto flag = m_flagDict.find(key); flag != m_flagDict.end()) return flag->second;
  if (key != "Wait" && key != "WaitForEffect") Log::Info("Key Not Found {}", key);
  return false;
}

void QxGuideFlagManager::SetFlagValue(std::string_view key, bool value, bool Sync2Server) {
  if (const auto flag = m_flagDict.find(key); flag != m_flagDict.end()) flag->second = value;
  if (Sync2Server) Tell(msg::CSUpdateGuideMark{.key = std::string(key), .value = value ? "True" : "False"});
}

void QxGuideFlagManager::ResetAllkeys() {
  for (auto& [key, value] : m_flagDict) value = false;
}
