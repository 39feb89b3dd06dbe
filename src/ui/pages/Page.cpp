#include "ui/pages/Page.h"

#include "assets/AssetManager.h"
#include "base/The.h"
#include "data/common/DeviceMemory.h"
#include "engine/cameras/Camera.h"
#include "engine/layout/Canvas.h"
#include "engine/nodes/Sleep.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "ui/Events.h"
#include "ui/pages/IUIModule.h"
#include "ui/pages/PageManager.h"

namespace {
// On a page that covers the world: it need not be drawn while the page is seen.
struct CoversWorld : Component {
  void OnEnable() override { world = CameraTools::HideCamera(); }
  void OnDisable() override { world = {}; }
  Hold world;
};
}

Page::Page() {
  const PageSettings& settings = PageSettingsOf(node.Name());
  layer = settings.layer;
  pageType = settings.type;
  saveToHistory = settings.saveToHistory;
  alwaysInMemory = settings.alwaysInMemory;
  showScene = settings.showScene;
  isShowMask = settings.isShowMask;
  for (const auto module : settings.showModules) {
    if (!module.empty()) showModules.Change().emplace_back(module);
  }
}

Page::~Page() = default;

void Page::PageInit() { name = node.Name(); }
void Page::NotifyCoverPageOpen(const std::string&) { HideUIModules(); }
void Page::NotifyCoverPageRemove() { ShowUIModules(); }

bool Page::AlwaysInMemory() const { return alwaysInMemory && !CommonMethod::IsLowMemoryDevice(); }

void Page::Open(Any param) {
  const bool wasOpen = isOpen;
  node.SetActive(true);
  params = std::move(param);
  if (wasOpen) {
    Reopen();
  } else {
    OpenClosed();
  }
}

void Page::OpenClosed() {
  node.SetLocalPosition(initPosition);
  isOpen = true;
  ShowUIModules();
  Guarded(name, [this] {
    DoOpen();
    if (PageManager::Instance().CurrentPage() == this) EventManager::TriggerEvent(CommonEvent::On_PageOpen);
  });
  if (isOpen) HandleCamera();
}

void Page::Reopen() {
  ShowUIModules();
  HandleCamera();
  Guarded(name, [this] { DoReopen(); });
}

void Page::Close() {
  if (!isOpen) return;
  isOpen = false;
  try {
    WillClosePage();
  } catch (const std::exception&) {  // the page goes in any case, and says more in DoClose
  }
  node.SetActive(false);
  The<Sleep>().RemoveRoom(node);  // if it was asleep
  Guarded("close page exception", [this] {
    HideUIModules();
    DoClose(true);
  });
  untilClosed.End();
  const auto closed = handleHistory;
  closed(*this);
}

void Page::Refresh() {
  if (PageManager::Instance().CurrentPage() == this) ShowUIModules();  // else what lies above has hidden them
  DoRefresh();
}

void Page::Return() {
  HandleCamera();
  Guarded(name, [this] { DoReturn(); });
}

void Page::Remove() {
  Destroy(&node);
  UnloadCacheSubPrefab();
}

void Page::BringToFront() {
  node.SetIndex(-1);
  UpdateSortingOrder();
}

void Page::UpdateSortingOrder() {
  if (auto* canvas = node.Get<Canvas>()) canvas->SetOwnOrder(true);
}

void Page::ForEachModule(void (IUIModule::*operation)()) {
  for (const auto& module : *showModules) {
    if (auto* shown = PageManager::Instance().GetUIModule(module)) (shown->*operation)();
  }
}

void Page::ShowUIModules() {
  AutoSize();
  ForEachModule(&IUIModule::Show);
}
void Page::HideUIModules() { ForEachModule(&IUIModule::Hide); }

void Page::AutoSize() { PageManager::Instance().OnUIAutoSize(isShowMask, pageType); }

void Page::HandleCamera() {
  if (pageType == ::PageType::Cover) return;
  if (!showScene) return void(node.GetOrAdd<CoversWorld>());
  if (!CameraTools::Exists()) return;
  const auto& cameras = CameraTools::Instance();
  const bool isCurrent = cameras.CurrentCameraType() == CameraTools::CameraType::SceneCamera;
  if (isCurrent && cameras._sceneCamera->IsActive()) cameras._sceneCamera->Render();
}

std::shared_ptr<Template> Page::GetAssetBundleImmediately(const std::string& bundlePath) {
  auto loaded = AssetManager::Instance().LoadAssetImmediately<Template>(bundlePath);
  if (loaded) bundleUnloadCache.push_back(bundlePath);
  return loaded;
}

void Page::UnloadCacheSubPrefab() {
  for (const auto& path : std::exchange(bundleUnloadCache, {})) AssetManager::Instance().UnloadAsset(path);
}
