#pragma once
#include "engine/widgets/Dropdown.h"
#include "features/friends/tabs/ContactsTab.h"

// The player's friends, enemies and blocked players, one group at a time.
class GroupTab : public ContactsTab {
 public:
  void RegistHandler() override;
  void Init() override;
  void Refresh() override;

 private:
  ContactItemType RowType() const override { return ContactItemType::Contacter; }
  std::vector<int64_t> Players() const override;
  void ShowContacts() override;
  bool ListsSystem() const override;
  void OnGroupBtnClick(int option);
  void OnEditGroupBtnClick();
  void ShowGroups();
  std::string GetStatisticText() const;

  Ui<Dropdown> GroupChoose{this, "GroupChoose", &GroupTab::OnGroupBtnClick};
  Ui<Button> EditGroupBtn{this, "EditGroupBtn", &GroupTab::OnEditGroupBtnClick};
  Ui<Text> NumberStatisticText{this, "NumberStatisticText"};
  std::vector<int> listed;  // the groups among which the player chooses
  int currentGroup = msg::ContactGroup::CONTACT_GROUP_FRIEND;
};
