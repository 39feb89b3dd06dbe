#pragma once
#include "protocol/union_buildings.h"
#include "ui/pages/QXPage.h"

// A note of the champion on the shelf.
class RaidersCell : public Component {
 public:
  using Info = msg::Ref<msg::UnionTRStrategySimpleInfo>;
  void InitRaiders(const Info& info, Callback<void(const Info&)> onClick);
  void SetTitle(const std::string& title);
  int StrategId() const { return simpleInfo ? simpleInfo->strategId : 0; }
  static int LevelToUnlock(int strategId);  // of the union; none has that of a note without a row

 private:
  void ClickBook() { OnClickFunc(simpleInfo); }

  Ui<Button> book{this, "book", &RaidersCell::ClickBook};
  Ui<Node> editPanel{this, "editPanel"}, lockPanel{this, "lockPanel"};
  Ui<Text> nameText{this, "nameText"}, lockText{this, "lockText"};
  Info simpleInfo;
  Callback<void(const Info&)> OnClickFunc;
};

// What the union's champions have learnt, as books on shelves.
class StrongerRaidersPage : public QXPage {
 public:
  using Parameter = msg::SCEnterUnionTRStrategy;
  static Parameter Sample();
  void DoOpen() override;
  void Refresh(int strategId, const std::string& title);

 private:
  void ClickRaiders(const RaidersCell::Info& info) { Run(Read(info->strategId)); }
  Routine Read(int strategId);
  void DescriptionBtn();
  void InviteBtn() {}

  Cell<RaidersCell> bookItem{this, "bookItem"};
  Ui<Button> description{this, "description", &StrongerRaidersPage::DescriptionBtn};
  bool isEdit = false;
};
