/*
 * The handbook page with its two kinds of entry, category tabs and decoration items. Both receive
 * their callback in SetItem and report only an id, so the page alone decides what a choice
 * changes. The page keeps the selected decoration together with its plot for the way to the scene.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/home_land/decorations/HomeDressSkillContent.h"
#include "features/home_land/HomeSample.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct TableHomeLandDress;
struct TableHomeLandDressCategory;

class HomeDressHandBookTab : public Component {
 public:
  void SetItem(const TableHomeLandDressCategory& row, Callback<void(int categoryId)> onChosen);
  void Choose() { toggle->SetOn(true); }

 private:
  // The toggle also reports being switched off; ignoring that keeps a change of tab from filling
  // the list for the tab just left.
  void OnChange(bool isOn) {
    if (isOn) onClick(tabIndex);
  }

  Ui<Toggle> toggle{this, "toggle", &HomeDressHandBookTab::OnChange};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> typeName{this, "typeName"}, dressCount{this, "dressCount"};
  UiList<Node> stars{this, "stars", 3};
  // The category's id, not its place in the row of tabs.
  int tabIndex = 0;
  Callback<void(int)> onClick;
};

class HomeDressHandBookItem : public Component {
 public:
  void SetItem(const TableHomeLandDress& row, Callback<void(int dressId)> onChosen);
  void Mark(bool isChosen) { selectFrame.SetActive(isChosen); }
  // Read by the page to mark the selected item and unmark the others.
  int dressId = 0;

 private:
  // Needs the callback from SetItem.
  void OnClickItem() { onClick(dressId); }

  Ui<Button> card{this, "card", &HomeDressHandBookItem::OnClickItem};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> dressName{this, "dressName"};
  Ui<Node> selectFrame{this, "selectFrame"};
  Callback<void(int)> onClick;
};

// All decorations by kind: which of them the player owns, and what they are good for.
class HomeDressHandBookPage : public QXPage {
 public:
  static void Sample() { sample::ShowHome(); }
  void DoOpen() override;

 private:
  void OnClickTab(int categoryId);
  // Serves both a click on an item and the automatic choice of a category's first one.
  void OnSelectItem(int dressId);
  void GoToView();
  void OpenEffects();
  void OnClickExplain();

  Cell<HomeDressHandBookTab> tabPref{this, "tabPref"};
  Cell<HomeDressHandBookItem> pref{this, "pref"};
  Ui<TextureKit> bigIcon{this, "bigIcon"};
  Ui<Text> bigName{this, "bigName"}, desc{this, "desc"}, prosperity{this, "prosperity"};
  UiList<Node> stars{this, "stars", 3};
  Ui<Node> haveContent{this, "haveContent"}, effectObj{this, "effectObj"};
  Cell<HomeDressSkillButton> skillPref{this, "skillPref"};
  Ui<HomeDressSkillContent> skillEffect{this, "skillEffect"};
  Ui<Button> viewBtn{this, "viewBtn", &HomeDressHandBookPage::GoToView};
  Ui<Button> effectBtn{this, "effectBtn", &HomeDressHandBookPage::OpenEffects};
  Ui<Button> explainBtn{this, "explainBtn", &HomeDressHandBookPage::OnClickExplain};

  // Set together by OnSelectItem, so that the plot always belongs to the decoration. Both are 0
  // until the first selection.
  int selectGridId = 0, selectDressId = 0;
};
