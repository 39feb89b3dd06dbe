#pragma once
#include "features/heroes/formation/SwitchHeroPageParam.h"

// What one use of the hero picker is about: who is offered in which order, and what becomes of the choice. All uses
// stand in one table in the source file.
struct PickerMode {
  using Hero = std::shared_ptr<HeroData>;
  using Param = SwitchHeroPageParam;

  // How a hero is offered.
  struct Offer {
    const char* button = "HeroPicker_Choose";  // a text's key
    std::string lock{};                        // what keeps the hero from being chosen, if anything does
    bool isRecommended = false;
  };
  enum class Panel { None, Camps, DemoTabs };  // above the list

  SwitchType type;
  Heroes (*candidates)(const Param&);         // in their order
  bool (*choose)(const Param&, const Hero&);  // false where it was refused, with a tip
  Offer (*offer)(const Param&, const HeroData&) = nullptr;
  const char* title = "HeroPicker_Title";
  const char* ruleKey = nullptr;  // under which the player's order is remembered, if they can choose one
  Panel panel = Panel::None;
  bool tellsAssistance = false;  // the player sees first what the hero would add

  static const PickerMode* Of(SwitchType type);  // none for a use that nobody has
};
