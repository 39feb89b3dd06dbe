/*
 * Collects a rating in stars and an optional text about a customer service agent. Rate handles a
 * tap on a star and decides whether the ready-made reasons appear; Submit sends the rating and
 * closes the page.
 */
#include "features/friends/reports/SatisfyJudge.h"

#include "engine/widgets/Theme.h"
#include "features/chat/ChatMsgData.h"

static PageClass<SatisfyJudge> satisfyJudgeEntry{"SatisfyJudge", SleepingPopUp};

constexpr int contentFrom = 4;  // stars

void SatisfyJudge::OnCreate() {
  for (int i = 0; i < UnstatisfyReasonGOs.Count(); ++i) {
    UnstatisfyReasonGOs[i].SetMain(T(fmt::format("UnstatisfyReason{}", i)));
    UnstatisfyReasonGOs[i].onClick.Add([this, i] { GiveReason(i); });
  }
}

void SatisfyJudge::DoOpen() {
  QXPage::DoOpen();
  // Light and not Rate: a count of 0 would make Rate open the reasons and look up a text numbered
  // -1.
  Light(0);
  UnStatisfyGO.SetActive(false);
  StatisfyText = T("KFJudge");
  inputField = "";
}

void SatisfyJudge::Light(int count) {
  starsNumber = count;
  for (int i = 0; i < stars.Count(); ++i) stars[i].Label()->SetColor(i < count ? theme::Amber : theme::Rope);
}

void SatisfyJudge::Rate(int count) {
  Light(count);
  // Three stars show the reasons, four hide them. The texts count from 0, so three stars read
  // KFJudge2.
  UnStatisfyGO.SetActive(starsNumber < contentFrom);
  StatisfyText = T(fmt::format("KFJudge{}", count - 1));
}

// Replaces whatever the player has typed so far; the text can still be edited before it is sent.
void SatisfyJudge::GiveReason(int index) { inputField = T(fmt::format("UnstatisfyReason{}", index)); }

void SatisfyJudge::Submit() {
  if (starsNumber == 0) return Tip(T("JudgeFirstThenSubmit"));
  ChatMsgData::CSVipCustomerComment(Param<int64_t>(), starsNumber, inputField->GetText());
  Close();
}
