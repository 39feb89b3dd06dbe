/*
 * Shows one question, either with options to pick from or as a riddle, depending on the type in
 * the parameter it is opened with. For a choice, the table row fills the options, a click sends
 * the index of the chosen one, and the reply marks it, shows the reward or a tip, and closes the
 * page. For a riddle the page asks the server on opening whether there is something to hand out.
 * Both reply handlers are registered before the question is opened, since opening it may already
 * send a request.
 */
#include "features/festivals/person/quiz/CelebrationAnswerPage.h"

#include "base/Parse.h"
#include "common/PageShortcuts.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "tables/ItemStrings.h"
#include "tables/TableYearFunActivityQA.h"
#include "tables/TableYearFunActivityRiddle.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainType.h"

static Class<OptionItem> optionItemEntry{"OptionItem"};
static PageClass<CelebrationAnswerPage> celebrationAnswerEntry{"CelebrationAnswerPage", PopUp};

void OptionItem::SetData(int index, std::string_view text, int questionType, Callback<void(int)> onClick) {
  id = index;
  onClickBtn = std::move(onClick);
  const std::string words = T("AnswerIndex");
  const auto letters = text::Split(words, ";");
  // The letters come from one text split at semicolons; an option beyond the last of them gets an
  // empty label.
  const auto* letter = At(letters, index);
  optionIndex = letter ? std::string(*letter) : "";
  // Each of the three is switched on or off, and both marks are cleared below, so nothing stays
  // from what the option showed before.
  optionText.SetActive(questionType == Words);
  heroIcon.SetActive(questionType == Face);
  skillIcon.SetActive(questionType == Skill);
  if (questionType == Words) optionText = std::string(text);
  if (questionType == Face) heroIcon = text;
  if (questionType == Skill) skillIcon = text;
  fitShow.SetActive(false);
  errorShow.SetActive(false);
}

void OptionItem::SetResult(bool isRight) {
  fitShow.SetActive(isRight);
  errorShow.SetActive(!isRight);
}

void CelebrationAnswerPage::DoOpen() {
  QXPage::DoOpen();
  On(&CelebrationAnswerPage::SCYearFunActivityQAFun);
  On(&CelebrationAnswerPage::SCYearFunActivityRiddleFun);
  ShowRedPoint(msg::RedPointType::YEAR_FUN_ACTIVITY, false);
  OpenQuestion(Params().GetOr(Parameter()));
}

void CelebrationAnswerPage::OpenQuestion(const Parameter& record) {
  enum { Riddle = 1, Choice };
  // Set before the branches, because both look up their row by it.
  questionId = record.questionId;
  // The two riddle texts are hidden first, as a choice question does not touch them; AskRiddle
  // turns one of them on again.
  tipsText.SetActive(false);
  overText.SetActive(false);
  if (record.type == Choice) SetQuestionData(record);
  if (record.type == Riddle) AskRiddle(record);
}

void CelebrationAnswerPage::AskRiddle(const Parameter& record) {
  const auto* row = tableYearFunActivityRiddleDao.GetById(questionId);
  problemText = std::string(FieldOr(row, &TableYearFunActivityRiddle::questionText, ""));
  const bool isOver = record.isOver == 1;
  tipsText.SetActive(!isOver);
  overText.SetActive(isOver);
  tipsText = T("RiddleTips");
  overText = T("RiddleOverTips");
  // A riddle that is over has nothing left to claim, so no request goes out.
  if (!isOver) Ask(msg::CSYearFunActivityRiddle{});
}

void CelebrationAnswerPage::SetQuestionData(const Parameter& record) {
  const auto* row = tableYearFunActivityQADao.GetById(questionId);
  if (!row) return Log::Error("there is no question {}", questionId);
  problemText = std::string(row->questionText);
  // Runs parallel to the answers: "0;1;0" makes the option with index 1 the right one.
  const auto right = text::Split(row->answerValue, ";");
  optionItem.Show(text::Split(row->answerText, ";"), [&](OptionItem& option, std::string_view answer, int index) {
    option.SetData(index, answer, row->questionType, {this, &CelebrationAnswerPage::OnClickOptionBtn});
    // A question still open stops here, with its buttons live and no option marked. One that is
    // over gets its buttons locked and the right answer shown.
    if (record.isOver != 1) return;
    option.HideBtn();
    const auto* value = At(right, index);
    if (value && *value == "1") option.SetResult(true);
  });
}

void CelebrationAnswerPage::OnClickOptionBtn(int index) {
  // Kept until the reply, which uses it to find the option to mark.
  answerId = index;
  Ask(msg::CSYearFunActivityQA{.questionId = questionId, .answerIndex = index});
}

void CelebrationAnswerPage::SCYearFunActivityQAFun(const msg::SCYearFunActivityQA& reply) {
  enum { Expired = -1, Wrong, Right };
  const int result = reply.result;
  const auto options = optionItem.Shown();
  // An expired question gets no mark, since the reply says nothing about whether the choice was
  // right.
  if (const auto chosen = At(options, answerId); chosen && result != Expired) chosen->SetResult(result == Right);
  if (result == Right) {
    SetParams(Parameter{.type = 2, .questionId = reply.questionId, .isOver = 1});  // as it is when it is opened again
    const auto* row = tableYearFunActivityQADao.GetById(reply.questionId);
    ShowReceived(CommonMethod::ParseItemBase(FieldOr(row, &TableYearFunActivityQA::yesReward, "")));
  } else if (result == Wrong || result == Expired) {
    const char* why = result == Wrong ? "AnswerResultError" : "QuestionPastDue";
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(T(why), TableType::TableTextFullContent);
  }
  // Results -1, 0 and 1 close the page; with another value it stays open and no message is shown.
  if (result >= Expired && result <= Right) Close();
}

void CelebrationAnswerPage::SCYearFunActivityRiddleFun(const msg::SCYearFunActivityRiddle& reply) {
  // An id of 0 or less brings no reward, and the page stays open with the riddle on it.
  if (reply.questionId <= 0) return;
  const auto* row = tableYearFunActivityRiddleDao.GetById(reply.questionId);
  ShowReceived(CommonMethod::ParseItemBase(FieldOr(row, &TableYearFunActivityRiddle::yesReward, "")));
  Close();
}

void CelebrationAnswerPage::OnClickDetailsBtn() { CommonMethod::OpenExplainPage(ExplainType::CelebrationAnswer); }
