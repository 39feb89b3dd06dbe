#pragma once
#include "features/formations/picker/PickerMode.h"

// Puts the chosen hero into the slot that was pressed.
struct SlotPick {
  using Formation = std::shared_ptr<FormationData>;
  using Hero = PickerMode::Hero;
  using Param = PickerMode::Param;

  Formation formation;
  int limitType = 0;                                   // whose limit of rare heroes counts
  std::optional<int> mostUltraRare{};                  // in place of the table's
  bool isCopied = true;                                // else the mode's own formation changes at once
  bool refusesAssistants = false, refusesKin = false;  // who assists in it; who is another version of a fighter
  bool staysInPlace = false;                           // else an empty slot means the first one that is free
  bool canLeave = false;                               // whoever is chosen again leaves the slot

  // The changed formation; none if it was refused, with a tip, or there is no slot.
  Formation Put(const Param& param, const Hero& hero) const;
};

// The same for those who assist.
struct AssistPick {
  SlotPick::Formation formation;
  bool isCopied = true;
  bool canLeave = true;

  SlotPick::Formation Put(const SlotPick::Param& param, const SlotPick::Hero& hero) const;
};
