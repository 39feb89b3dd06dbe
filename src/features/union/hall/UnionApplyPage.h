/*
 * Declares the page of applicants, its parameter and its rows. A row holds one applicant and a
 * callback, and the page gives its own ApplyOperate to the rows, so single decisions and the
 * refusal of all reach the server the same way.
 */
#pragma once
#include "protocol/union.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/UGUIToggle.h"

// On a row, JoinUnion shows the panel with the two buttons, Challenge shows selectIcon instead,
// and None shows neither.
enum class UnionApplyType { None = 1, JoinUnion, Challenge };

struct UnionApplyParam {
  // With the default the page ignores applyList, so whoever opens it must set JoinUnion for the
  // applicants to appear.
  UnionApplyType type = UnionApplyType::None;
  std::vector<msg::Ref<msg::UnionApplyInfo>> applyList = {};
};

class UnionApplyCell : public Component {
 public:
  // Sent to the server as operateApplyType, so the order matters: Refuse is 0 and Accept is 1.
  enum Operation { Refuse, Accept };
  using Operate = Callback<void(Operation, const std::vector<int64_t>& applyIds)>;
  void InitData(const msg::Ref<msg::UnionApplyInfo>& applicant, Operate applyCallBack, UnionApplyType applyType);
  const msg::UnionApplyInfo& Info() const { return *info; }

 private:
  void ApplyAdopt() { Decide(Accept); }
  void ApplyRefuse() { Decide(Refuse); }
  void Decide(Operation operation);

  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> playerName{this, "playerName"}, playerLv{this, "playerLv"};
  Ui<Node> btnPanel{this, "btnPanel"}, selectIcon{this, "selectIcon"};
  Ui<Button> applyBtn{this, "applyBtn", &UnionApplyCell::ApplyAdopt};
  Ui<Button> refuseBtn{this, "refuseBtn", &UnionApplyCell::ApplyRefuse};
  msg::Ref<msg::UnionApplyInfo> info;
  Operate applyCallBack;
};

// Those who would like to join, for those who lead the union.
class UnionApplyPage : public QXPage {
 public:
  using Parameter = UnionApplyParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void UpdateApplyInfo();
  void ApplyOperate(UnionApplyCell::Operation operation, const std::vector<int64_t>& applyIds);
  void ApplyAefuseAll();
  void ReceiveOperateApply(const msg::SCOperateUnionApply& reply);
  void OnToggleChange(UGUIToggle& sender, bool value);
  void ShowAcceptance();
  Routine SwitchAcceptance();

  Ui<UGUIToggle> toggle{this, "toggle", &UnionApplyPage::OnToggleChange};
  Ui<Text> applyCount{this, "applyCount"};
  Cell<UnionApplyCell> applyInfoItem{this, "applyInfoItem"};
  Ui<Node> nobody{this, "nobody"};
  Ui<Button> refuseAll{this, "refuseAll", &UnionApplyPage::ApplyAefuseAll};
  UnionApplyType applyType = UnionApplyType::None;
  // Filled in DoOpen and thinned by replies; the rows, the count and the ids for refusing all come
  // from it.
  std::vector<msg::Ref<msg::UnionApplyInfo>> applicants;
};
