#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/recruit.h"
#include "ui/pages/QXPage.h"

class RookieRecruitRecordItem : public Component {
 public:
  void Refresh(const msg::HadNewbieRecruitInfo& info);

 private:
  Ui<Text> qualityText{this, "qualityText"}, heroName{this, "heroName"}, time{this, "time"};
};

// Whom the player has won from the pool of new players, the last one first.
class RookieRecruitRecordPage : public QXPage {
 public:
  using Parameter = std::vector<msg::Ref<msg::HadNewbieRecruitInfo>>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<Text> title{this, "title"};
  Ui<InfiniteList> scrollView{this, "scrollView"};
};
