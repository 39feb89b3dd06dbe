#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/contacts.h"
#include "ui/pictures/TextureKit.h"

enum class ContactItemType { Contacter, ApplyFriend, SerachContact, RecentContact, RecentInteract };

// Another player in a list. Of a contact, a press opens the chat, and the button beside it says what else can be done;
// who asks to be a friend, or was found by a search, has a button for just that.
class ContacterItem : public Component {
 public:
  using Clicked = Callback<void(int serverId, int64_t playerId)>;

  void Init(ContactItemType type, int64_t playerId, Clicked clickBgAction, bool isSelected);
  void InitApply(const msg::ContacterApplyInfo& applicant, Clicked accept);
  void InitSearch(const msg::ContacterApplyInfo& found, const std::string& keyWord, Clicked apply);

  void OnCreate() override;

 private:
  void RefreshCommon(ContactItemType type, int serverId, int64_t playerId, Clicked clicked);
  void RefreshHead(const std::string& name, std::string_view icon, int level, bool isOnline);
  void RefreshApplicant(const msg::ContacterApplyInfo& player, const std::string& name, const char* answer);
  void RefreshFriendValue();
  int GetOperateType() const;

  void OnPopOperateUIClick();
  void OnBackgroudBtnClick();
  void OnAnswerBtnClick() { clickAction(serverId, playerId); }
  void OnClickIntimacy();

  Ui<Button> back{this, "back", &ContacterItem::OnBackgroudBtnClick};
  Ui<Button> RightBtn{this, "RightBtn", &ContacterItem::OnPopOperateUIClick};
  Ui<Button> AnswerBtn{this, "AnswerBtn", &ContacterItem::OnAnswerBtnClick};
  Ui<Button> hideIcon{this, "hideIcon", &ContacterItem::OnClickIntimacy};
  Ui<TextureKit> HeadIcon{this, "HeadIcon"};
  Ui<Text> NameText{this, "NameText"}, LevelText{this, "LevelText"}, InteractText{this, "InteractText"};
  Ui<Text> lastLoginTime{this, "lastLoginTime"}, hearts{this, "hearts"};
  Ui<Node> onlineState{this, "onlineState"}, KuafuGO{this, "KuafuGO"}, VipKFGO{this, "VipKFGO"};
  Ui<Node> RedPoint{this, "RedPoint"}, SelectedObject{this, "SelectedObject"};

  ContactItemType type = ContactItemType::Contacter;
  int serverId = 0;
  int64_t playerId = 0;
  Clicked clickAction;
};
