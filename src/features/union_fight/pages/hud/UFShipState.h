/*
 * Declares the HUD part that shows one sign at a time for the own ship and owns the reorganize
 * countdown.
 */
#pragma once
#include "engine/text/Text.h"
#include "features/union_fight/pages/hud/UFFleetIcons.h"

// What the player's own ship is about.
class UFShipState : public Component {
 public:
  // The order is that of stateArray, since ShowMark() uses the value as an index: Sunk shows entry
  // 2.
  enum Mark { Sails, Moves, Sunk, Fights, Ready };

  void Show(const UnionFightPlayer& own, UFFleetIcons& fleets);
  void ShowMark(Mark mark) { ShowOnly(&stateArray[mark]); }
  void EndReorganize(UFFleetIcons& fleets);

 private:
  void ShowOnly(Node* shown);
  void ShowText(const std::string& text);
  void ShowGarrison(const UnionFightPlayer& own, int fortressUid);
  Routine SetReorganizeTime(int64_t endTime, Handle<UFFleetIcons> fleets);

  UiList<Node> stateArray{this, "stateArray", 5};
  Ui<Text> stateLab{this, "stateLab"};
  Ui<Node> reorganizeTimeObj{this, "reorganizeTimeObj"};
  Ui<Text> reorganizeTimeLab{this, "reorganizeTimeLab"};
  Running counting;
};
