#pragma once
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

// A place on a mission, with the hero who takes it. A press leads to the choice.
class ExpeditionFightHeroCell : public Component {
 public:
  void SetData(int64_t heroGuid);
  void LoadNull();

 private:
  void OnChoose();

  Ui<Button> seat{this, "seat", &ExpeditionFightHeroCell::OnChoose};
  Ui<Node> addBtn{this, "addBtn"}, hero{this, "hero"};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> starNum{this, "starNum"}, lvNum{this, "lvNum"};
};
