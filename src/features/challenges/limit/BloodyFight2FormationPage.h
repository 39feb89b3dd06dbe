/*
 * Adapts the common formation page to the limit challenge by naming its run, requirement text,
 * layout page and fight action.
 */
#pragma once
#include "features/challenges/bloody_fight/BFFormationPageBase.h"

class BloodyFight2FormationPage : public BFFormationPageBase {
 public:
  static void Sample();

 protected:
  BFRun& CurRun() const override;
  const char* RequirementKey() const override { return "Dominate_Formation_Info"; }
  const char* LayoutPage() const override { return "FormationBF2OperatePage"; }
  void OnClickFight() override;
};
