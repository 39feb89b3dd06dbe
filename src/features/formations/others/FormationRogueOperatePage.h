#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"

// The formation of a venture that has heroes of its own: they can only change places.
class FormationRogueOperatePage : public FormationOperatePageBase {
 public:
  using Parameter = RogueFormationParam;
  static Parameter Sample();

 protected:
  Formation FormationToShow() override { return Param<Parameter>().formationData; }
  void ShowPlaces() override { adjustPanel->SetFormationData(curFormation, false, true); }
};
