#include "startup/updates/ProgressiveDownloadGate.h"

#include "base/Text.h"
#include "base/The.h"
#include "framework/events/EventManager.h"
#include "framework/language/LanguageTool.h"
#include "startup/Events.h"
#include "startup/GameMain.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "ui/MessageBoxManager.h"

namespace {
// The areas of the first hours.
constexpr std::string_view Phase1SceneAreas[] = {"01chengzhen/001_haijunjidi", "03shinei/000_xuzhangkechuan"};

struct Prompt {
  bool isAsking = false;
};
}

bool ProgressiveDownloadGate::IsSceneAllowed(std::string path) {
  const auto& driver = AssetDownloadDriver::Instance();
  if (path.empty() || !driver.HasComparedManifest() || driver.IsFullResReady()) return true;
  std::ranges::replace(path, '\\', '/');
  return std::ranges::any_of(Phase1SceneAreas, [&](std::string_view area) { return path.contains(area); });
}

void ProgressiveDownloadGate::NotifyBlocked(const std::string& sceneAssetPath) {
  EventManager::TriggerEvent(CommonEvent::ON_RESOURCE_LOCKED_CONTENT, sceneAssetPath);
  if (std::exchange(The<Prompt>().isAsking, true)) return;
  MessageBoxManager::CreateMessageBox(
      {.title = LanguageTool::GetTextNoUpdate(1081), .content = LanguageTool::GetTextNoUpdate(1082), .callback = [] {
         ResetPrompt();
         RequestFullDownload();
         GameMain::BackToLogin();
       }});
}

void ProgressiveDownloadGate::ResetPrompt() { The<Prompt>().isAsking = false; }
void ProgressiveDownloadGate::RequestFullDownload() { AssetUpdateConfig::SetPlayerMaxForceLevel(1); }
