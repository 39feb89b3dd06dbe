/*
 * Declares the page of actions on a group, with one button for each and a shared question for the
 * two that ask first.
 */
#pragma once
#include "features/chat/group_pages/GroupChatItemHead.h"
#include "ui/pages/QXPage.h"

// What the player can do about one chat group: OpenPage<GroupChatOperate>(groupId).
class GroupChatOperate : public QXPage {
 public:
  using Parameter = int64_t;
  static Parameter Sample();

  void DoOpen() override;

 private:
  void OnGroupChatSet();
  void OnClearChats();
  void OnQuitGroupChat();
  void OnDisbandGroupChat();
  // The request is a plain function pointer, so it has to be static and cannot depend on the page.
  // The question is a key for T, not the finished text.
  void AskThen(const char* question, void (*request)(int64_t groupId));
  bool IsMaster() const;

  Ui<GroupChatItemHead> HeadGCIH{this, "HeadGCIH"};
  Ui<Text> GroupNameText{this, "GroupNameText"};
  Ui<Button> GroupChatSetGO{this, "GroupChatSetGO", &GroupChatOperate::OnGroupChatSet};
  Ui<Button> ClearChatsGO{this, "ClearChatsGO", &GroupChatOperate::OnClearChats};
  Ui<Button> QuitGroupChatGO{this, "QuitGroupChatGO", &GroupChatOperate::OnQuitGroupChat};
  Ui<Button> DisbandGroupChatGO{this, "DisbandGroupChatGO", &GroupChatOperate::OnDisbandGroupChat};
  // An id and not a pointer, so that a group that has gone is noticed at the next lookup.
  int64_t groupId = 0;
};
