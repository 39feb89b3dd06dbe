/*
 * Runs the life of a panel in the scene, from registering with SceneUIManager in Init to undoing
 * that in UnInit. A TwoD panel lives under the UI root, away from its object, so a placeholder
 * node hangs under the object in its stead and passes visibility and destruction on to the panel.
 */
#include "scene/world_ui/SceneUI.h"

#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"
#include "scene/world_ui/SceneUIManager.h"
#include "scene/world_ui/SceneUIUtils.h"

static Class<SceneUI> sceneUiEntry{"SceneUI"};

void SceneUI::Init(AssetReference itsTemplate) {
  if (Inited()) return;
  source.emplace(std::move(itsTemplate));
  SceneUIManager::Instance().RegisterUI(*this);
  DoRegisterHandlers();
  DoInit();
  OnSceneUICameraChange();
}

void SceneUI::UnInit() {
  if (!Inited()) return;
  DoUnInit();
  DoUnregisterHandlers();
  // Asks for the manager only if it exists, so that a late UnInit does not create it.
  if (auto* manager = IfMade<SceneUIManager>()) manager->UnregisterUI(*this);
  if (const auto holder = std::exchange(_placeHolder, nullptr)) {
    // The link is cut before the holder is destroyed, or its OnDestroy would destroy this panel's
    // node as well.
    holder->panel = nullptr;
    Destroy(&holder->node);
  }
  OpenArgs = {};
  source.reset();
}

void SceneUI::Open(Any args) {
  OpenArgs = args;
  DoOpen(args);
}

void SceneUI::Close() {
  DoClose();
  SceneUIManager::NotifySceneUIClose(*this);
}

void SceneUI::SetParent(Node& parent) {
  const bool isOnScreen = *Type == SceneUIType::TwoD;
  Node& home = isOnScreen ? SceneUIManager::Instance().UIRoot() : parent;
  if (node.Parent() != &home) {
    node.SetParent(&home);
    SceneUIUtils::ResetSceneUITransform(node.GetOrAdd<Rect>());
  }
  node.SetLayerBelow(home.Layer());
  if (!isOnScreen) return;
  GetOrAddPlaceHolder().node.SetParent(&parent, Keep::Local);
  // The content shows only if the holder and everything above it are active.
  ContentRoot.SetActive(_placeHolder->node.ActiveInTree());
}

SceneUIPlaceHolder& SceneUI::GetOrAddPlaceHolder() {
  if (_placeHolder) return *_placeHolder;
  _placeHolder = MakeNode("placeHolder_" + node.Name()).Add<SceneUIPlaceHolder>();
  _placeHolder->node.SetActive(IsVisible());
  _placeHolder->panel = this;
  return *_placeHolder;
}

Node* SceneUI::GetAnchor() const {
  if (*Type == SceneUIType::ThreeD) return &node;
  // Null for a TwoD panel until its placeholder has been made.
  return _placeHolder ? &_placeHolder->node : nullptr;
}

void SceneUI::SetVisible(bool visible) {
  if (_placeHolder) _placeHolder->node.SetActive(visible);
  // A panel whose object is hidden stays hidden even when asked to be visible.
  ContentRoot.SetActive(visible && (!_placeHolder || _placeHolder->node.ActiveInTree()));
}

void SceneUI::OnSceneUICameraChange() {
  auto* canvas = node.Get<Canvas>();
  if (!canvas) return;
  canvas->SetMode(*Type == SceneUIType::TwoD ? Canvas::Mode::Camera : Canvas::Mode::World);
  canvas->SetCamera(SceneUIManager::Instance().GetUICamera(Type));
}

void SceneUIPlaceHolder::ShowContent(bool shown) {
  if (panel) panel->ContentRoot.SetActive(shown);
}

// When the object takes the holder down with it, the panel has to follow, as it hangs elsewhere.
void SceneUIPlaceHolder::OnDestroy() {
  if (panel) Destroy(&panel->node);
}
