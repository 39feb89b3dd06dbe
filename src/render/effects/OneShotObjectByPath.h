#pragma once
#include "engine/nodes/Component.h"

class AssetManager;

// Shows an effect of "Particles/" under its node, from when it is loaded until it is cleared or another is fired.
class OneShotObjectByPath : public Component {
 public:
  enum class EffectResLoadStatus { None, Loading, Loaded, Error };

  ~OneShotObjectByPath() override { Release(); }

  void Fire(std::string_view effect);  // nothing if that one is shown or on its way
  void Clear();
  void Load(std::string_view effect);

  EffectResLoadStatus LoadStatus() const { return loadStatus; }
  Node* Shown() const { return effectObj; }

 private:
  void OnLoaded();
  void OnFailed();
  void Release();

  std::string resPath;
  Handle<Node> effectObj;
  Running loading;
  Handle<AssetManager> assets;  // which may end before this does
  EffectResLoadStatus loadStatus = EffectResLoadStatus::None;
};
