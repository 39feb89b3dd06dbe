/*
 * Shows one strategy note with its likes and comments, and lets it be edited where the parameter
 * allows. DoOpen takes the note and subscribes to like and comment replies, then ShowPage plays
 * the opening and SetData fills the page. curStrategyInfo holds the saved state: Save updates it
 * after the server agrees, and Leave compares the fields with it. SetMode switches between reading
 * and writing.
 */
#include "features/union/strategies/RaidersDetailPage.h"

#include "data/common/Texts.h"
#include "data/union/UnionData.h"
#include "features/union/strategies/StrongerRaidersPage.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<RaidersDetailPage> raidersDetailPageEntry{"RaidersDetailPage", SleepingPopUp};

static void TipOf(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

RaidersDetailPage::Parameter RaidersDetailPage::Sample() {
  const msg::UnionTRStrategyInfo note{.strategId = 1,
                                      .title = "Hold the bow",
                                      .strategyContent = "Let them come to you. The second wave is always tired.",
                                      .likeNum = 7,
                                      .leaveMsgs = {msg::UnionTRStrategyLeaveMsg{.leaveMessageId = 1,
                                                                                 .leaveContent = "It works!",
                                                                                 .likeNum = 2,
                                                                                 .nickName = "Gull",
                                                                                 .leaveTime = 1'700'000'000'000}}};
  return {.isEdit = true, .obj = msg::SCLookUnionTRStrategy{.strategId = 1, .info = note}};
}

void RaidersDetailPage::OnCreate() {
  inputContent->SetLimit(TableConfig::maxRaidersCommentSize);
  inputContent->onChange.Add({this, &RaidersDetailPage::OnValueChanged});
}

void RaidersDetailPage::DoOpen() {
  QXPage::DoOpen();
  // Clears any comment left from an earlier opening, along with its note id.
  leaveMsgPanel->Hide();
  const auto note = Param<RaidersParam>().obj;
  // Without a note there is nothing to show, and the handlers below rely on curStrategyInfo being
  // set.
  if (!note || !note->info) return Close();
  curStrategyInfo = note->info;
  On([this](const msg::SCLikeUnionTRStrategy& reply) { ShowLike(reply); });
  On([this](const msg::SCCommentUnionTRStrategy& reply) { ShowComment(reply); });
  Run(ShowPage());
}

// The book opens first.
Routine RaidersDetailPage::ShowPage() {
  // The panels stay hidden until the delay is over, so old contents don't show through the opening
  // effect.
  pagePanels.SetActive(false);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_DailyTaskDetailOpen, openEffect);
  co_await Seconds{showPageDelay};
  pagePanels.SetActive(true);
  SetData();
}

void RaidersDetailPage::SetData() {
  const auto& note = *curStrategyInfo;
  const bool isEdit = Param<RaidersParam>().isEdit, isBlank = note.title.empty() && note.strategyContent.empty();
  // A blank note can only be the start of a new one, so a reader who may not edit has nothing to
  // see.
  if (isBlank && !isEdit) return Close();
  likeText = note.likeNum;
  inputTitle = std::string(note.title);
  inputContent = std::string(note.strategyContent);
  editBtn.SetActive(isEdit);
  // The fields are filled before this, because SetMode draws the counter from the content. A blank
  // note opens ready for writing.
  SetMode(isBlank ? Mode::Writing : Mode::Reading);
  leaveMsgs = note.leaveMsgs;
  // Newest first; comments of the same time keep the order they came in.
  std::ranges::stable_sort(leaveMsgs, std::greater(), [](const auto& comment) { return comment->leaveTime; });
  ShowComments();
}

// Fields, the save button and the counter go with writing; otherBtn and leaveMsgBtn go with
// reading. editBtn is left alone, as it depends on the right to edit.
void RaidersDetailPage::SetMode(Mode mode) {
  const bool isWriting = mode == Mode::Writing;
  for (const auto* input : {&inputTitle, &inputContent}) (*input)->SetInteractable(isWriting);
  saveBtn.SetActive(isWriting);
  valueText.SetActive(isWriting);
  otherBtn.SetActive(!isWriting);
  leaveMsgBtn.SetActive(!isWriting);
  OnValueChanged(inputContent->GetText());
}

void RaidersDetailPage::OnValueChanged(const std::string& written) {
  valueText = fmt::format("{}/{}", CommonMethod::GetStrBytesLength(written), TableConfig::maxRaidersCommentSize);
}

