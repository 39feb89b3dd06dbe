#include "features/welfare/offers/PhoneBind.h"

#include "base/Text.h"
#include "features/welfare/Events.h"
#include "features/welfare/offers/PhoneBindData.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<PhoneBind> phoneBindEntry{"PhoneBind"};

namespace {
enum PhoneState { NotBound, Bound, Paid };

std::string WithoutMiddle(std::string telephone) {
  for (size_t i = 3; i < 7 && i < telephone.size(); ++i) telephone[i] = '*';
  return telephone;
}
}

void PhoneBind::Register() {
  On(&PhoneBind::Show);
  On(&PhoneBind::BindTelephone);
  On(CommonEvent::ACTIVITY_PHONEBIND, &PhoneBind::GetRewards);
  reGETCodeTime = T("GetTheVerifyingCode");
}

void PhoneBind::Show(const msg::SCBindTelephoneInfo& info) {
  ShowState(info.state, WithoutMiddle(info.telephone));
  content = info.rewards;
}

void PhoneBind::BindTelephone(const msg::SCBindTelephone& reply) { ShowState(reply.state, reply.telephone); }

void PhoneBind::ShowState(int state, const std::string& telephone) {
  if (state < NotBound || state > Paid) return;
  bindOperition.SetActive(state == NotBound);
  haveBound.SetActive(state != NotBound);
  if (state == NotBound) return;
  phoneNumber = telephone;
  marks = state == Paid ? RewardState::Taken : RewardState::Ready;
}

void PhoneBind::GetRewards() {
  bindOperition.SetActive(false);
  haveBound.SetActive(true);
  marks = RewardState::Taken;
}

// Another code can be had after a while.
void PhoneBind::OnFrame() {
  auto& binding = Data<PhoneBindData>();
  if (binding.canGETCode) return;
  const TimeSpan left = binding.endTime - ServerTimerTool::CurrentUTCTime();
  binding.canGETCode = left <= TimeSpan();
  getCode->SetInteractable(binding.canGETCode);
  reGETCodeTime = binding.canGETCode ? T("GetTheVerifyingCode") : std::to_string(static_cast<int>(left.TotalSeconds()));
}

bool PhoneBind::IsNumberWhole() const {
  const bool isWhole = text::Length(inputPhone->GetText()) == 11;
  if (!isWhole) GlobalLazyMessageManager::Instance().CreateGlobalPopTip("InputPhoneNum");
  return isWhole;
}

void PhoneBind::GetVerificationCode() {
  if (IsNumberWhole()) Tell(msg::CSGetTelAuthCode{.telephone = inputPhone->GetText()});
}

void PhoneBind::OnClickBind() {
  if (!IsNumberWhole()) return;
  if (inputVer->GetText().empty())
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("VerificationIsWrong");
  Tell(msg::CSBindTelephone{.telephone = inputPhone->GetText(), .authCode = inputVer->GetText()});
}

void PhoneBind::OnClickGetRewards() { Tell(msg::CSBindTelephoneReward{}); }
