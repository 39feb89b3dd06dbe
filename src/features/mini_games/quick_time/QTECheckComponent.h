#pragma once
#include "features/mini_games/quick_time/MeshCreater.h"

struct TableSceneResource;

// A ring closes in on a mark, and a tap hits while it is there. So many attempts make a game.
class QTECheckComponent : public Component {
 public:
  struct Hooks {
    Callback<void()> decideStart;
    Callback<void(bool hit, std::string_view reward)> decide;
    Callback<void(int hits, std::string_view endReward)> qteEnd;
  };

  void StartQte(const TableSceneResource& sceneData, bool isAuto, Hooks hooks);
  void ClickQTEPanel();
  void Renew() { init = false; }  // the next start reads its row anew

 private:
  enum class QTEState { Decide, InValid };
  Routine StartFishCircle();

  Ui<MeshCreater> circleOut{this, "circleOut"};
  Ui<Button> panel{this, "panel", &QTECheckComponent::ClickQTEPanel};
  Hooks hooks;
  bool isAuto = false, init = false;
  QTEState qteState = QTEState::InValid;
  int qteCount = 3;  // attempts that are left
  int count = 0;     // hits
  bool decide = false;
  std::vector<std::string> items;  // what the end brings, then each hit
  Running attempts;
};
