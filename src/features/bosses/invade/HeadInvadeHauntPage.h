/*
 * Declares the pop-up for choosing a haunt and the map cells in it. A cell reports presses through
 * onClick and onGo, which the page sets whenever it fills the list; the page alone decides which
 * cell is marked.
 */
#pragma once
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

class HeadInvadeMap : public Component {
 public:
  void Show(int sceneId);
  void Choose(bool isChosen);
  Callback<void()> onClick, onGo;

 private:
  void Press() { onClick(); }
  void Go() { onGo(); }

  Ui<Button> map{this, "map", &HeadInvadeMap::Press};
  Ui<TextureKit> mapImg{this, "mapImg"};
  Ui<Text> mapName{this, "mapName"};
  Ui<Node> selectImg{this, "selectImg"};
  Ui<Button> goBtn{this, "goBtn", &HeadInvadeMap::Go};
};

// Where the boss haunts the shores today.
class HeadInvadeHauntPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void ShowHaunts();
  void OnClickMap(int index);
  void OnClickGoto();
  Routine LeaveFor(int sceneId);
  void GiveWayTo(Node& effect);

  Ui<Node> content{this, "content"};
  UiList<HeadInvadeMap> maps{this, "maps", 3};
  // The marked map, which the go button travels to; -1 while there are no haunts.
  int mapIndex = 0;
};
