#pragma once
#include "engine/lists/ScrollView.h"
#include "features/maps/MapItemButton.h"
#include "features/maps/MapSubPageItem.h"
#include "features/maps/SeaChart.h"
#include "features/maps/WorldMapPageParam.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// The chart of the world. An island leads to its places, and a place is travelled to.
class WorldMapPage : public QXPage {
 public:
  void DoOpen() override;
  void ClickWorldButtn(int regionId);
  void SwithMapClick(int sceneId);
  void CloseOtherPage();
  void ReturnToTown() { Close(); }

 private:
  void ShowWorld(const msg::SCGetOpenWorldMaps& reply);
  const MapInfo* MarkRegion(int regionId);
  void OpenTarget();
  void OpenPage(const MapInfo& region);
  void TweenEndClose();
  Routine StartLerp(float targetPos);
  msg::Ref<msg::WorldMap> GetMapInfo(int regionId) const;
  msg::Ref<msg::WorldMap> GetSubMapInfo(const TableWorldSubMap& row) const;  // none unless its region is open

  Ui<ScrollView> scroll{this, "scroll"};
  Ui<SeaChart> root{this, "root"};
  Cell<MapItemButton> mapItem{this, "mapItem"};
  Ui<Text> othertitle{this, "othertitle"}, text{this, "text"};
  Ui<Node> otherPage{this, "otherPage"};
  Ui<UGUITweenPosition> tweenPos{this, "tweenPos"};
  Ui<Text> title{this, "title"};
  Cell<MapSubPageItem> subItem{this, "subItem"};
  Ui<Button> closeOther{this, "closeOther", &WorldMapPage::CloseOtherPage};

  bool subMapLock = true;  // the panel is meant to be open
  WorldMapOpenStyle openStyle = WorldMapOpenStyle::Normal;
  Callback<void(const WorldMapOpenArgs&)> openClickCallback;
  std::map<int, msg::Ref<msg::WorldMap>> dictMap;
};
