#pragma once
#include "engine/widgets/Graphic.h"
#include "network/NetworkDriver.h"
#include "ui/tweens/UGUITweener.h"

bool IsInFront(std::string_view pageName);  // of all pages; "TownPage": the player is in the town, and free

// The tweens that bring a page in.
class PageTween : public Component {
 public:
  void PlayForward();  // from the beginning
  void Play(bool isForward);

 private:
  UiList<UGUITweener> list{this, "list", 0};  // each stands for all of its node
  template <class F>
  void ForEach(F&& act);
};
extern template ClassInfo& ClassInfo::Of<PageTween>();

// Runs what a page does every now and then, however often it asks: `frames.MoveNext({&ShowShips, &ShowIslands});`
class LogicFrame {
 public:
  explicit LogicFrame(float frameTime = 1) : frameTime(frameTime) {}
  void MoveNext(std::initializer_list<Callback<void()>> handlers);

 private:
  float frameTime;
  double startTime = 0;
};

class ComponentCallBack : public Component {
 public:
  Callback<void()> OnDisableCallBack;
  void OnDisable() override { OnDisableCallBack(); }
};
extern template ClassInfo& ClassInfo::Of<ComponentCallBack>();

// Shows nothing and is hit all the same.
class EmptyRaycaster : public Graphic {};
extern template ClassInfo& ClassInfo::Of<EmptyRaycaster>();

class UIPageNameTools {
 public:
  static std::string GetEquipInfoPage();  // classic servers have one of their own
};

// The same done to many at once.
class ConcurrentOperation {
 public:
  static void ObjectActiveOperation(bool bActive, std::span<const Handle<Node>> objs);
  static void ComponentEnabledOperation(bool bEnabled, std::span<const Handle<Component>> behaviours);

  using Handlers = std::span<const SocketController::Handler>;
  static void NetRegisterOperation(std::span<const int> ids, Handlers handlers);
  static void NetUnRegisterOperation(std::span<const int> ids, Handlers handlers);
};
