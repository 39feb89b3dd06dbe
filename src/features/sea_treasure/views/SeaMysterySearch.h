#pragma once
#include "engine/widgets/Button.h"
#include "features/sea_treasure/units/STBoxUnit.h"
#include "scene/world_ui/SceneUI.h"

struct SeaMysterySearchArgs {
  Handle<STBoxUnit> unit;
};

// The button over a chest. Opening takes a while, in which the ship must lie still.
class SeaMysterySearch : public SceneUI {
 private:
  void DoOpen(const Any& args) override;
  void OnClickSearch();

  Ui<Button> searchBtn{this, "searchBtn", &SeaMysterySearch::OnClickSearch};
  Handle<STBoxUnit> unit;
};
