/*
 * Declares the page with the list of unions. Its two public methods are there for the rows, which
 * pass their clicks on; the rest serves its own buttons and the server's replies.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "features/union/joining/UIUnionItemInfo.h"
#include "ui/pages/QXPage.h"

// The unions of this server: to join one, or to look at the others.
class UIUnionListPage : public QXPage {
 public:
  void DoOpen() override;

  void OnApply(const std::vector<int64_t>& guids);
  void OnCancleApply(int64_t guid);

 private:
  void OnNextList();
  void UpdateList(const std::vector<msg::Ref<msg::UnionBaseInfo>>& list);
  void OnSeachUnion();
  void Search(const std::string& wanted);
  void OnOneKeyApply();
  void OnCreateUnion();
  void OnSeaFightRankBtn();
  void ShowFounded(const msg::SCCreateUnion& founded);
  // Marks the rows of the given unions as applied to, one by one.
  Routine ShowApplied(std::vector<int64_t> guids);
  // Null if no row on show has this union. Don't keep the pointer over a wait, as rows may be
  // filled anew.
  UIUnionItemInfo* RowOf(int64_t guid) const;

  Ui<Text> title{this, "title"};
  Ui<InputField> inputField{this, "inputField"};
  Ui<Button> search{this, "search", &UIUnionListPage::OnSeachUnion};
  Ui<Button> rankPageBtn{this, "rankPageBtn", &UIUnionListPage::OnSeaFightRankBtn};
  Ui<Button> createUnionBtn{this, "createUnionBtn", &UIUnionListPage::OnCreateUnion};
  Ui<Button> applyBtn{this, "applyBtn", &UIUnionListPage::OnOneKeyApply};
  Cell<UIUnionItemInfo> unionInfoPref{this, "unionInfoPref"};
  Ui<Node> notSearchUnion{this, "notSearchUnion"};
};
