#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/biography/BiographyPageParam.h"
#include "features/biography/HeroBookCell.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCSailLogInfo;
}

// The shelf with the biographies of the player's heroes.
class CharacterBiographyPage : public QXPage {
 public:
  using Parameter = BiographyPageParam;
  static const std::string& FirstBook() { return firstBook; }  // the name of its node, for the tutorial

  void DoOpen() override;
  HeroBookCell* BiographyChoseItem(int selected);  // -1: the one that was chosen last; none if it is not in view
  void OnBiographyPageClose();                     // the chosen book comes back

 private:
  void CSSailLogInfoFunc(const msg::SCSailLogInfo& reply);
  void ShowBooks(std::vector<msg::Ref<msg::SailLogInfo>> infos);
  void AddchallengeTimes(int newTimes);
  void BuyChallengeTime();
  void SetFestivalDrop();
  void GetReardInfoPage() { OpenPage("RoleBiographyPage"); }
  void OnClickHeroBook(HeroBookCell& book);
  void Remember(int heroId);

  Ui<Text> unlockNumText{this, "unlockNumText"}, finishNumText{this, "finishNumText"};
  Ui<Text> totalStarText{this, "totalStarText"}, challengeTimes{this, "challengeTimes"};
  Ui<Button> addBtn{this, "addBtn", &CharacterBiographyPage::BuyChallengeTime};
  Ui<Button> rewardBtn{this, "rewardBtn", &CharacterBiographyPage::GetReardInfoPage};
  Ui<Node> festivalDrop{this, "festivalDrop"};
  Ui<CommonIcon> dropItem{this, "dropItem"};
  Ui<InfiniteList> grid{this, "grid"};    // of shelves
  Ui<Node> downArrow{this, "downArrow"};  // until the books are there
  Ui<Node> eventMask{this, "eventMask"};

  static inline std::string firstBook;
  BiographyPageParam biographyParam;
};