Routine RaidersDetailPage::Save() {
  // Copies, because the fields could change during the wait; what was sent is then exactly what is
  // kept.
  const std::string title = inputTitle->GetText(), content = inputContent->GetText();
  if (title.empty()) co_return TipOf("TitleEmpty");
  if (content.empty()) co_return TipOf("CommentEmpty");
  if (CommonMethod::GetStrBytesLength(content) > TableConfig::maxRaidersCommentSize) co_return TipOf("EditContenMore");
  const int id = curStrategyInfo->strategId;
  const auto reply = co_await Ask(msg::CSSaveUnionTRStrategy{
      .unionId = Data<UnionData>().unionId,
      .strategId = id,
      .info = msg::UnionTRStrategyInfo{.strategId = id, .title = title, .strategyContent = content}});
  // On failure the page stays in writing mode with the text in place, and the saved note is
  // unchanged.
  if (!reply) co_return;
  curStrategyInfo->title = title;
  curStrategyInfo->strategyContent = content;
  TipOf("SaveSuccess");
  SetMode(Mode::Reading);
  // The list page may not be open; if it is, it gets the new title for this id.
  if (auto* shelf = PageManager::Instance().GetPage<StrongerRaidersPage>()) shelf->Refresh(id, title);
}

// --- what others think of it

void RaidersDetailPage::LikeBtn() {
  // Notes and comments share one request, and this id stands for the note in both the request and
  // the reply.
  constexpr int64_t theNoteItself = -1;
  LikeComment(theNoteItself);
}

void RaidersDetailPage::LikeComment(int64_t leaveMessageId) {
  Ask(msg::CSLikeUnionTRStrategy{
      .unionId = Data<UnionData>().unionId, .strategId = curStrategyInfo->strategId, .leaveMessageId = leaveMessageId});
}

void RaidersDetailPage::ShowLike(const msg::SCLikeUnionTRStrategy& reply) {
  const bool isLiked = reply.likeOrCancelLike == 1;
  // A value other than 1 counts as taking the like back: 7 likes become 8 or 6.
  const int change = isLiked ? 1 : -1;
  // Stays false when the reply names neither the note nor a shown comment, and then no tip
  // appears.
  bool isKnown = reply.leaveMessageId == -1;
  if (isKnown) {
    curStrategyInfo->likeNum = curStrategyInfo->likeNum + change;
    likeText = curStrategyInfo->likeNum;
    Run(RestLikeButton());
  }
  for (LeaveMessageCell* cell : leaveMessage.Shown()) {
    if (cell->Id() != reply.leaveMessageId) continue;
    cell->AddLike(change);
    isKnown = true;
  }
  if (isKnown) TipOf(isLiked ? "LikeTip" : "CancelLike");
}

// Blocks the button for a fifth of a second after a like on the note, to slow down repeated
// clicks.
Routine RaidersDetailPage::RestLikeButton() {
  likeBtn->SetInteractable(false);
  co_await Seconds{0.2f};
  likeBtn->SetInteractable(true);
}

void RaidersDetailPage::ShowComments() {
  leaveMessage.Show(leaveMsgs, [this](LeaveMessageCell& cell, const auto& comment) {
    // The cell passes its own id to LikeComment, so one handler serves all comments.
    cell.InitMsg(comment, {this, &RaidersDetailPage::LikeComment});
  });
}

void RaidersDetailPage::ShowLeaveMsgPanel() { leaveMsgPanel->Show(curStrategyInfo->strategId); }

void RaidersDetailPage::ShowComment(const msg::SCCommentUnionTRStrategy& reply) {
  TipOf("SendCommentSuccess");
  leaveMsgPanel->Hide();
  // A reply may come without the comment itself; the list is then drawn as it was.
  if (reply.msg) leaveMsgs.push_back(reply.msg);
  ShowComments();
}

Routine RaidersDetailPage::Leave() {
  const auto& saved = *curStrategyInfo;
  // A note saved without a title or content closes with no question.
  const bool wasWritten = !saved.title.empty() && !saved.strategyContent.empty();
  const bool isChanged = inputTitle->GetText() != saved.title || inputContent->GetText() != saved.strategyContent;
  const MessageBox question{.title = T("Tip"), .content = T("SaveContent"), .boxType = BoxType::TwoButtom};
  // The order matters: the question appears only if a written note has been changed. Refusing it
  // closes the page without saving, and agreeing goes on to SaveEditContent.
  if (!wasWritten || !isChanged || !co_await Confirm(question)) co_return Close();
  SaveEditContent();
}
