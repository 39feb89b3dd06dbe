#pragma once
#include "engine/cameras/Camera.h"
#include "framework/core/Singleton_Plano.h"
#include "scene/world_ui/SceneUI.h"

enum class SceneUICameraType { ThreeD, TwoD };

// Keeps the panels that float over things in the world:
//   SceneUIManager::Instance().OpenUI(&boss.Root(), true, "BountyBossHp", BountyBossHpArgs{...});
class SceneUIManager : public Singleton_Plano<SceneUIManager> {
 public:
  using Panels = std::vector<Handle<SceneUI>>;

  // None without a parent, or without a template of that name in "restobundle/SceneUI".
  SceneUI* OpenUI(Node* parent, bool useExisting, const std::string& fullUiName, Any args = {});

  // A parent stands for all that is below it too.
  SceneUI* FindSceneUI(std::string_view fullUiName) const;
  SceneUI* FindSceneUI(const Node& parent, std::string_view fullUiName) const;
  Panels FindAllSceneUI(const std::function<bool(const SceneUI&)>& predicate) const;
  Panels FindAllSceneUI(const Node& parent) const;
  Panels FindAllSceneUI(std::string_view fullUiName) const;
  Panels FindAllSceneUI(const Node& parent, std::string_view fullUiName) const;
  Panels GetAllSceneUI() const;
  void ForEachSceneUI(const std::function<bool(SceneUI&)>& goesOn) const;

  void CloseAllUI(const Node& parent);
  void CloseAllUI(SceneUITag tag);  // only the exclusive ones
  void ClearAllUI();

  void RegisterUI(SceneUI& panel) { _allSceneUI.emplace_back(panel); }
  void UnregisterUI(SceneUI& panel);
  static void NotifySceneUIClose(SceneUI& panel);
  Node& UIRoot();  // of the panels on the screen: under the pages, over the stick

  void SetCamera(SceneUICameraType type, Camera* camera);
  Camera* GetCamera(SceneUICameraType type) const { return cameras[std::to_underlying(type)]; }
  Camera* GetAnchorCamera() const { return GetCamera(SceneUICameraType::ThreeD); }
  Camera* GetUICamera(SceneUIType type) const;

 private:
  static SceneUI* Create(const std::string& fullUiName);

  Panels _allSceneUI;
  Handle<Node> _uiRoot;
  std::array<Handle<Camera>, 2> cameras;
};
