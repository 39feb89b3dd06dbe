#include "startup/updates/EnterLogicResUpdate.h"

#include "assets/AssetManagerConfig.h"
#include "startup/updates/AssetDownloadDriver.h"

// From now on the driver reports to nobody.
static void Release(AssetDownloadDriver& driver) {
  driver.fireUpdateConfirm = {};
  driver.onLoadInfoRefresh = driver.onUpdateEndHandler = driver.onUpdateFailedHandler = {};
}

void EnterLogicResUpdate::Enter() {
  EnterLogicDownload::Enter();
  LogicManager().OnCheckVersion();
  auto& driver = AssetDownloadDriver::Instance();
  driver.Init(UpdateType::ResourceUpdate, AssetUpdateConfig::ResUrl, AssetManagerConfig::AssetManifestResName,
              AssetUpdateConfig::ServerResVersion, AssetUpdateConfig::ResMethod);
  Begin(driver);
}

void EnterLogicResUpdate::Leave() { Release(AssetDownloadDriver::Instance()); }

void EnterLogicResUpdate::ReplySilenceUpdateRes() {
  auto& driver = AssetDownloadDriver::Instance();
  driver.EnterGameLoading();
  Release(driver);  // its end would end the update a second time
  driver.ConfirmDownload();
  LogicManager().OnUpdateEnd();
}
