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
  int ResLoadingCount() const { return resLoadingCount; }
  void OnLoadFinish();
  void Show();
  void Hide();

  Hud* HudItemParrent() const { return hud; }
  HudName* NameItem() const { return name; }
  HudTitle* TitleItem() const { return title; }

 private:
  Handle<Node> bindBone;
  int resLoadingCount = 0;
  Handle<Hud> hud;
  Handle<HudName> name;
  Handle<HudTitle> title;
};
