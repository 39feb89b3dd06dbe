/*
 * Runs a book of chapters from server replies. Opening asks for the brief list, whose reply fills
 * the front sheet at once and shows the group of buttons around the current chapter. Choosing
 * another button or group only sends a question; the sheet turns when the chapter's own reply
 * arrives. Title, button and arrows all work from currentChapterInfo, which SetCurrentChapter
 * alone replaces. The main button either goes on with a task that is already held or accepts it
 * first, and then closes the page.
 */
#include "features/daily_voyage/adventure/PlotChallengePage.h"

#include "common/Sounds.h"
#include "data/activities/RoadToStrongData.h"
#include "features/tasks/ChosenTask.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskLogic.h"
#include "scene/LogicBotManager.h"
#include "startup/loading/Curtain.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/texts/ArabicToCHSParser.h"
#include "ui/tweens/UGUITweens.h"

static PageClass<PlotChallengePage> plotChallengePageEntry{"VoyageAdventurePage"};

namespace {
// What the button below the chapter says, and why it leads nowhere.
struct AdventureStep {
  ChapterState state;
  // A null refusal means that the button works; otherwise it is the key of the tip that a click
  // would give.
  const char *caption, *refusal = nullptr;
};
constexpr AdventureStep adventureSteps[] = {
    {ChapterState::canReceive, "Voyage_Adventer_Task_Can_Receive"},
    {ChapterState::canDo, "Voyage_Adventer_Task_Can_Do"},
    {ChapterState::finished, "Voyage_Adventer_Task_Finished", "The_Road_To_Strong_End"},
    {ChapterState::timeNotReached, "Voyage_Adventer_Task_Time_Not_Reached", "The_Road_To_Strong_End"},
    {ChapterState::previousNotFinished, "Voyage_Adventer_Task_Time_Not_Reached",
     "Voyage_Adventer_Previouse_Chapter_Not_Finished"},
};

// Gives null for a state that the table lacks, such as 0, so callers must test the result.
const AdventureStep* AdventureStepOf(int state) {
  const auto* step = std::ranges::find(adventureSteps, ChapterState(state), &AdventureStep::state);
  return step == std::end(adventureSteps) ? nullptr : step;
}
}

void PlotChallengePage::OnCreate() {
  for (const auto& item : chaptItem) item->itemClickAction = {this, &PlotChallengePage::OnChapterItemClick};
  chapterDetailInfo_Front->node.rect->SetPivot({0, 0.5f});  // the spine, towards which it folds
}

void PlotChallengePage::DoOpen() {
  QXPage::DoOpen();
  preventClick.SetActive(false);  // it may have been left in the middle of a turn
  UGUITweenAlpha::Begin(*itemsAnimator, 0, 1);
  // Zero durations put things back at once: a turn or a change of group that was cut short may
  // have left the sheet folded or the buttons faded.
  UGUITweenScale::Begin(chapterDetailInfo_Front->node, 0, Vec3::one);
  // Both handlers are registered before the question goes out, so that its reply finds them.
  On(&PlotChallengePage::OnReceiveAdventureBreifMsg);
  On(&PlotChallengePage::OnReceiveAdventureMsg);
  Ask(msg::CSGetTimeLimitAdventureInfo{});
}

void PlotChallengePage::OnReceiveAdventureBreifMsg(const msg::SCGetTimeLimitAdventureInfo& reply) {
  // Stored before anything is drawn, because IconOf, HasChapter and ShowGroup all read this list.
  chpaterBreifInfoList = reply.chapterBreifs;
  if (!reply.currentChapterInfo || !SetCurrentChapter(reply.currentChapterInfo)) return;
  chapterDetailInfo_Front->InitChapterDetail(*currentChapterInfo, IconOf(ChapterId()));
  ShowGroup(ChapterId());
}

void PlotChallengePage::OnReceiveAdventureMsg(const msg::SCTimeLimitAdventureChapter& reply) {
  if (!SetCurrentChapter(reply.chapterInfo)) return;
  // Two turns at once would move the same sheets, so the older one is stopped. The new one raises
  // preventClick again and lowers it at its end.
  turning.Stop();
  turning = Run(TurnPage());
}

// On false the former chapter stays current and both handlers stop. On true the title and the
// button already tell of the new chapter, before its sheet has turned.
bool PlotChallengePage::SetCurrentChapter(const msg::Ref<msg::AdventureChapterInfo>& chapter) {
  if (!chapter || !chapter->breif) return Log::Error("服务器消息不能为空"), false;
  currentChapterInfo = chapter;
  curChaptTitle = "Chapter " + ArabicToCHSParser::ParseInt(ChapterId());
  InitCurAcceptGotoBtn();
  return true;
}

std::string PlotChallengePage::IconOf(int chapterId) const {
  const auto chapter = Find(chpaterBreifInfoList, &msg::AdventureChapterBreif::chapterId, chapterId);
  return chapter ? std::string(chapter->picture) : "hero_2d_1001";
}

// The two states without a refusal enable the button and its particles, and the other three
// disable both. An unknown state leaves them as they were.
void PlotChallengePage::InitCurAcceptGotoBtn() {
  const AdventureStep* step = AdventureStepOf(currentChapterInfo->breif->state);
  if (!step) return;
  acceptGotoBtn = T(step->caption);
  acceptGotoBtn->SetInteractable(!step->refusal);
  acceptGoToBtnParticle.SetActive(!step->refusal);
}

