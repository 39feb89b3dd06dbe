#include "startup/updates/EnterLogicPrepare.h"

#include "framework/config/GameConfig.h"
#include "network/NetworkDriver.h"
#include "network/transport/PacketHelper.h"

void EnterLogicPrepare::Enter() {
  EnterLogicBase::Enter();
  PacketHelper::SetPlayerId(100);
  PacketHelper::SetServerId(10);
  NetworkDriver::Instance().InitHttp(GameConfig::Instance().ServerAddress());
  LogicManager().SwitchState(EnterLogicType::CheckVersion);
}
