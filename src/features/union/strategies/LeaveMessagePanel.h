#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "protocol/union_buildings.h"

// A comment on a note.
class LeaveMessageCell : public Component {
 public:
  void InitMsg(const msg::Ref<msg::UnionTRStrategyLeaveMsg>& item, Callback<void(int64_t)> likeComment);
  int64_t Id() const { return leaveMsg->leaveMessageId; }
  void AddLike(int count);  // -1 where one is taken back

 private:
  void OnClickLike() { OnLikeFun(Id()); }

  Ui<Text> nameText{this, "nameText"}, contentText{this, "contentText"}, timeText{this, "timeText"};
  Ui<Button> like{this, "like", &LeaveMessageCell::OnClickLike};
  Ui<Text> likeCountText{this, "likeCountText"};
  msg::Ref<msg::UnionTRStrategyLeaveMsg> leaveMsg;
  Callback<void(int64_t)> OnLikeFun;
};

// Where the player writes one.
class LeaveMessagePanel : public Component {
 public:
  void OnCreate() override;
  void Show(int strategId);
  void Hide();

 private:
  void OnValueChanged(const std::string& written);
  void SendLeaveMsg();

  Ui<InputField> inputText{this, "inputText"};
  Ui<Text> valueText{this, "valueText"};
  Ui<Button> send{this, "send", &LeaveMessagePanel::SendLeaveMsg};
  int curStrategId = 0;
};

// Keeps what is typed within a number of characters, and shows it.
class TextLimitCommponent : public Component {
 public:
  void OnFrame() override;

 private:
  Setting<int> limitCount{this, "limitCount"};
  Ui<InputField> textCont{this, "textCont"};
  Ui<Text> textShow{this, "textShow"};
};
