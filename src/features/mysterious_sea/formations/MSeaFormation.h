#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/formations/picker/SwitchHeroCell.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// A place in a crew: a hero, who can be relieved, or room for one.
class MSeaFormationPlace : public Component {
 public:
  void SetHero(int heroId, int fashionId);  // 0: nobody
  Callback<void(bool isAdd)> chooses;

 private:
  void OnClickAddButton() { chooses(true); }
  void OnClickChangeButton() { chooses(false); }

  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"};
  Ui<Node> filled{this, "filled"};
  Ui<Button> addButton{this, "addButton", &MSeaFormationPlace::OnClickAddButton};
  Ui<Button> switchButton{this, "switchButton", &MSeaFormationPlace::OnClickChangeButton};
};
extern template ClassInfo& ClassInfo::Of<MSeaFormationPlace>();

// One of the crews that the player keeps for the mysterious sea.
class MSeaFormationItem : public Component {
 public:
  void UpdateData(const msg::Ref<msg::PlayerFormation>& formation, int64_t power, int formationIndex);
  Callback<void(int slotIndex, int formationId, bool isAdd)> chooses;

 private:
  Ui<Text> title{this, "title"}, fightPower{this, "fightPower"};
  UiList<MSeaFormationPlace> places{this, "places", 5};
};
extern template ClassInfo& ClassInfo::Of<MSeaFormationItem>();

// Heroes who are in no crew yet.
class MSeaAddHero : public Component {
 public:
  void Open(int index, int slotIndex, int formationId, bool isAdd);

 private:
  void OnClickFunc(const HeroData& hero);
  void Close() { node.SetActive(false); }

  Ui<Button> closeBtn{this, "closeBtn", &MSeaAddHero::Close};
  Ui<InfiniteList> content{this, "content"};
  Ui<Node> nobody{this, "nobody"};
  int m_index = 0, m_slotIndex = 0, m_formationId = 0;
  bool m_isAdd = true;
};
extern template ClassInfo& ClassInfo::Of<MSeaAddHero>();

// The player's crews for the mysterious sea, and the ways into it.
class MSeaFormation : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;

 private:
  void ShowFormations();
  void OnClickSingleChallenge();
  void OnClickCreateRoom();
  void OnClickMatching();

  UiList<MSeaFormationItem> formationItems{this, "formationItems", 2};
  Ui<MSeaAddHero> SeaAddHero{this, "SeaAddHero"};
  Ui<Button> singleChallenge{this, "singleChallenge", &MSeaFormation::OnClickSingleChallenge};
  Ui<Button> createRoom{this, "createRoom", &MSeaFormation::OnClickCreateRoom};
  Ui<Button> quickMatch{this, "quickMatch", &MSeaFormation::OnClickMatching};
};
