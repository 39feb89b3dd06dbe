/*
 * A list panel and its cell type. The panel hands each cell a callback, and the cell reports its
 * plot id through it without knowing the panel.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/TextureKit.h"

struct TableHomeLandDressGrid;

class UIDressGridCell : public Component {
 public:
  void SetItem(const TableHomeLandDressGrid& row, Callback<void(int gridId)> onChosen);
  void Mark(bool isChosen) { selectFrame.SetActive(isChosen); }
  // Public because SelectTab compares it with the chosen plot.
  int gridId = 0;

 private:
  // Needs the callback from SetItem.
  void OnClickItem() { onClick(gridId); }

  Ui<Button> card{this, "card", &UIDressGridCell::OnClickItem};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> gridName{this, "gridName"};
  Ui<Node> selectFrame{this, "selectFrame"};
  Callback<void(int)> onClick;
};

// All plots for decorations, by name. Choosing one leads the camera there.
class HomeDressGridTabPanel : public Component {
 public:
  void Init();
  void SelectTab(int gridId);  // 0: none

 private:
  // Run as a coroutine, so the choice takes effect one frame after the click.
  Routine Choose(int gridId);
  void OpenHandBook();

  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Cell<UIDressGridCell> pref{this, "pref"};
  Ui<Button> handBookBtn{this, "handBookBtn", &HomeDressGridTabPanel::OpenHandBook};
};
