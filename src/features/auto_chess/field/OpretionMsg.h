#pragma once
#include <variant>

#include "base/Handle.h"
#include "features/auto_chess/field/ACHeroData.h"
#include "protocol/Enumerations.h"

class GridUnit;

// What happens on the board. The server and the player's finger both push such records, and the field runs them one
// after the other, once in each frame:
//   PushOpretion(SwitchGridHeroMsg{from, to});

struct SelectGridMsg {
  Handle<GridUnit> action;  // none: nothing is selected any more
};
struct HighLightGridMsg {
  Handle<GridUnit> action;  // where a dragged piece would go
};
struct SwitchGridHeroMsg {
  Handle<GridUnit> action, targetGrid;  // their pieces change places
};
struct HeroDisappearMsg {
  ACHeroData package;
  msg::AutoChessOpType opType;
};
struct HeroAppearMsg {
  ACHeroData heroData;
  msg::AutoChessOpType opType;
};

// The finger.
struct ClickDownUnitMsg {
  Handle<GridUnit> selectedUnit;
};
struct ClickUpUnitMsg {
  Handle<GridUnit> lastSelectedUnit, curSelectedUnit;  // where it came down, and where it left
};

using OpretionMsg = std::variant<SelectGridMsg, HighLightGridMsg, SwitchGridHeroMsg, HeroDisappearMsg, HeroAppearMsg,
                                 ClickDownUnitMsg, ClickUpUnitMsg>;
void PushOpretion(const OpretionMsg& message);
