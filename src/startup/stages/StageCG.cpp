#include "startup/stages/StageCG.h"

#include "framework/log_config/GameConfig.h"
#include "network/NetworkDriver.h"

void StageCG::OnEnter() {
  NetworkDriver::Instance().InitHttp(GameConfig::Instance().ServerAddress());
  ShowLoginMask();
}
