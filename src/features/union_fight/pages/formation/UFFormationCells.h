#pragma once
#include "engine/widgets/Toggle.h"
#include "ui/icons/CommonIcon.h"

class HeroData;
struct TableShipSkill;

namespace msg {
struct USFPlayerHeroInfo;
}

// A place aboard: who stands there, or that somebody could.
class UFFChooseHeroItem : public Component {
 public:
  void SetChooseHeroItemData(int id);  // -1: nobody
  int GetHeroId() const { return heroId; }

 private:
  Ui<Node> taken{this, "taken"}, addIcon{this, "addIcon"};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, heroLevel{this, "heroLevel"}, heroStar{this, "heroStar"};
  int heroId = -1;
};

// A ship of the fleet. One that serves in a formation carries a mark, which tells where when it is pressed.
class UFFShipItem : public Component {
 public:
  void SetShipItemData(int64_t guid);
  int64_t GetShipGuid() const { return shipGuid; }
  void SetShipState(bool isUsed) { stateObj.SetActive(isUsed); }

 private:
  void OnClickCurretnShip();
  void OnClickUsedShip();

  Ui<Button> card{this, "card", &UFFShipItem::OnClickCurretnShip};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Text> shipName{this, "shipName"};
  Ui<Button> stateObj{this, "stateObj", &UFFShipItem::OnClickUsedShip};
  int64_t shipGuid = -1;
  int usedFormation = 0;  // the number of the stored formation that it sails with
};

class UFShipSkillInfo : public Component {
 public:
  void SetSkill(const TableShipSkill& dict);
  void ShowSkillOf(int shipId, int level);  // hidden where the ship has none at that level

 private:
  Ui<TextureKit> shipSkillIcon{this, "shipSkillIcon"};
  Ui<Text> skillName{this, "skillName"}, skillDesc{this, "skillDesc"};
};

// A hero of another member.
class UFFOtherHeroItem : public Component {
 public:
  void SetOtherHeroItemData(const msg::USFPlayerHeroInfo& heroItem);

 private:
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
  Ui<Text> heroLevel{this, "heroLevel"};
};
