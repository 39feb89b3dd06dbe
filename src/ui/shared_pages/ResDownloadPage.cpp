#include "ui/shared_pages/ResDownloadPage.h"

#include "framework/storage/FileUtils.h"
#include "startup/updates/AssetDownloadDriver.h"

static PageClass<ResDownloadPage> resDownloadPageEntry{"ResDownloadPage", PopUp};

static AssetDownloadDriver& Driver() { return AssetDownloadDriver::Instance(); }

void ResDownloadPage::OnFrame() {
  if (!IsOpen()) return;
  netTypeText = T(Driver().IsMobileNet() ? "Resource_MobileNetwork" : "Resource_WifiNetwork");
  UpdateProgress();
  switch (Driver().CurrentState()) {
    case AssetUpdateState::DownloadingSilenceAsset:
    case AssetUpdateState::ArrangeSilenceAsset:
      if (Driver().CanSilenceDownload()) {
        return Offer("Resource_AutomaticDownload", "Download_Pause", &ResDownloadPage::PauseDownload);
      }
      return Offer("Resource_AutomaticDownload", "DownLoad_Resume", &ResDownloadPage::OnResume);
    case AssetUpdateState::Complete: return Offer("Resource_LoadOver", "Complete", &ResDownloadPage::Close);
    case AssetUpdateState::Error:
      ShowFigures(false);
      return Offer("Resource_LoadError", "Line_Retry", &ResDownloadPage::OnRestart);
    default: return;
  }
}

void ResDownloadPage::UpdateProgress() {
  const auto written = &FileUtils::GetSizeString;
  slider = Driver().GetProcess();
  speed = written(Driver().GetSpeed()) + "/s";
  size = fmt::format("{}/{}", written(Driver().LoadedFileSize()), written(Driver().TotalFileSize()));
}

void ResDownloadPage::Offer(const char* tipKey, const char* buttonKey, Action action) {
  tipText = T(tipKey);
  pauseStart = T(buttonKey);
  pauseStart->node.SetActive(true);
  offered = action;
}

void ResDownloadPage::ClickPauseStart() {
  if (offered) (this->*offered)();
}

void ResDownloadPage::PauseDownload() { Driver().Pause(); }
void ResDownloadPage::OnResume() { Driver().Continue(); }

void ResDownloadPage::OnRestart() {
  ShowFigures(true);
  Driver().Begin(true);
  Driver().onLoadInfoRefresh = {this, &ResDownloadPage::UpdateProgress};
}

void ResDownloadPage::ShowFigures(bool isShown) {
  speed->node.SetActive(isShown);
  size->node.SetActive(isShown);
}
