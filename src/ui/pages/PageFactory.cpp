#include "ui/pages/PageFactory.h"

#include "assets/AssetManager.h"
#include "ui/widgets/CopyCreated.h"
#include "ui/widgets/TransformUtility.h"

static std::string TemplatePath(const std::string& pageName) { return "restobundle/pages/" + pageName; }

Page* PageFactory::CreatePage(const std::string& pageName) {
  const std::string path = TemplatePath(pageName);
  const auto made = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  if (!made) return nullptr;
  Node& node = CopyCreated(*made, PageManager::Instance().Root());
  node.SetName(pageName);
  TransformUtility::ResetTransform(node);
  Page* page = node.Get<Page>();
  if (!page) {
    Log::Error("the template of \"{}\" is no page", pageName);
    Destroy(&node);
    AssetManager::Instance().UnloadAsset(path);
    return nullptr;
  }
  page->PageInit();
  return page;
}

void PageFactory::RemovePage(Page& page) {
  const std::string path = TemplatePath(page.node.Name());
  page.Remove();
  AssetManager::Instance().UnloadAsset(path);
}
