/*
 * Declares the tab that owns the pieces, the filters and the two detail panels. Rows and icons
 * reach it through the node tree: rows read HerosNeedToShow, and icons call the two Show methods.
 * The filter values and isDefaultResult decide together which of the two lists counts.
 */
#pragma once
#include "engine/lists/InfinityScrollView.h"
#include "engine/widgets/Dropdown.h"
#include "features/auto_chess/pages/explain/AutoChessExplainPageHeroCell.h"
#include "features/auto_chess/pages/explain/HeroBuffDetailPanel.h"
#include "features/auto_chess/pages/explain/HeroSkillDetailPanel.h"
#include "ui/pages/SubContentBase.h"

// All pieces, the rarest first, by rarity, camp and job. A press on a group or a skill tells more of it.
class AutoChessHerosSubPage : public TabContent {
 public:
  void OnCreate() override;
  void OnShowTab() override;
  const std::vector<AutoChessHeroQueryData>& HerosNeedToShow() const {
    // Without filters the full list is given directly, so heroQueryResult needn't be filled before
    // the first query. The reference is to a member and changes with the next query.
    return isDefaultResult ? allHeros : heroQueryResult;
  }
  // The mark is the icon's own node, lit while the panel is open; its rect is handed to the panel.
  void ShowBuffDetail(const TableAutoChessGroup& group, Node& mark);
  void ShowSkillDetail(const TableSkill& skill, int starLevel, Node& mark);

 private:
  void OnSelectRareFilter(int option) { QueryByFilter(currentRare, option); }
  void OnSelectCampFilter(int option) { QueryByFilter(currentCampFilterType, option); }
  void OnSelectJobFilter(int option) { QueryByFilter(currentJobFilterType, option); }
  void QueryByFilter(int& filter, int option);
  // Passes only the number of rows, so the lists and isDefaultResult have to be up to date before
  // the call.
  void ShowList() { scrollView->Setup(static_cast<int>(HerosNeedToShow().size())); }
  void HideAllDetailPanels();
  void Mark(Node& icon);

  using Self = AutoChessHerosSubPage;
  Ui<RowsOf<AutoChessExplainPageHeroCell>> scrollView{this, "scrollView"};
  Ui<Dropdown> rareDropdown{this, "rareDropdown", &Self::OnSelectRareFilter};
  Ui<Dropdown> campDropdown{this, "campDropdown", &Self::OnSelectCampFilter};
  Ui<Dropdown> jobDropdown{this, "jobDropdown", &Self::OnSelectJobFilter};
  Ui<Button> detailPanelMask{this, "detailPanelMask", &Self::HideAllDetailPanels};  // around what is open
  Ui<HeroBuffDetailPanel> buffDetailPanel{this, "buffDetailPanel"};
  Ui<HeroSkillDetailPanel> skillDetailPanel{this, "skillDetailPanel"};

  std::vector<AutoChessHeroQueryData> allHeros, heroQueryResult;
  bool isDefaultResult = true;
  int currentRare = 0, currentCampFilterType = 0, currentJobFilterType = 0;  // options; 0 stands for all
  Handle<Node> marked;                                                       // on the icon that was pressed
};
