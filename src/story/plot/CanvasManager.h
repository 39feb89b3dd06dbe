#pragma once
#include "assets/AssetManager.h"
#include "engine/templates/Template.h"

// The one T that lies over the pages. The login makes it from its template, and without a login its first use does.
template <class T>
class CanvasManager : public Component {
 public:
  static T& Instance() {
    if (!instance) Make();
    return *instance;
  }
  static T* Existing() { return instance; }

  void OnCreate() override { instance = static_cast<T*>(this); }

 private:
  static void Make() {
    const std::string path = "restobundle/Managers/" + TypeName<T>();
    const auto original = AssetManager::Instance().LoadAssetImmediately<Template>(path);
    Node* canvas = Find("/GameMain/Canvas");
    if (original) Copy(*original, canvas);
    if (!instance) MakeNode(TypeName<T>(), canvas).template Add<T>();
    if (original) AssetManager::Instance().UnloadAsset(path);
  }

  static inline Handle<T> instance;
};
