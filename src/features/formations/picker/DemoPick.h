#pragma once
#include "features/formations/picker/PickerMode.h"

// Heroes who are lent for a while: they fight in the place of one's own, in the player's formations or in the tower's.
namespace DemoPick {
using Param = PickerMode::Param;
Heroes Candidates(const Param& param);  // whose time ends first
bool IsPlaced(const Param& param, const HeroData& hero);
bool Choose(const Param& param, const PickerMode::Hero& hero);  // who is placed already leaves
}
