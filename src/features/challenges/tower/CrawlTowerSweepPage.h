#pragma once
#include "engine/lists/InfiniteList.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct CrawlTowerSweepPageParams {
  int fromChapterId = 0, toChapterId = 0;
  std::vector<int> isFirstPassList{};  // the chapters that were won for the first time
};

class CrawlTowerSweepItem : public Component {
 public:
  void Show(int chapterId, std::string_view rewards);

 private:
  Ui<Text> chapterNameLable{this, "chapterNameLable"};
  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Ui<CommonIconCreateTools> content{this, "content"};
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerSweepItem>();

// What a sweep of the crawl tower has brought, chapter by chapter.
class CrawlTowerSweepPage : public QXPage {
 public:
  using Parameter = CrawlTowerSweepPageParams;
  static Parameter Sample() { return {1, 5, {4, 5}}; }
  void DoOpen() override;

 private:
  Ui<InfiniteList> scrollView{this, "scrollView"};
};
