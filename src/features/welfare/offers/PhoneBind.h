#pragma once
#include "engine/widgets/InputField.h"
#include "features/welfare/ActivitySubContent.h"
#include "protocol/gift.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/rewards/RewardMarks.h"

// Binds a telephone to the account, by a code that is sent there, and pays for it once.
class PhoneBind : public ActivitySubContent {
 public:
  void Register() override;
  void OnFrame() override;

 private:
  void Show(const msg::SCBindTelephoneInfo& info);
  void BindTelephone(const msg::SCBindTelephone& reply);
  void ShowState(int state, const std::string& telephone);
  void GetRewards();
  bool IsNumberWhole() const;  // else the player is told
  void GetVerificationCode();
  void OnClickBind();
  void OnClickGetRewards();

  Ui<Node> bindOperition{this, "bindOperition"}, haveBound{this, "haveBound"};
  Ui<InputField> inputPhone{this, "inputPhone"}, inputVer{this, "inputVer"};
  Ui<Button> getCode{this, "getCode", &PhoneBind::GetVerificationCode};
  Ui<Text> reGETCodeTime{this, "reGETCodeTime"}, phoneNumber{this, "phoneNumber"};
  Ui<Button> bindBtn{this, "bindBtn", &PhoneBind::OnClickBind};
  Ui<CommonIconCreateTools> content{this, "content"};
  Ui<RewardMarks> marks{this, "marks", &PhoneBind::OnClickGetRewards};
};
