#pragma once
#include "engine/widgets/Toggle.h"
#include "ui/boxes/FallenWindow.h"
#include "ui/icons/CommonIcon.h"

class MessageBoxReviewWnd;

// One way to be revived.
struct RelifeItemInfo {
  msg::ItemBase itemBase;  // with how many the player has
  std::string itemName;
  int hpValue = 0, needCount = 0;
  bool IsAffordable() const { return itemBase.num >= needCount; }
};

class RelifeItem : public Component {
 public:
  void SetData(RelifeItemInfo choice);
  Handle<MessageBoxReviewWnd> relife;
  Ui<Toggle> toggle{this, "toggle", &RelifeItem::OnToggleSelect};

 private:
  void OnToggleSelect(bool isOn);

  Ui<CommonIcon> icon{this, "icon"};
  RelifeItemInfo info;
};
extern template ClassInfo& ClassInfo::Of<RelifeItem>();

// Offers a player who has fallen in the field to get up again there, for an item or for diamonds.
class MessageBoxReviewWnd : public FallenWindow {
 public:
  using Result = Callback<void(const RelifeItemInfo*)>;  // none: the player goes back

  void Init(float second, const std::string& text, Result callback);
  void SelectItem(const RelifeItemInfo& info);
  void ClickYes() override;
  void ClickNo() override;

 private:
  void OnDestroy() override;

  Ui<Text> curItemName{this, "curItemName"}, curSelectDesc{this, "curSelectDesc"};
  Ui<ToggleGroup> parent{this, "parent"};
  Cell<RelifeItem> choiceTemplate{this, "choiceTemplate"};
  Result callbackHandler;
  RelifeItemInfo curSelect;
  bool fromYes = false;
};
extern template ClassInfo& ClassInfo::Of<MessageBoxReviewWnd>();
