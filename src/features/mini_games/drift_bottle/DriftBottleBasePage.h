#pragma once
#include "engine/animation/Animator.h"
#include "engine/text/Text.h"
#include "features/mini_games/drift_bottle/DriftBottleCtrl.h"
#include "ui/pages/QXPage.h"

// What happens on the beach behind the pages.
class DriftBottleScene : public Component {
 public:
  void OnCreate() override;
  void OnFrame() override;

  void Reset();
  void ShowPiaoliupingAnim(Callback<void()> onComplete);  // a bottle drifts in and is carried up the beach
  void ShowTreasureAnim(bool isOpen);                     // the box comes into view, or stands there open
  void OnTreasureBoxOpen(Callback<void()> onComplete);
  void OnTreasureBoxOpenComplete();  // the camera steps back

 private:
  Routine Drift(Callback<void()> onComplete);
  Routine OpenBox(Callback<void()> onComplete);
  void MoveCamera(bool isNear, float seconds);
  void ShowThings(bool bottle, bool box);

  Ui<Node> sceneCamera{this, "sceneCamera"}, cameraNear{this, "cameraNear"};
  Ui<Node> piaoliupingObj{this, "piaoliupingObj"}, piaoliupingTrans{this, "piaoliupingTrans"};
  Ui<Node> piaoliupingStandTrans{this, "piaoliupingStandTrans"}, shuihuaObj{this, "shuihuaObj"};
  Ui<Animator> treasureBoxObj{this, "treasureBoxObj"};
  Ui<Node> glow{this, "glow"};
  Vec3 farPlace;
  bool isLajin = false;  // the camera is close to the box
  bool isAfloat = false;
  double afloatSince = 0;
  Running drifting;
};

// The pages of the drift bottles share one beach. It comes with the first of them and goes with the last.
class DriftBottleBasePage : public QXPage {
 public:
  void DoOpen() final;
  void DoClose(bool immediately) override;
  virtual void DoOpen0() = 0;  // the beach is there
  static void UnloadSceneForce();

 protected:
  static DriftBottleScene* sceneLogic();  // none while there is no beach
  bool LeadsOn();  // to the next page by itself: once for each time that the player opens this one

  Ui<Node> contentTrans{this, "contentTrans"};
};
