#pragma once
#include "common/PageScene.h"
#include "ui/pages/QXPage.h"

class Camera;
class ShipModelKit;
class UIModelKit;

// A page of the treasure hunt that shows a ship and her crew in a yard, which lies there in place of the world while
// the page is open.
class TreasureYardPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  virtual void OnYardReady() = 0;
  Camera* YardCamera() const;

  void ShowShip(int shipId);
  // The figure stands in a place of its own, by that number.
  void ShowHero(size_t place, int heroId, const Vec3& position = {}, const Vec3& euler = {});
  UIModelKit* HeroAt(size_t place) const;

 private:
  PageScene yard{"maps/10lorvendal/027_zaochuanchang/401_yuanhang_001"};
  Handle<Node> kits;  // they show the models, and go with the page
  Handle<ShipModelKit> shipModelKit;
  std::map<size_t, Handle<UIModelKit>> heroModelKits;
};
