#pragma once
#include "engine/templates/Ui.h"

// Keeps one effect for a place on a page: it is loaded when it is first needed, and shown and hidden with its anchor.
//   Ui<EffectLoader> glow{this, "glow"};
//   glow->SwitchEffect(UIEffectResId::EffectId_HeroEquip, true);
//   glow->Show();
class EffectLoader : public Component {
 public:
  Setting<int> effectId{this, "effectId"};  // a row of TableUIEffect; without one the path counts
  Setting<std::string> resPath{this, "resPath"};
  Setting<bool> loadOnStart{this, "loadOnStart", true};
  Maybe<Node> effectTrans{this, "effectTrans"};  // the anchor, if it is not this node

  void Show();
  void Hide() { Anchor().SetActive(false); }  // it stays loaded
  void LoadEffect();
  void UnLoadEffect(bool unloadBundle);

  // The new one is loaded by the next `Show` or `LoadEffect`.
  void SwitchEffect(int newEffectId, bool unloadBundle);
  void SwitchEffect(const std::string& newPath, bool unloadBundle);

  bool IsLoading() const { return isLoading; }
  Node* Effect() const { return effectObj; }

  void OnStart() override;
  void OnDestroy() override;

 private:
  Node& Anchor() { return effectTrans ? *effectTrans : node; }
  std::string WantedPath() const;
  void OnLoaded(const std::string& path);
  void OnFailed(const std::string& path);
  void Release();

  bool isLoading = false;
  std::vector<std::string> held;  // the paths that were loaded and not yet given back
  Handle<Node> effectObj;
};
extern template ClassInfo& ClassInfo::Of<EffectLoader>();
