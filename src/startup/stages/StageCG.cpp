#include "startup/stages/StageCG.h"

#include "framework/config/GameConfig.h"
#include "network/NetworkDriver.h"
#include "network/transport/PacketHelper.h"

void StageCG::OnEnter() {
  PacketHelper::SetPlayerId(100);
  PacketHelper::SetServerId(10);
  NetworkDriver::Instance().InitHttp(GameConfig::Instance().ServerAddress());
  ShowLoginMask();
}
