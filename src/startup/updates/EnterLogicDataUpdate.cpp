#include "startup/updates/EnterLogicDataUpdate.h"

#include "assets/AssetManagerConfig.h"
#include "startup/updates/AssetDownloadDriver.h"

void EnterLogicDataUpdate::Enter() {
  EnterLogicDownload::Enter();
  auto& driver = AssetDownloadDriver::Instance();
  driver.Init(UpdateType::DataUpdate, AssetUpdateConfig::DataUrl, AssetManagerConfig::AssetManifestDataName,
              AssetUpdateConfig::ServerDataVersion, AssetUpdateConfig::DataMethod);
  Begin(driver);
}
