#pragma once
#include "engine/text/Text.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct LookRewardsParams {
  ItemList items{};
  std::string title{};
};

// A look at some things under a title: `OpenPage("LookRewards", LookRewardsParams{.items = rewards, .title = name});`
class LookRewards : public QXPage {
 public:
  static LookRewardsParams Sample();
  void DoOpen() override;

 private:
  Ui<Text> title{this, "title"};
  Ui<CommonIconCreateTools> content{this, "content"};
};
