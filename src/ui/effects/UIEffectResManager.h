#pragma once
#include "engine/nodes/Component.h"

class AssetManager;

enum class UIEffectResLoadStatus { None, Loading, Loaded, Error };

// Keeps the template of an effect loaded while any playing of it is on its way or shown.
class UIEffectResManager : public Component {
 public:
  static UIEffectResManager& Instance();

  void LoadUIEffectRes(int resId);
  void UnloadUIEffectRes(int resId);  // once for each load, also for one that failed or is not yet over
  UIEffectResLoadStatus GetUIEffectResLoadStatus(int resId) const;
  Node* GetUIEffectRes(int resId) const;  // a new copy; none unless it is loaded
  static std::string GetUIEffectResAssetPath(int resId);
  void Reset();

 private:
  struct UIEffectRes {
    std::string assetPath;
    UIEffectResLoadStatus loadStatus = UIEffectResLoadStatus::Loading;
    int users = 0;
    bool isHeld = false;  // all users share one reference
    Running load;
  };

  void Release(UIEffectRes& res);

  std::unordered_map<int, UIEffectRes> resDict;
  Handle<AssetManager> assets;  // may end first when the game does
};
