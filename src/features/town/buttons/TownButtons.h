#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "features/town/buttons/TownButton.h"
#include "ui/red_points/RedPointComponent.h"

class TownButtonCell : public Component {
 public:
  void Set(const TownButton& shown, Callback<void(const TownButton&)> pressed);
  void Refresh();

 private:
  void OnCreate() override;

  Needs<Button> press{this};
  Ui<Image> icon{this, "icon"};
  Ui<Text> caption{this, "caption"};
  Ui<Node> lock{this, "lock"};
  Ui<RedPointComponent> dot{this, "dot"};
  const TownButton* button = nullptr;
  Callback<void(const TownButton&)> pressed;
};

// All buttons that were entered for one place of the town page. Where they are too many, the last one turns the page.
class TownButtons : public Component {
 public:
  Setting<TownPlace> place{this, "place"};
  Setting<int> most{this, "most", 99};
  Callback<void(const TownButton&)> pressed = [](const TownButton& each) { each.Press(); };  // what a press does

  void Refresh();

 private:
  void OnCreate() override;
  void OnEnable() override;
  Routine Watch();
  void ShowMore();

  Cell<TownButtonCell> button{this, "button"};
  Maybe<Button> more{this, "more"};
  int page = 0;
};
extern template ClassInfo& ClassInfo::Of<TownButtons>();
