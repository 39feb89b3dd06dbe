#include "network/session/ErrorMessageHandle.h"

#include "framework/events/EventManager.h"
#include "network/Events.h"
#include "network/NetworkDriver.h"
#include "protocol/OpDefine.h"
#include "scene/LogicBotManager.h"

void ErrorMessageHandle::RegistNetErrorHandler() {
  if (const auto& session = NetworkDriver::Instance().Controller()) session->errorHandler.Add(&NetErrorHandler);
}

void ErrorMessageHandle::NetErrorHandler(const msg::ErrorMessage& error) {
  const bool stopsTheBot = error.opcode == OpDefine::SCScenePreBattle || error.opcode == OpDefine::SCSceneGather;
  if (stopsTheBot && LogicBotManager::bottingState()) LogicBotManager::checkBotContinue(0);

  auto& driver = NetworkDriver::Instance();
  switch (error.type) {
    case 1: driver.Ui().ShowNetErrorMessage(error.msg); break;
    case 2: driver.ShowNetReConnectBox(error.msg, false); break;
    case 3: driver.Ui().ShowFataErrorMessage(error.msg); break;
    case 4: driver.Ui().ShowNetSystemMessageBox(error.msg); break;
    default: break;
  }
  EventManager::TriggerEvent(CommonEvent::ErrorMessage, error.opcode, error.type);
}
