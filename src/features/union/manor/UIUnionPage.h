/*
 * Declares the page that looks over the whole manor, binding texts to the union's resources, and a
 * place node and a level text to each of five buildings. OnClickBuidding takes the building that
 * was pressed, and a press on skipAnimMask runs SkipOverviewAnim.
 */
#pragma once
#include "features/union/UnionParams.h"
#include "protocol/Enumerations.h"
#include "ui/pages/QXPage.h"

// The view over the union's manor: what the union owns, and a title over each building that leads there.
class UIUnionPage : public QXPage {
 public:
  static UnionParams Sample() { return {}; }
  void DoOpen() override;
  void DoClose(bool immediately) override;

  void OnClickBuidding(msg::UnionBuilding type);
  void SkipOverviewAnim();

 private:
  // Left incomplete, so titles has no known size here; a loop over it or std::size needs the
  // definitions of both in view.
  struct Title;
  static const Title titles[];

  Routine ShowManor(bool isFromBuilding);
  void SetBuildingTitlePos();
  static void FollowJumps();
  void RefreshUnionInfo();
  void UpdateUnionBuildingInfo();
  void UpdateUnionRes();

  Ui<Text> unoinMoney{this, "unoinMoney"}, sandySoil{this, "sandySoil"}, wood{this, "wood"};
  Ui<Text> stone{this, "stone"}, iron{this, "iron"}, crystal{this, "crystal"};
  Ui<Node> parentTrans{this, "parentTrans"};
  Ui<Node> meetingTrans{this, "meetingTrans"}, shopTrans{this, "shopTrans"}, storeroomTrans{this, "storeroomTrans"};
  Ui<Node> trainTrans{this, "trainTrans"}, centerTrans{this, "centerTrans"};
  Ui<Text> unionHall_Lv{this, "unionHall_Lv"}, unionShop_Lv{this, "unionShop_Lv"}, wareHouse_Lv{this, "wareHouse_Lv"};
  Ui<Text> trainHall_Lv{this, "trainHall_Lv"}, unionCenter_Lv{this, "unionCenter_Lv"};
  Setting<Vec2> transOffset{this, "transOffset"};
  Ui<Button> skipAnimMask{this, "skipAnimMask", &UIUnionPage::SkipOverviewAnim};
};
