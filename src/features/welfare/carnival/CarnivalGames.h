#pragma once
#include "features/welfare/ActivitySubContent.h"

// Something that brings double rewards while the carnival lasts.
class CarnivalItem : public Component {
 public:
  void InitData(const msg::ActivityAward* stage, int conditionType, Callback<void(int conditionType)> action);

 private:
  void OnClickReceiveBtn() { goAction(actType); }

  Ui<TextureKit> actIcon{this, "actIcon"};
  Ui<Text> gameName{this, "gameName"}, descript{this, "descript"}, remainNum{this, "remainNum"};
  Ui<Node> progress{this, "progress"};
  Ui<Button> goBtn{this, "goBtn", &CarnivalItem::OnClickReceiveBtn};
  Callback<void(int)> goAction;
  int actType = 0;
};

// The carnival's rules, and what is worth more meanwhile.
class CarnivalGames : public ActivitySubContent {
 public:
  void Register() override;
  void Refresh(const msg::ActivityDetail& detail) override;

 private:
  Ui<Text> content{this, "content"};
  Cell<CarnivalItem> demoItem{this, "demoItem"};
};
