#pragma once
#include "features/union/manor/UIUnionEvent.h"
#include "ui/pages/PageHelpers.h"
#include "ui/pages/QXPage.h"
#include "ui/texts/TimeLeftLabel.h"

class Npc;
namespace msg {
struct SCGetUnionShopSaleInfo;
}

// One building of the manor, seen by the union's camera. Each has a page of its own, which names its `buildingType`.
// The parameter says how the player came: "move" from the view over all, "notMove" from the building beside it, and
// nothing from the NPC at its door.
class UIUnionPageBase : public QXPage {
 public:
  static constexpr auto Intended = "closes";  // outside the manor

  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnDrag(PointerEvent& event) override;  // turns the view a little

 protected:
  Setting<int> buildingType{this, "buildingType"};
  Ui<Text> buildingLevel{this, "buildingLevel"};

 private:
  Routine ShowBuilding(std::string way);
  Routine TurnNpcDisplay();
  void RefreshInfo();
  void SetPresidentOperates();
  void OfferSales(const msg::SCGetUnionShopSaleInfo& info);
  void PlayNpcChatBubble() const;
  Npc* GetBuildingNPC() const;
  void SkipAnim();

  void OnLeft() { OnNextBuilding(1); }
  void OnRight() { OnNextBuilding(-1); }
  void OnNextBuilding(int step);
  bool IsCanScroll(bool isLeft) const;

  msg::UnionBuilding Building() const { return static_cast<msg::UnionBuilding>(*buildingType); }

  Ui<Node> activeBtn{this, "activeBtn"}, btnsPanel{this, "btnsPanel"};
  Ui<Node> upgradeTime{this, "upgradeTime"}, buildingLevelObj{this, "buildingLevelObj"};
  Ui<TimeLeftLabel> leftTime{this, "leftTime"};
  Ui<Node> operateLimit{this, "operateLimit"};  // what those have who lead the union
  Maybe<Node> upgradeBtn{this, "upgradeBtn"}, unionWishBtn{this, "unionWishBtn"};
  Ui<Node> arrowBtn{this, "arrowBtn"};
  Ui<Button> left{this, "left", &UIUnionPageBase::OnLeft}, right{this, "right", &UIUnionPageBase::OnRight};
  Ui<EmptyRaycaster> cdMask{this, "cdMask"};
  Ui<Button> skipAnimMask{this, "skipAnimMask", &UIUnionPageBase::SkipAnim};
  Setting<float> dragSpeed{this, "dragSpeed", 10.f}, scrollRange{this, "scrollRange", 6.f};

  bool isFromNPC = false;
  Vec2 lastScreenPoint;
};
extern template ClassInfo& ClassInfo::Of<UIUnionPageBase>();
