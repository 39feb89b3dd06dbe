#pragma once
#include "features/equipment/crafting/workshops/MakeResult.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/PageHelpers.h"
#include "ui/pages/QXPage.h"

// What came out of a workshop. A level that was gained is told when the page closes.
class UIMakeGetPage : public QXPage {
 public:
  using Parameter = MakeResult;
  static MakeResult Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowProduct(const MakeResult& result);
  void SetGetExp(const MakeResult& result);
  void ShowLevelUpEffect(const MakeResult& result);

  Cell<CommonIcon> icon{this, "icon"};
  Ui<Text> nameCategory{this, "nameCategory"}, itemName{this, "itemName"}, itemNum{this, "itemNum"};
  Ui<Text> getExperience{this, "getExperience"};
  Ui<Node> maxExp{this, "maxExp"};
  Maybe<PageTween> pageTween{this, "pageTween"};
  bool isLevelUp = false;
};