// The old sheet folds towards the spine, and the new one lies below it.
Routine PlotChallengePage::TurnPage() {
  Node& front = chapterDetailInfo_Front->node;
  preventClick.SetActive(true);
  chapterDetailInfo_Back.SetActive(true);
  // The back sheet gets the new chapter first, while the front still shows the old one, so the
  // fold uncovers the new text.
  chapterDetailInfo_Back->InitChapterDetail(*currentChapterInfo, IconOf(ChapterId()));
  CommonMethod::PlayUIAudio(turnPageSoundName);
  UGUITweenScale::Begin(front, 0.4f, {0, 1, 1});
  co_await Seconds(0.4f);
  // The front has no width now, so its text can change unseen. It then snaps open over a back
  // sheet with the same content, which can be hidden without a visible jump.
  chapterDetailInfo_Front->InitChapterDetail(*currentChapterInfo, IconOf(ChapterId()));
  co_await Seconds(0.1f);
  UGUITweenScale::Begin(front, 0, Vec3::one);
  chapterDetailInfo_Back.SetActive(false);
  preventClick.SetActive(false);
}

// The chapters.

void PlotChallengePage::ShowGroup(int chapterId) {
  // Chapter 10 gives (10 - 1) / 7 * 7 + 1 = 8, so seven entries are dropped and the buttons begin
  // with chapter 8. This relies on the list being in chapter order without gaps.
  const int start = GroupStart(chapterId);
  chaptItem.Show(chpaterBreifInfoList | std::views::drop(std::max(start - 1, 0)),
                 [](PlotChallengePageItem& item, const auto& chapter) { item.InitItem(*chapter); });
  // With 16 chapters and a start of 8, chapters 1 and 15 exist and both arrows show; with a start
  // of 15, chapter 22 does not, and the right one hides.
  leftArrow.SetActive(HasChapter(start - Group_Count));
  rightArrow.SetActive(HasChapter(start + Group_Count));
  for (const auto& item : chaptItem) {
    if (item->ChapterId() == chapterId) ChooseItem(*item);
  }
}

void PlotChallengePage::ChooseItem(const PlotChallengePageItem& chosen) {
  for (const auto& item : chaptItem) item->SetHighLighten(item == &chosen);
  // The effect is made once; later choices only hang the same node on another button, keeping its
  // local placement.
  if (selectEffect) return selectEffect->SetParent(&chosen.ParticleTransform(), Keep::Local);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_juqingtiaozhan_yebian, &chosen.ParticleTransform(),
                                       [this](Node& effect) { selectEffect = effect; });
}

// The arrows pass the first chapter of a neighbouring group: from chapter 10, 15 or 1. The range
// is tested before clicks are blocked, so an early return can't leave them blocked. Each wait is
// 0.1 seconds longer than its fade, which lets the fade end before the buttons change or clicks
// return.
Routine PlotChallengePage::ChangeGroup(int chapterId) {
  if (!HasChapter(chapterId)) co_return;
  preventClick.SetActive(true);
  UGUITweenAlpha::Begin(*itemsAnimator, 0.4f, 0);
  co_await Seconds(0.5f);
  ShowGroup(chapterId);
  RefreshRightPart(chapterId);
  UGUITweenAlpha::Begin(*itemsAnimator, 0.5f, 1);
  co_await Seconds(0.6f);
  preventClick.SetActive(false);
}

// The button lights up before the server has answered; AskChapter takes that back if the answer is
// a refusal.
void PlotChallengePage::OnChapterItemClick(PlotChallengePageItem& item) {
  ChooseItem(item);
  RefreshRightPart(item.ChapterId());
}

// Asks nothing for the chapter that is already shown, nor before a first chapter has arrived.
void PlotChallengePage::RefreshRightPart(int chapterId) {
  if (currentChapterInfo && chapterId != ChapterId()) Run(AskChapter(chapterId));
}

// A refusal leaves the chapter that the sheet tells of, and its button among the others.
Routine PlotChallengePage::AskChapter(int chapterId) {
  // Success needs nothing here, since OnReceiveAdventureMsg turns the sheet. Going back to the old
  // group also keeps the buttons in step with the arrows, which count from ChapterId().
  if (!co_await Ask(msg::CSTimeLimitAdventureChapter{.chapterId = chapterId})) ShowGroup(ChapterId());
}

// The task.

void PlotChallengePage::OnAcceptGotoClick() {
  if (!currentChapterInfo || ChosenTask::IsHeldBack()) return;
  LogicBotManager::breakDownBotting();
  const AdventureStep* step = AdventureStepOf(currentChapterInfo->breif->state);
  if (step && step->refusal) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip(step->refusal);
  const int taskId = currentChapterInfo->breif->taskId;
  const TaskLocal* task = TaskData::Instance().GetTask(taskId);
  // A task of this kind that is already held needs no accepting; otherwise the server is asked
  // first.
  if (task && task->taskType == msg::TaskType::TIMELIMIT_ADVENTURE) return GoOnWithTask(taskId);
  Run(AcceptTask(*currentChapterInfo->breif));
}

// Takes the chapter by value, because currentChapterInfo may be replaced while the routine waits.
Routine PlotChallengePage::AcceptTask(msg::AdventureChapterBreif chapter) {
  if (!co_await Ask(msg::CSAcceptAdventureTask{.taskId = chapter.taskId})) co_return;
  co_await Seconds(0.5f);  // the task comes in a list of its own
  Data<RoadToStrongData>().SetCurAdventChapt(chapter.chapterId);
  GoOnWithTask(chapter.taskId);
}

void PlotChallengePage::GoOnWithTask(int taskId) {
  // Looked up afresh, as AcceptTask gets here after a wait in which the task should have come.
  // Without it nothing is started, but the page still closes.
  const TaskLocal* task = TaskData::Instance().GetTask(taskId);
  if (task) TaskLogic::Instance().AutoCompleteTask(*task);
  Close();
  PageManager::Instance().CloseNormalUIs();
}

void PlotChallengePage::ClosePlotPage() { Run(BehindCurtain(0.4f, {this, &PlotChallengePage::Close})); }
