#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Dropdown.h"
#include "features/team/heroes/HeroSelectItem.h"
#include "features/team/heroes/WornEquipment.h"
#include "features/team/members/TeamMemberInfo.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCGetHeroTeamFight;
}

// Which hero the player brings into the team's fights, and whose equipment that hero wears there.
class OrganizeTeamPage : public QXPage {
 public:
  enum class HeroDropDownType { PowerHigh2Low, StarHigh2Low, LevelHight2Low };

  static void Sample();
  static OrganizeTeamPage* Instance();  // the open one
  void DoOpen() override;
  void DoRefresh() override;
  void DoReturn() override { ForgetFightValues(); }
  void NotifyCoverPageRemove() override { DoRefresh(); }

  // For the choice of equipment, which lies over this page.
  std::shared_ptr<HeroData> ShownHero() const { return shownHero; }
  int EquipHeroId() const { return equipHeroId; }
  void WearEquipmentOf(int heroId);

 private:
  void RefreshLeft();
  void RefreshRight();
  void RefreshBottomEquip();
  void RefreshCenter();
  void RefreshHeroFightValue();
  void ForgetFightValues();
  void ShowFightValue(int64_t value);
  void OnChoose(const std::shared_ptr<HeroData>& hero);
  void OnEquipCellClick(int index);
  void OnBtnEquipClick();
  void OnBtnConfirmClick();
  void OnDrowDownValueChanged(int) { RefreshRight(); }
  void TakeFightValue(const msg::SCGetHeroTeamFight& reply);

  Cell<TeamMemberInfo> heroHeads{this, "heroHeads"};
  Ui<Text> playerName{this, "playerName"}, heroName{this, "heroName"}, fightValue{this, "fightValue"};
  Ui<UIModelKit> model{this, "model"};
  Ui<WornEquipment> equips{this, "equips"};
  Ui<Button> equipBtn{this, "equipBtn", &OrganizeTeamPage::OnBtnEquipClick};
  Ui<Button> confirmBtn{this, "confirmBtn", &OrganizeTeamPage::OnBtnConfirmClick};
  Ui<Dropdown> dropdown{this, "dropdown", &OrganizeTeamPage::OnDrowDownValueChanged};
  Ui<InfiniteList> scrollView{this, "scrollView"};

  std::shared_ptr<HeroData> shownHero;
  int equipHeroId = 0;
  std::map<std::pair<int, int>, int64_t> heroFightValueCache;  // of a hero in the equipment of another
};
