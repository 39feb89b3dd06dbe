#include "features/bag/ExpMagPage.h"

#include "data/common/Times.h"
#include "data/player/PlayerData.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TablePlayerLevelExpBlo.h"
#include "ui/kit/Dress.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<ExpMagPage> expMagPageEntry{"ExpMagPage", PopUp};

void ExpMagPage::Sample() {
  Me().expMag = 2;
  Me().expMagEndTime = ServerTimerTool::CurrentUTCJavaTime() + 3'600'000;
}

void ExpMagPage::DoOpen() {
  QXPage::DoOpen();
  magText = T("Exp_Card_Magnification", Me().expMag);
  ShowLevel();
  const bool isLimited = Me().expMagEndTime - ServerTimerTool::CurrentUTCJavaTime() >= 1000;
  endTimeText->node.SetActive(isLimited);
  const auto words = [](TimeSpan left) { return T("Exp_Card_Time", CommonMethod::GetTimeStringTwo(left)); };
  if (isLimited) endTimeText->CountTo(Me().expMagEndTime, words, {this, &ExpMagPage::Close});
}

void ExpMagPage::ShowLevel() {
  const auto* row = TablePlayerLevelExpBlo::GetPlayerLevelExpById(Me().level);
  const int64_t exp = Me().exp + Me().extraExp;
  expText =
      row ? T("Exp_Card_LevelUp", text::Format(dress::Caption("{0}//{1}"), exp, row->upGradeExp)) : T("FullLevel");
  expSlider = row ? Ratio(static_cast<double>(exp), row->upGradeExp) : 1.f;
}

void ExpMagPage::OnClickTip() { OpenPage("ExplainPage", ExplainPageParam{.explainText = T("Exp_Card_Explain")}); }
