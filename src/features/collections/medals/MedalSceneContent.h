/*
 * Declares the battle scene panel, its list item and the record both are drawn from. The panel
 * owns the records in scenes and hands each to an item together with two flags, chosen and in use.
 * An item keeps no record; a press runs the callback that the panel gave it.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/collections/DecorateFarmePanelBase.h"
#include "protocol/challenges.h"
#include "ui/pictures/TextureKit.h"

struct TablePersonFightMap;

// A place to fight at, and for how long it is the player's.
struct SceneData {
  const TablePersonFightMap* fightmap = nullptr;
  // Unix time; 0 or less yields no time left, and so a locked scene.
  int64_t endTime = -1;
  // Set from endTime when the server's reply is read, not at each drawing.
  bool isUnlock = false;
};

class MedalSceneItem : public Component {
 public:
  void RefreshUI(const SceneData& data, bool isSelected, bool isUsed);
  // Set by RefreshLeftUI right after RefreshUI, with the item's map id bound in.
  Callback<void()> callBack;

 private:
  void OnClickMap() { callBack(); }

  Ui<TextureKit> spriteKitIcon{this, "spriteKitIcon"};
  Ui<Node> objSelect{this, "objSelect"}, objZhuangBei{this, "objZhuangBei"}, objLock{this, "objLock"};
  Ui<Text> TxtName{this, "TxtName"}, TxtTime{this, "TxtTime"};
  Ui<Button> card{this, "card", &MedalSceneItem::OnClickMap};
};

// The player's own battle scenes: one of them may be used, and each tried out.
class MedalSceneContent : public DecorateFarmePanelBase {
 public:
  void RegisterEvent() override;
  void OnOpen() override;

 private:
  void SCGetUnlockFightMapId(const msg::SCGetUnlockFightMapId& reply);
  void RefreshLeftUI();
  void RefreshRightUI(const SceneData& data);
  void OnClickUseBtn();
  void OnClickDeleteBtn();
  void FightPve();

  Cell<MedalSceneItem> senceItem{this, "senceItem"};
  Ui<TextureKit> spriteKitIcon{this, "spriteKitIcon"}, buffIcon{this, "buffIcon"};
  Ui<Text> mapName{this, "mapName"}, mapDes{this, "mapDes"}, mapGet{this, "mapGet"}, buffDesc{this, "buffDesc"};
  Ui<Button> btnUse{this, "btnUse", &MedalSceneContent::OnClickUseBtn};
  Ui<Button> btnDelete{this, "btnDelete", &MedalSceneContent::OnClickDeleteBtn};
  Ui<Button> btnPreview{this, "btnPreview", &MedalSceneContent::FightPve};
  std::vector<SceneData> scenes;
  int currMapId = 0, selectMapId = 0;  // in use, and looked at
};
