#pragma once
#include "engine/templates/Ui.h"

// Makes the plus button beside an amount open the page where more of it is had.
class CoinAddComponent : public Component {
 public:
  void OnCreate() override;
  void AwakeManutallyOnce() { Wire(); }  // for one that does not start awake

  Setting<std::string> PageString{this, "PageString"};
  Setting<std::string> Params{this, "Params"};
  Any programParam;  // instead of `Params`

 private:
  void Wire();
  void OpenItsPage();
  Any Parameter() const;
  Setting<bool> startAwake{this, "startAwake", true};
};
extern template ClassInfo& ClassInfo::Of<CoinAddComponent>();
