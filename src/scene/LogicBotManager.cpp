#include "scene/LogicBotManager.h"

#include "base/Log.h"

void LogicBotManager::checkBotContinue(int64_t) { NOT_BUILT("automatic play"); }
void LogicBotManager::breakDownBotting(const std::string&) { NOT_BUILT("automatic play"); }
void LogicBotManager::startCollectReapeat() { NOT_BUILT("automatic gathering"); }
