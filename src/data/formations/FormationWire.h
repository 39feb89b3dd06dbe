#pragma once
#include "data/formations/FormationData.h"

// Between formations and the records that stand for them in messages, whatever mode they belong to.

// Gives a formation the record's layout, line-up and assistants, and unlocks it.
void Seat(FormationData& formation, const msg::PlayerFormation& record, const HeroOf& heroOf = OwnHero);

// What a request tells of a formation besides who fights where:
//   ToWire(formation, {.assists = WireOptions::Open})
struct WireOptions {
  enum Assists { None, Open, All };  // Open: on the positions that the layout's level has opened

  std::optional<int> arrayId{};  // the formation's own layout, unless another is named
  Assists assists = None;
  bool withFashions = false;  // of those who fight; assistants always name theirs
  bool withAutoSkill = false;
  std::vector<int> leftOut{};  // positions
};
msg::PlayerFormation ToWire(const FormationData& formation, const WireOptions& options = {});

int OpenAssistPositions(int arrayId);  // at the level that the player has raised the layout to
