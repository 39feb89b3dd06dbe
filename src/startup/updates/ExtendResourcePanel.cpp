#include "startup/updates/ExtendResourcePanel.h"

#include "framework/language/LanguageTool.h"
#include "framework/storage/FileUtils.h"
#include "startup/updates/AssetDownloadDriver.h"

static Class<ExtendResourcePanel> extendResourcePanelEntry{"ExtendResourcePanel"};

namespace {
enum BuiltInText { Enter = 1025, OnMobileData = 1057, OnOtherNetwork = 1058, Downloading = 1059 };
}

void ExtendResourcePanel::OnFrame() {
  const auto& driver = AssetDownloadDriver::Instance();
  netTypeText = LanguageTool::GetTextNoUpdate(driver.IsMobileNet() ? OnMobileData : OnOtherNetwork);
  const AssetUpdateState state = driver.CurrentState();
  if (state != AssetUpdateState::DownloadingSilenceAsset && state != AssetUpdateState::ArrangeSilenceAsset) return;

  tipText = LanguageTool::GetTextNoUpdate(Downloading);
  if (Text* caption = enterText ? enterText.Get() : enterBtn->Label()) {
    caption->SetText(LanguageTool::GetTextNoUpdate(Enter));
  }
  enterBtn->onClick.RemoveAll();  // there is no way in until the download has ended
  slider = driver.GetProcess();
  speedText = FileUtils::GetSizeString(driver.GetSpeed()) + "/s";
  sizeText = fmt::format("{}/{}", FileUtils::GetSizeString(driver.CurrentViewLoadedFileSize()),
                         FileUtils::GetSizeString(driver.TotalViewSize()));
}

template ClassInfo& ClassInfo::Of<ExtendResourcePanel>();
