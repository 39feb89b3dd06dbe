#pragma once
#include "features/collections/dressing_room/DRSelectCharacterPanel.h"
#include "features/collections/dressing_room/DRSelectDressingPanel.h"
#include "features/collections/DressingRoomArg.h"
#include "ui/pages/QXPage.h"

// Where the heroes change clothes: first the player chooses a hero, then one of their fashions.
class DressingRoomPage : public QXPage {
 public:
  enum class PanelType { None, Character, Dressing };

  void DoOpen() override;
  void SwitchPanel(PanelType type, bool showAnime);
  void UnlockRefreshPanel() { curPanel->Refresh(); }

  int SelectHeroId = 0;
  int SelectFashionId = 0;  // to begin with; 0: what the hero wears

 private:
  void SwitchPanelImmediately(PanelType type);
  Routine SwitchPanelWithAnim(PanelType type);
  void Draw(bool closed);
  void ManualClose();

  Ui<DRSelectCharacterPanel> selectCharactoerPanel{this, "selectCharactoerPanel"};
  Ui<DRSelectDressingPanel> selectDressingPanel{this, "selectDressingPanel"};
  Ui<Node> screenTweeners{this, "screenTweeners"};  // the curtains
  Ui<Button> closeBtn{this, "closeBtn", &DressingRoomPage::ManualClose};
  Handle<IDressingRoomPanel> curPanel;
  PanelType curPanelType = PanelType::Character;
  Running switching;
};
