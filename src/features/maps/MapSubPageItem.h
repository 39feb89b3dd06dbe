#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/scene.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

struct TableWorldSubMap;

// A place of a region, and the way there: at once where the player has been before, else on foot.
class MapSubPageItem : public Component {
 public:
  void SetData(const TableWorldSubMap& row, const msg::Ref<msg::WorldMap>& server, Callback<void(int)> choose);
  void ClickBtn();

 private:
  Ui<TextureKit> icon{this, "icon"};
  Ui<Text> subMapDes{this, "subMapDes"}, sceneType{this, "sceneType"}, sceneDes{this, "sceneDes"};
  Ui<Node> lockObj{this, "lockObj"};
  Ui<Button> button{this, "button", &MapSubPageItem::ClickBtn};
  Ui<GroupSpriteKit> btnGroup{this, "btnGroup"};
  Ui<Text> btnText{this, "btnText"};
  int sceneId = 0;
  msg::Ref<msg::WorldMap> mapInfo;
  Callback<void(int)> choose;
};
