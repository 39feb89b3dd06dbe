#pragma once
#include "data/formations/FormationData.h"
#include "ui/pages/QXPage.h"

// The hero screen, with the slots of a formation along its edge.
class UIFormationPage : public QXPage {
 public:
  BattleORSubMember memberType = BattleORSubMember::BattleMem;  // which of the slots it shows
  std::shared_ptr<FormationData> curFormation;
};
