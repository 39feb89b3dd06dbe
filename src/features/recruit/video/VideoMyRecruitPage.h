#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/recruit.h"
#include "ui/pages/QXPage.h"

class VideoMyRecruitItem : public Component {
 public:
  void Show(int heroId, int64_t time);

 private:
  Ui<Text> name0{this, "name0"}, ssr{this, "ssr"}, time{this, "time"};
};

// Whom the player has won from the group of the video recruit that is shown, the last one first.
class VideoMyRecruitPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void SCGetVideoRecruitRecord(const msg::SCGetVideoRecruitRecord& reply);

  Ui<InfiniteList> father{this, "father"};
  Ui<Text> allCount{this, "allCount"};
};
