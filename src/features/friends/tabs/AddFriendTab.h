/*
 * Declares the tab that answers applications and searches for players. It keeps no list of its
 * own: both lists are read from FriendData each time they are drawn, so a handler need only call
 * the matching method once the data has changed.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/InputField.h"
#include "features/friends/tabs/FriendTabBase.h"
#include "ui/buttons/UIButtonCD.h"

// Who wants to be a friend, and a search for others.
class AddFriendTab : public FriendTabBase {
 public:
  void RegistHandler() override;
  void Init() override;
  void Refresh() override;
  void Release() override;

 private:
  void OnEmptyApplyBtnClick();
  void OnSearchBtnClick();
  // Also puts out the red point when no application is left; Refresh calls ShowApplicants instead,
  // as the server has not answered yet.
  void RefreshApplyContacts();
  void ShowApplicants();
  // An empty keyword means that no search is being answered.
  void RefreshSerachContacts(std::string_view keyWord);

  Ui<InfiniteList> ApplyParent{this, "ApplyParent"}, SearchParent{this, "SearchParent"};
  Ui<Node> NoApply{this, "NoApply"}, NoSearchResult{this, "NoSearchResult"};
  Ui<Node> SearchHint{this, "SearchHint"};  // until something is sought
  Ui<Button> EmptyApplyBtn{this, "EmptyApplyBtn", &AddFriendTab::OnEmptyApplyBtnClick};
  Ui<InputField> SearchTextInput{this, "SearchTextInput"};
  Ui<Button> SearchBtn{this, "SearchBtn", &AddFriendTab::OnSearchBtnClick};
  // Started after each search that is sent; a keyword that is too short does not start it.
  Ui<UIButtonCD> SearchBtnCD{this, "SearchBtnCD"};
};
