#pragma once
#include "features/social_zone/nearby/TileMapPersonRoot.h"
#include "ui/pages/QXPage.h"

// The map of the players around a place. A press on one opens their card.
class TileMapPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  void OnClickJumpMe();
  void RefreshNearPerson();
  void OnNearPersons(const std::vector<msg::Ref<msg::SCNearPerson>>& found);

  Ui<TileMapDrag> tileDrag{this, "tileDrag"};
  Ui<TileMapPersonRoot> personRoot{this, "personRoot"};
  Ui<Button> jumpMe{this, "jumpMe", &TileMapPage::OnClickJumpMe};
  int lastZoom = 0;
};
