#pragma once
#include "render/page_models/UIModelKit.h"
#include "ui/pictures/GroupSpriteKit.h"

class HeroData;

// How far the chosen level is, over a hero's head.
class SceneHeroHeadProg : public Component {
 public:
  void SetHeadProg(int progress);

 private:
  Ui<GroupSpriteKit> trainIcon{this, "trainIcon"};
  UiList<Node> headProgress{this, "headProgress", 10};
  Ui<Node> maxIcon{this, "maxIcon"};
};

// A hero's place on the practice deck.
class TrainingStand : public Component {
 public:
  void InitData(const std::shared_ptr<HeroData>& hero);  // or nobody
  bool IsEmpty() const { return heroId == 0; }
  int GetHeroId() const { return heroId; }
  void OpenModelProgress(int progress);
  void CloseModelProgress() { headProg.SetActive(false); }
  void ClearHeroModel();

 private:
  Ui<UIModelKit> model{this, "model"};
  Ui<SceneHeroHeadProg> headProg{this, "headProg"};
  int heroId = 0;
};
