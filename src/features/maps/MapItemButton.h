#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/scene.h"
#include "queries/TableWorldMapBlo.h"
#include "ui/pictures/TextureKit.h"

// A region of the world, as an island on the chart.
class MapItemButton : public Component {
 public:
  void SetData(const MapInfo& info, const msg::Ref<msg::WorldMap>& server, Callback<void(int)> choose);
  void SetPoint(bool isHere) { point.SetActive(isHere); }
  int Region() const { return mapInfo.worldMap->id; }
  const MapInfo& Info() const { return mapInfo; }
  void ItemButtonClick();

 private:
  void SetIsOpen(bool isOpen, bool isLimited);
  bool IsLimited() const;  // it is no part of this version

  Ui<Text> title{this, "title"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> lockObj{this, "lockObj"}, point{this, "point"};
  Ui<Button> button{this, "button", &MapItemButton::ItemButtonClick};
  MapInfo mapInfo;
  msg::Ref<msg::WorldMap> serverInfo;
  Callback<void(int)> choose;
};
