#pragma once
#include "scene/world_ui/BriefSceneUI.h"

class ProgressBarByMaskCutMaxHp;
class Resource;
class Text;
class Button;
class UGUITweenAlpha;

struct KraActorHeadParam {
  int hp = 100;  // per cent
  float uiAnchoredPosY = 0;
  std::string name;
};

// The name and the hit points of a ship of the open sea.
class KraPlayerHead : public SceneUI {
 public:
  void UpdateHp(int hp);
  void UpdataName(const std::string& name);
  void UpdateUIPos(float y) { headRoot->SetAnchored({0, y}); }

 private:
  void DoOpen(const Any& args) override;

  Ui<Text> nameText{this, "nameText"};
  Ui<Rect> headRoot{this, "headRoot"};
  Ui<ProgressBarByMaskCutMaxHp> hpBar{this, "hpBar"};
};

class KraMonsterHead : public KraPlayerHead {
 public:
  void OnMonsterAttackHostPlayer();

 private:
  Ui<UGUITweenAlpha> atkHintAlphaTweener{this, "atkHint"};
};

// The button over something to salvage, rescue, fish or dive for. It is opened with a `Handle<Resource>`.
class KraResourceHead : public SceneUI {
 public:
  static void CollectResource(const Resource& resource);
  void OnFrame() override;

 private:
  void DoOpen(const Any& args) override;
  void Gather();

  Ui<Button> root{this, "root", &KraResourceHead::Gather};
  UiList<Node> icons{this, "icons", 4};  // in the order of the kinds
  Handle<Resource> belongOBj;
};

struct KraShipHidArgs {
  bool isHarmful = true;
  float bloodValue = 0;
};

// What a hit or a repair has done to a ship.
class KraShipHit : public BriefSceneUI {
  void DoOpen(const Any& args) override;

  Ui<Text> dropOfBlood{this, "dropOfBlood"}, addOfBlood{this, "addOfBlood"};
};
