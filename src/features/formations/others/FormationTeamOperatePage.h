#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"

// The team's formation, to which each member brings heroes: they change places, but nobody is exchanged. It goes to the
// server when the page closes.
class FormationTeamOperatePage : public FormationOperatePageBase {
 public:
  using Parameter = FormationOperatePageParams;
  static Parameter Sample();
  void DoOpen() override;
  void OnDisable() override;

 protected:
  Formation FormationToShow() override;  // a copy: all news of the team fill its own anew
  void ShowPlaces() override { adjustPanel->SetFormationData(curFormation, false, true); }

 private:
  void OnTeamChange();

  Formation told;  // as the team was arranged when its places were last taken over
};
