/*
 * Declares the medal card and the drawing of titles that it shares with MedalTitleContent.
 * RefreshUI gives the card a copy of its data and a callback, which gets the medal's tableId when
 * the card is pressed.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/collections/MedalModelManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/animation/UGUISpriteAnimation.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// A title is a picture, or several that follow one another.
void ShowTitle(const TableMedalTitle& row, Ui<GroupSpriteKit>& picture, UGUISpriteAnimation& animation);

// A medal in the list of its kind.
class MedalContentItem : public Component {
 public:
  void RefreshUI(const MedalContentItemDataBase& data, Callback<void(int id)> callBack);
  // Compares with the data from the last RefreshUI, which leaves the mark alone. A card that is
  // given another medal needs this call afterwards.
  void SetSelected(int id) { selected->SetActive(medalContentItemData.tableId == id); }
  const MedalContentItemDataBase& GetItemData() const { return medalContentItemData; }
  // An id of 0 clears the effect and starts none, so the effect doesn't outlive the card.
  void OnDestroy() override { LoadEffect(0); }

 private:
  void LoadEffect(int effectId);
  // Needs the callback from RefreshUI, so a card must be filled before it can be pressed.
  void Choose() { callBack(medalContentItemData.tableId); }

  // RefreshUI shows at most one of these two, by the medal's type.
  Ui<TextureKit> icon{this, "icon"};                        // of a set
  Ui<GroupSpriteKit> spriteKitIcon{this, "spriteKitIcon"};  // of all others
  Ui<UGUISpriteAnimation> spriteAnimation{this, "spriteAnimation"};
  Ui<Text> nameText{this, "nameText"}, getTime{this, "getTime"};
  Ui<TimeLeftLabel> expireTime{this, "expireTime"};
  Ui<Node> lockObj{this, "lockObj"}, selected{this, "selected"}, useText{this, "useText"},
      effectParent{this, "effectParent"};
  Ui<Button> card{this, "card", &MedalContentItem::Choose};
  MedalContentItemDataBase medalContentItemData;
  Callback<void(int id)> callBack;
  CommonEffectManager::Effect commonEffect;
};
