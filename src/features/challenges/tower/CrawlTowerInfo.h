#pragma once
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIcon.h"

// A reward of a chapter, marked where only the first victory brings it.
class CrawlTowerReward : public Component {
 public:
  void Show(const msg::ItemBase& item, bool isForFirst);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> shouTongObj{this, "shouTongObj"};
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerReward>();

// What waits in the chapter that the player climbs to next.
class CrawlTowerInfo : public Component {
 public:
  void SetData(int chapterId, bool isFirstPass);

 private:
  void RefreshClearanceObjState(bool hasRecord) { bestClearanceObj.SetActive(hasRecord); }
  void OnClickMagnifyingGlass();
  void OnClickOpenBestClearance();

  Ui<Text> recFightPowerLable{this, "recFightPowerLable"}, chapterNameLable{this, "chapterNameLable"};
  Cell<CrawlTowerReward> content{this, "content"};
  Ui<Node> LvLimitAnchor{this, "LvLimitAnchor"};
  Ui<Text> LvLimitText{this, "LvLimitText"};
  Ui<Button> magnifyingGlass{this, "magnifyingGlass", &CrawlTowerInfo::OnClickMagnifyingGlass};
  Ui<Button> bestClearanceObj{this, "bestClearanceObj", &CrawlTowerInfo::OnClickOpenBestClearance};
  std::string_view chapterDesc;
  int gamePlayId = 0;  // of the best way through; 0: nobody has shown one
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerInfo>();

namespace crawl_tower {
void ShowDescription(std::string_view description);
}
