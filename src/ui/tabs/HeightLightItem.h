#pragma once
#include "engine/animation/ClipList.h"
#include "engine/widgets/Button.h"
#include "ui/tabs/HeightLightGroup.h"

// A button of a `HeightLightGroup`, with what it shows while it is highlighted and while it is not.
class HeightLightItem : public Component {
 public:
  void JoinGroup();  // by itself when it is first shown
  void SetBgHeightLight();
  void HideBg();
  void SetBtnActive(bool active);
  void OnBtnStateChanged(bool on);
  void RegisterEvent(Callback<void()> act, bool select) { (select ? selectEvent : unSelectEvent) = std::move(act); }
  void PlayAnimation(const std::string& name);
  void SetEffectId(int id) { selectedEffect = id; }
  void SetId(int id) { index = id; }

  void OnCreate() override { JoinGroup(); }

  Maybe<Button> button{this, "button"};          // else that of the same node
  Maybe<HeightLightGroup> group{this, "group"};  // else the nearest above
  UiList<Node> activeObjList{this, "activeObjList", 0}, unActiveObjList{this, "unActiveObjList", 0};
  Maybe<ClipList> animationObj{this, "animationObj"};
  Setting<std::vector<std::string>> activeAnimation{this, "activeAnimation"};  // when it comes, when it goes
  Setting<int> selectedEffect{this, "selectedEffect"};
  Maybe<Node> effectParent{this, "effectParent"};
  bool isOn = false;
  int index = 0;

 private:
  Callback<void()> selectEvent, unSelectEvent;
  bool hasJoined = false;
};
