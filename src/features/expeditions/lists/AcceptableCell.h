#pragma once
#include "features/expeditions/lists/MissionCard.h"

// A mission that the server has dealt. Only one that nobody has taken yet can be opened.
class AcceptableCell : public MissionCard {
 public:
  void SetData(const Expedition::Mission& mission);

 private:
  void OnDetailBtn();

  Ui<Button> detailBtn{this, "detailBtn", &AcceptableCell::OnDetailBtn};
  Ui<Node> acceped{this, "acceped"}, finished{this, "finished"}, giveUp{this, "giveUp"};
};
