/*
 * Declares the field page and the rows of its three lists: monsters, herbs and paths. The page
 * fills the rows and holds the selected field, while a monster row copies what it needs from that
 * field and acts on a click without asking the page.
 */
#pragma once
#include "features/automatic_play/fields/FieldMapItem.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/scrolling/ArrowEnable.h"

// A monster of the shown field. A click sends the player to hunt it.
class FieldMapBotItem : public Component {
 public:
  void InitData(const TableSceneBotMonster& item, const FieldWorldMapData& field);
  // Hunt is a coroutine that waits for the player's answer, so the plain click handler only starts
  // it.
  void ClickIcon() { Run(Hunt()); }

 private:
  Routine Hunt();

  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"}, heroLevel{this, "heroLevel"};
  Ui<Button> button{this, "button", &FieldMapBotItem::ClickIcon};
  // Not owned. InitData has to set it before a click, since Hunt reads the name and position
  // through it.
  const TableSceneBotMonster* cacheMap = nullptr;
  int sceneId = 0;
  bool isOpen = false;
};

class FieldHerbItem : public Component {
 public:
  void InitData(const msg::ItemBase& item);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> itemName{this, "itemName"};
};

class FieldPathItem : public Component {
 public:
  Ui<Text> pathName{this, "pathName"};
};

// The fields of the world, with their monsters, plants and ways. From here the player travels there.
class FieldPreviewPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;
  void RefreshOneMap(const FieldWorldMapData& data);
  void GoToMap();
  // Static, so that a monster row can call it without knowing its page.
  static void CloseForTrip();

 private:
  Cell<FieldMapItem> mapItem{this, "mapItem"};
  Ui<Text> fieldName{this, "fieldName"};
  Cell<FieldMapBotItem> mapBotItem{this, "mapBotItem"};
  Cell<FieldHerbItem> horbItem{this, "horbItem"};
  Cell<FieldPathItem> toPath{this, "toPath"};
  Ui<ScrollView> mapScroll{this, "mapScroll"}, botScroll{this, "botScroll"}, horbScroll{this, "horbScroll"};
  Ui<ArrowEnable> mapArrows{this, "mapArrows"}, botArrows{this, "botArrows"}, horbArrows{this, "horbArrows"};
  Ui<Node> botNothing{this, "botNothing"}, horeNothing{this, "horeNothing"};
  Ui<Button> goBtn{this, "goBtn", &FieldPreviewPage::GoToMap};
  // A copy of the field shown last; empty until RefreshOneMap has run.
  std::optional<FieldWorldMapData> selectMap;
};
