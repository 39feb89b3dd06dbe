#pragma once
#include "engine/templates/Ui.h"
#include "features/heroes/UIFormationPageParam.h"

// The ground on which a hero stands in the catalogue, and elsewhere.
class FormationBgPrefab : public Component {
 public:
  void SetBg(FormationStyle style);
  Ui<Node> formationAnchorTransform{this, "formationAnchorTransform"};
  Ui<Node> formationCameraTransform{this, "formationCameraTransform"};

 private:
  Ui<Node> bgSelf{this, "bgSelf"}, bgOther{this, "bgOther"};
};
