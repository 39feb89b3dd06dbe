/*
 * Declares the page for one note, which is either read or written, with its likes and the messages
 * left on it. StrongerRaidersPage opens it with the reply it looked up and the right to edit. The
 * field initialisers tie each button to its handler, which switches the mode, starts a routine or
 * does its work directly. The fields beside them keep the saved note and its messages between
 * those calls.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "features/union/strategies/LeaveMessagePanel.h"
#include "ui/pages/QXPage.h"

struct RaidersParam {
  bool isEdit = false;
  // The whole reply and not just its note; StrongerRaidersPage opens the page only after finding
  // info in it.
  msg::Ref<msg::SCLookUnionTRStrategy> obj = {};
};

// One note, with what the members say about it.
class RaidersDetailPage : public QXPage {
 public:
  using Parameter = RaidersParam;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;

 private:
  enum class Mode { Reading, Writing };

  Routine ShowPage();
  void SetData();
  void SetMode(Mode mode);
  void ShowComments();
  void OnValueChanged(const std::string&);

  void EditBtn() { SetMode(Mode::Writing); }
  // A button calls a plain method, so the routine has to be started here through Run; ClosePage
  // does the same for Leave.
  void SaveEditContent() { Run(Save()); }
  Routine Save();
  void LikeBtn();
  void LikeComment(int64_t leaveMessageId);
  void ShowLike(const msg::SCLikeUnionTRStrategy& reply);
  Routine RestLikeButton();
  void ShowLeaveMsgPanel();
  void ShowComment(const msg::SCCommentUnionTRStrategy& reply);
  void ClosePage() { Run(Leave()); }
  Routine Leave();

  Ui<Node> pagePanels{this, "pagePanels"}, openEffect{this, "openEffect"};
  Ui<InputField> inputTitle{this, "inputTitle"}, inputContent{this, "inputContent"};
  Ui<Text> valueText{this, "valueText"}, likeText{this, "likeText"};
  Ui<Node> otherBtn{this, "otherBtn"};  // what readers have
  // The node is called btn1, unlike the field, so renaming one does not rename the other.
  Ui<Button> editBtn{this, "btn1", &RaidersDetailPage::EditBtn};
  Ui<Button> likeBtn{this, "likeBtn", &RaidersDetailPage::LikeBtn};
  Ui<Button> saveBtn{this, "saveBtn", &RaidersDetailPage::SaveEditContent};
  Ui<Button> leaveMsgBtn{this, "leaveMsgBtn", &RaidersDetailPage::ShowLeaveMsgPanel};
  Cell<LeaveMessageCell> leaveMessage{this, "leaveMessage"};
  Ui<LeaveMessagePanel> leaveMsgPanel{this, "leaveMsgPanel"};
  Ui<Button> close{this, "close", &RaidersDetailPage::ClosePage};
  Setting<float> showPageDelay{this, "showPageDelay", 1.2f};

  msg::Ref<msg::UnionTRStrategyInfo> curStrategyInfo;  // as it was saved
  std::vector<msg::Ref<msg::UnionTRStrategyLeaveMsg>> leaveMsgs;
};
