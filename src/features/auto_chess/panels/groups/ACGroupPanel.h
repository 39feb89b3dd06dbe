#pragma once
#include "features/auto_chess/panels/groups/ACGroupBuffDetailPanel.h"
#include "features/auto_chess/panels/groups/ACGroupItem.h"

// The groups of the heroes on the board: those that give something, and on demand those that could.
class ACGroupPanel : public Component {
 public:
  void SetData(std::span<HeroUnit* const> heroUnits);
  using Component::OnSelect;
  void OnSelect(int acHeroGroup);  // 0: none
  void Close();

  Ui<ACGroupBuffDetailPanel> DetailPanel{this, "DetailPanel"};

 private:
  enum class GroupPanelState { None, HasNotActive, HasActive };

  void InitGroups();
  void Count(const HeroUnit& hero);
  void SortedGroupItems();
  void RefreshPanelDisplay();
  void OnSelectShowBtn();
  ACGroupItem* ItemOf(int acHeroGroup);
  std::vector<ACGroupItem*> Items() const;

  Cell<ACGroupItem> Prefab{this, "Prefab"};
  Ui<Button> ShowBtn{this, "ShowBtn", &ACGroupPanel::OnSelectShowBtn};
  Ui<Node> BGImage{this, "BGImage"};
  struct Group {
    const TableAutoChessGroup* row;
    Handle<ACGroupItem> item{};  // made when the first hero of the group comes
  };
  std::vector<Group> groups;  // as they are shown
  GroupPanelState panelState = GroupPanelState::None;
  bool isClicked = false;    // shows the groups without effect too
  bool hasShownOwn = false;  // the player's own board: a group that comes later has grown from nothing
};
