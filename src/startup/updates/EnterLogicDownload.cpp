#include "startup/updates/EnterLogicDownload.h"

#include "engine/nodes/Engine.h"
#include "startup/updates/AssetDownloadDriver.h"

void EnterLogicDownload::Begin(AssetDownloadDriver& driver) {
  driver.fireUpdateConfirm = LogicManager().OnForceUpdateRes;
  driver.onLoadInfoRefresh = LogicManager().OnUpdating;
  driver.onUpdateEndHandler = LogicManager().OnUpdateEnd;
  driver.onUpdateFailedHandler = LogicManager().OnUpdateFailed;
  driver.Begin(false);
}

void EnterLogicDownload::ReplyForceUpdateRes(bool chooseUpdate) {
  if (chooseUpdate) {
    AssetDownloadDriver::Instance().ConfirmDownload();
  } else {
    TheEngine().Quit();
  }
}

void EnterLogicDownload::ReplySilenceUpdateRes() { AssetDownloadDriver::Instance().ConfirmDownload(); }
