#pragma once
#include "engine/widgets/Button.h"

template <class Status>
class StateBasedButton : public Component {
 public:
  virtual void ChangeState(Status statusInfo) = 0;
};

struct EasyStateButtonStatusInfo {
  int Index = 0;
  auto operator<=>(const EasyStateButtonStatusInfo&) const = default;
};

// A button with several looks, such as "go", "claim" and "claimed", of which one shows:
//   Ui<EasyStateButton> reward{this, "reward", &TaskRow::Claim};
//   reward->ChangeState({1});
class EasyStateButton : public StateBasedButton<EasyStateButtonStatusInfo> {
 public:
  using ViewAction = Callback<void(Node& view, Button* button)>;

  Event<> onClick{this, "onClick"};
  Event<>& MainEvent() { return onClick; }

  void ChangeState(EasyStateButtonStatusInfo statusInfo) override;
  // Dresses that look each time that it comes. The first action for a look stays.
  void AddStateViewAction(EasyStateButtonStatusInfo statusInfo, ViewAction stateViewAction);
  void OnClickButton() { onClick.Fire(); }

  void OnCreate() override;
  static void Blank(Node& node);

  Setting<int> defaultButton{this, "defaultButton"};
  UiList<Node> StatusViews{this, "StatusViews"};
  UiList<Button> StatusButtons{this, "StatusButtons", 0};  // else a look's button is the first on it or below it

 private:
  Button* ButtonOf(int index) const;

  std::map<EasyStateButtonStatusInfo, ViewAction> m_stateView;
  bool hasState = false;
};
extern template ClassInfo& ClassInfo::Of<EasyStateButton>();
