#pragma once
#include <string>

#include "base/Handle.h"

class Hud;
class HudName;
class HudTitle;
class Node;

// Puts together a display over a model's bone, from parts that its user has loaded.
class UFViewHud {
 public:
  explicit UFViewHud(Node& bone) : bindBone(bone) {}

  std::string HudPath, HudNamePath, HudTitlePath, HudHpPath;
  Handle<Node> HudRootObj, HudNameObj, HudTitleObj;

  void PrepareLoad();  // counts the parts to load
  void OnLoadFinish();
  void Show();
  void Hide();

  Hud* HudItemParrent() const { return hud; }

 private:
  Handle<Node> bindBone;
  int resLoadingCount = 0;
  Handle<Hud> hud;
  Handle<HudName> name;
  Handle<HudTitle> title;
};
