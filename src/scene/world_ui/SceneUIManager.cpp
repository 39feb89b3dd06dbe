#include "scene/world_ui/SceneUIManager.h"

#include "assets/AssetManager.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Template.h"
#include "scene/world_ui/SceneUIRootNode.h"

static bool HangsUnder(const SceneUI& panel, const Node& parent) {
  return panel.GetAnchor() && panel.GetAnchor()->IsBelow(parent);
}

static SceneUI* FirstPanelOf(const SceneUIManager::Panels& panels) {
  return panels.empty() ? nullptr : panels[0].Get();
}

static void CloseEachPanel(const SceneUIManager::Panels& panels) {
  for (const auto& panel : panels) {
    if (panel && panel->Inited()) panel->Close();
  }
}

SceneUI* SceneUIManager::OpenUI(Node* parent, bool useExisting, const std::string& fullUiName, Any args) {
  if (!parent) return nullptr;
  SceneUI* panel = FindSceneUI(fullUiName);
  if (panel && !panel->IsSingleton) panel = useExisting ? FindSceneUI(*parent, fullUiName) : nullptr;
  if (!panel) panel = Create(fullUiName);
  if (!panel) return nullptr;
  panel->SetParent(*parent);
  if (panel->IsExclusive) {
    CloseEachPanel(FindAllSceneUI([&](const SceneUI& other) { return &other != panel && other.HasTag(panel->UITag); }));
  }
  panel->Open(std::move(args));
  if (auto* place = panel->node.Get<SceneUIRootNode>())
    place->OnLateFrame();  // a new one is seen in this frame already
  return panel;
}

SceneUI* SceneUIManager::Create(const std::string& fullUiName) {
  const std::string path = "restobundle/SceneUI/" + fullUiName;
  auto& assets = AssetManager::Instance();
  const auto source = assets.LoadAssetImmediately<Template>(path);
  AssetReference reference(path);
  if (assets.WillLoadAsset(path)) assets.UnloadAsset(path);
  if (!source) return nullptr;
  Node& copy = Copy(*source, nullptr);
  auto* panel = copy.Get<SceneUI>();
  if (!panel) {
    Log::Error("The template {} holds no panel", path);
    DestroyNow(&copy);
    return nullptr;
  }
  copy.SetActive(true);
  panel->FullUiName = fullUiName;
  panel->Init(std::move(reference));
  copy.GetOrAdd<SceneUIRootNode>();
  return panel;
}

auto SceneUIManager::FindAllSceneUI(const std::function<bool(const SceneUI&)>& predicate) const -> Panels {
  Panels found;
  for (const auto& panel : _allSceneUI) {
    if (panel && predicate(*panel)) found.push_back(panel);
  }
  return found;
}

auto SceneUIManager::FindAllSceneUI(const Node& parent) const -> Panels {
  return FindAllSceneUI([&](const SceneUI& panel) { return HangsUnder(panel, parent); });
}

auto SceneUIManager::FindAllSceneUI(std::string_view fullUiName) const -> Panels {
  return FindAllSceneUI([&](const SceneUI& panel) { return panel.FullUiName == fullUiName; });
}

auto SceneUIManager::FindAllSceneUI(const Node& parent, std::string_view fullUiName) const -> Panels {
  return FindAllSceneUI([&](const SceneUI& one) { return one.FullUiName == fullUiName && HangsUnder(one, parent); });
}

auto SceneUIManager::GetAllSceneUI() const -> Panels { return FindAllSceneUI(&SceneUI::Inited); }

SceneUI* SceneUIManager::FindSceneUI(std::string_view fullUiName) const {
  return FirstPanelOf(FindAllSceneUI(fullUiName));
}

SceneUI* SceneUIManager::FindSceneUI(const Node& parent, std::string_view fullUiName) const {
  return FirstPanelOf(FindAllSceneUI(parent, fullUiName));
}

void SceneUIManager::ForEachSceneUI(const std::function<bool(SceneUI&)>& goesOn) const {
  for (const auto& panel : GetAllSceneUI()) {
    if (panel && !goesOn(*panel)) return;
  }
}

void SceneUIManager::CloseAllUI(const Node& parent) { CloseEachPanel(FindAllSceneUI(parent)); }

void SceneUIManager::CloseAllUI(SceneUITag tag) {
  CloseEachPanel(FindAllSceneUI([tag](const SceneUI& panel) { return panel.IsExclusive && panel.HasTag(tag); }));
}

void SceneUIManager::ClearAllUI() {
  for (const Panels all = std::exchange(_allSceneUI, {}); const auto& panel : all | std::views::reverse) {
    if (panel) Destroy(&panel->node);
  }
}

void SceneUIManager::UnregisterUI(SceneUI& panel) {
  std::erase_if(_allSceneUI, [&](const auto& listed) { return !listed || listed.Get() == &panel; });
}

// It is forgotten at once, or an opening in the same frame would take the one that is about to go.
void SceneUIManager::NotifySceneUIClose(SceneUI& panel) {
  if (!panel.DestroyAfterClose) return;
  Instance().UnregisterUI(panel);
  Destroy(&panel.node);
}

Node& SceneUIManager::UIRoot() {
  if (_uiRoot) return *_uiRoot;
  const Node* pages = Find("Canvas/PageManager");
  _uiRoot = MakeNode("SceneUIRoot", pages ? pages->Parent() : nullptr);
  _uiRoot->SetLayer(layers::UI);
  _uiRoot->GetOrAdd<Rect>().Stretch();
  if (pages) _uiRoot->SetIndex(pages->Index());
  return *_uiRoot;
}

void SceneUIManager::SetCamera(SceneUICameraType type, Camera* camera) {
  cameras[std::to_underlying(type)] = camera;
  for (const auto& panel : GetAllSceneUI()) panel->OnSceneUICameraChange();
}

Camera* SceneUIManager::GetUICamera(SceneUIType type) const {
  return GetCamera(type == SceneUIType::TwoD ? SceneUICameraType::TwoD : SceneUICameraType::ThreeD);
}
