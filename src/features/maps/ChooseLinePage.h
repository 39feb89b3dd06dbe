#pragma once
#include "protocol/scene.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// One of the parallel copies of the scene, and how full it is.
class LineCell : public Component {
 public:
  void LoadData(const msg::LineInfo& info, Callback<void(int)> choose);

 private:
  void OnButtonClick() { m_callBack(Id); }

  Ui<GroupSpriteKit> m_spriteGroup{this, "m_spriteGroup"};
  Ui<Text> LineNameText{this, "LineNameText"}, MemberText{this, "MemberText"}, StatusText{this, "StatusText"};
  Ui<Button> button{this, "button", &LineCell::OnButtonClick};
  int Id = 0;
  Callback<void(int)> m_callBack;
};

// Moves the player to another line of the scene, where other players are.
class ChooseLinePage : public QXPage {
 public:
  void DoOpen() override;
  void OnClickCell(int lineId);

 private:
  void OnGetLineInfo(const msg::SCQueryLineInfo& reply);

  Cell<LineCell> cellPrefab{this, "cellPrefab"};
};
