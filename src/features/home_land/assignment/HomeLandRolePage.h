#pragma once
#include "engine/lists/InfinityScrollView.h"
#include "features/home_land/assignment/HomeHeroIntroduce.h"
#include "features/home_land/assignment/HomeLandHeroRow.h"
#include "features/home_land/assignment/HomeRentTab.h"
#include "features/home_land/HomeLandRoleArgs.h"
#include "ui/pages/QXPage.h"

// Who works in a building. The player chooses among their own heroes and those that they have rented; in a second tab
// they rent further ones. Whoever opened the page gets the choice, and tells the server.
class HomeLandRolePage : public QXPage {
 public:
  // Whoever is listed stays in their place, and is introduced as they were.
  static constexpr auto Intended = "wakes:heroName wakes:skillName wakes:skillDescription wakes:betterAdd";
  using Parameter = HomeLandRoleArgs;
  static Parameter Sample();
  void DoOpen() override;

  // For the rows.
  std::span<const HomeLandHeroData> LoadRoleInfo(int rowIndex) const;
  int GetChoseNumber(const HomeLandHeroData& hero) const;  // from 1 on; 0: not chosen
  void OnClickChosenHero(const HomeLandHeroData& hero, bool isChose);
  bool IsRentTab() const { return !inPlayerTab; }
  bool IsForWarHouse() const { return args.type == msg::HomeBuildingType::WarHouse; }

 private:
  using Heroes = std::vector<HomeLandHeroData>;

  bool OffersRented() const;
  void OnClickPlayerHero(bool isOn);
  void OnClickLodanHero(bool isOn);
  void ShowPlayerList();
  void ShowRentList(const std::vector<msg::Ref<msg::HomeLandFriendRentHeroInfo>>& offers);
  void ShowList();
  void SortPlayerList(Heroes& heroes) const;
  int InChosen(const HomeLandHeroData& hero) const;  // the place before all others
  bool Pick(const HomeLandHeroData& hero);
  bool IsTooRare(const HomeLandHeroData& hero) const;
  void WantToRent(const HomeLandHeroData& hero);
  void OnClickConfirm();

  Ui<Toggle> ownToggle{this, "ownToggle", &HomeLandRolePage::OnClickPlayerHero};
  Ui<Toggle> lodanToggle{this, "lodanToggle", &HomeLandRolePage::OnClickLodanHero};
  Ui<RowsOf<HomeLandHeroRow>> scrollView{this, "scrollView"};
  Ui<Node> emptyContent{this, "emptyContent"}, centerShow{this, "centerShow"};
  Ui<HomeHeroIntroduce> heroInfo{this, "heroInfo"};
  Ui<HomeRentTab> rentTab{this, "rentTab"};
  Ui<Button> rentBtn{this, "rentBtn", &HomeLandRolePage::OnClickConfirm};
  Ui<Button> confirmBtn{this, "confirmBtn", &HomeLandRolePage::OnClickConfirm};

  HomeLandRoleArgs args;
  bool inPlayerTab = true;
  Heroes chosenHeros, chosenBefore;               // in the order of choice
  Heroes shownList;                               // of the tab
  std::optional<HomeLandHeroData> choseRentHero;  // whom the player would rent
};
