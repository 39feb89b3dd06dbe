#pragma once
#include "engine/widgets/Button.h"
#include "features/heroes/info/HeroPropertyRow.h"

class HeroData;

// Celebrates a growth step: the hero's properties before and after it. A press closes it, though not at once.
class GrowthComplete : public Component {
 public:
  using Values = std::vector<std::pair<int, double>>;  // by HeroPropEnum
  static Values ValuesOf(const HeroData& hero, std::span<const int> properties);

  void Show(const HeroData& hero, const Values& before, float secondsToRead = 0);
  auto Closed() {
    return Until([panel = Handle(this)] { return !panel || !panel->node.Active(); });
  }

 private:
  void Close();

  Ui<Button> closeBtn{this, "closeBtn", &GrowthComplete::Close};
  Cell<HeroPropertyRow> prop{this, "prop"};
  double closableAt = 0;
};
