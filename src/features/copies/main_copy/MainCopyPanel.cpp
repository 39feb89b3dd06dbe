/*
 * Asks for the raid info when the tab is shown, turns the wheel to a chapter and fills the rest
 * from what the wheel reports. The reply yields a start and a target; once the wheel selects one,
 * RefreshSelection sets chapter and difficulty and rebuilds the section tabs, whose callback leads
 * to RefreshSectionInfo and so to the book. Presses on a chapter or a difficulty join the same
 * path through OpenInterruptedCall. The choices are kept in Memory(), from which the next move
 * starts.
 */
#include "features/copies/main_copy/MainCopyPanel.h"

#include "common/Formations.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/progress/ChapterData.h"
#include "engine/device/Preferences.h"
#include "features/bag/ExtraAttempts.h"
#include "features/copies/Events.h"
#include "features/copies/main_copy/CopyChapterSectionInfo.h"
#include "features/team/targets/TargetTabData.h"
#include "features/team/TeamTools.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/raid.h"
#include "tables/TableConfig.h"
#include "ui/MessageBoxManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<MainCopyPanel> mainCopyPanelEntry{"MainCopyPanel"};

static auto& Memory() { return Root().choices; }
// Pages count from 0 and chapter ids from 1: page 0 is chapter 1.
static RoleChapters::Chapter ChapterAt(int page) { return Role().GetChapter(page + 1, msg::ChapterType::MAINLINE); }

void MainCopyPanel::OnCreate() {
  // One test is shared by the difficulty buttons, the section tabs and, through RefreshSection,
  // the cards in the book.
  const Callback<bool()> isBusy = [this] { return autoFlip->GetIsFlipping() || dragRoll->IsTurning(); };
  hardModeSelect->isBusy = huaSelectCenter->isBusy = isBusy;
  hardModeSelect->selectAction = {this, &MainCopyPanel::HardModeSelect};
  huaSelectCenter->clickAction = {this, &MainCopyPanel::RefreshSectionInfo};
  dragRoll->UpdateCell = {this, &MainCopyPanel::UpdateChapter};
  dragRoll->SelectCell = {this, &MainCopyPanel::RefreshSelection};
  dragRoll->EffectPlay = {this, &MainCopyPanel::EffectPlay};
  dragRoll->UpdateChapterTitle = {this, &MainCopyPanel::UpdateChapterTitle};
  // A chapter reached by hand opens at its first section, in the difficulty already chosen.
  dragRoll->StatusOf = [](int page) { return Status::Of(page + 1, Difficulty(Memory().curDifficulty), 0); };
}

void MainCopyPanel::OnShowTab() {
  isCovered = false;
  On(CommonEvent::ON_SweepRaid_ChapterItemClick, &MainCopyPanel::OnChapterItemClick);
  On(CommonEvent::ON_SweepRaid_ChapterStarRewardRefresh, [this] { sweepStarPanel->OpenPanel(_curDifficultyP, true); });
  On([this](const msg::SCGetRaidInfo&) { SCGetRaidInfoHandle(); });
  On([this](const msg::SCSweepRaidBuy&) { RefreshFightTimes(); });
  On([this](const msg::SCSweepRaidStartRewardInfo&) {
    if (!isCovered) sweepStarPanel->OpenPanel(_curDifficultyP, false);
  });
  // The handlers are registered before the request goes out; its reply is what builds the wheel.
  Tell(msg::CSGetRaidInfo{});
}

void MainCopyPanel::ReShowTab() {
  if (openParam.isParamOpenPanel) Tell(msg::CSGetRaidInfo{});
  RefreshFightTimes();
}

void MainCopyPanel::OnRemoveCoverPage() {
  isCovered = false;
  RefreshFightTimes();
}

void MainCopyPanel::CloseTab() {
  SubContentBase::CloseTab();
  StopAll();
  ThePreferences().Set("RiadSweep_ChapterIndex", Memory().chapterShowIndex);
  ThePreferences().Set("RiadSweep_DiffIndex", Memory().curDifficulty);
  ThePreferences().Set("RiadSweep_SectionIndex", Memory().sectionIndex);
}

// Where it goes.

void MainCopyPanel::SCGetRaidInfoHandle() {
  StopAll();
  // Has to come before CreateChilds: it may clear isFirstPassChapter, which the cells read there
  // to decide whether they are dark.
  const Move move = GetDragRollInitData(CopyPlace::Choose(openParam));
  dragRoll->CreateChilds(TableConfig::SweepOpenChapterCunt);
  setting = Run(OpenTargetChapter(move));
  Tell(msg::CSSweepRaidStartRewardInfo{});
}

void MainCopyPanel::ComeToRest() {
  // Settling during the opening or a turn would replace that turn, and its target would never be
  // selected.
  if (setting.Done() && !dragRoll->IsTurning()) dragRoll->ComeToRest();
}

// From where the player last was. A section that was just won is celebrated once.
MainCopyPanel::Move MainCopyPanel::GetDragRollInitData(const CopyPlace& place) {
  const auto& memory = Memory();
  const auto from = Role().GetChapter(memory.chapterShowIndex), to = Role().GetChapter(place.chapter);
  // The section remembered from the last visit is taken as the one just fought. If its chapter or
  // the section itself is not found, nothing counts as won.
  const auto fought = from ? from->GetSweepSectionData(Difficulty(memory.curDifficulty), memory.sectionIndex) : nullptr;
  Move move{.start = Status::Of(memory.chapterShowIndex, Difficulty(memory.curDifficulty), memory.sectionIndex),
            .target = Status::Of(place.chapter, place.diff, place.section),
            .passesSection = fought && std::exchange(fought->isPassSection, false),
            .opensChapter = to && to->isFirstPassChapter,
            .isFirstOpen = place.isFirstOpen};
  // With 4 open sections the start shows 3 tabs, and the target then shows 4 with the last one
  // sliding in.
  if (move.passesSection && !move.opensChapter) --move.start.sectionBtnCount;  // the new one slides in later
  if (move.opensChapter && !move.isFirstOpen) to->isFirstPassChapter = false;  // nothing more will greet it
  move.target.needTween = move.target.isTriggerTween = move.passesSection;
  return move;
}

Routine MainCopyPanel::OpenTargetChapter(Move move) {
  // These names refer into `move`, which is taken by value so that it lives in the routine across
  // the wait below.
  auto& [start, target, passesSection, opensChapter, isFirstOpen] = move;
  const bool celebrates = opensChapter && isFirstOpen;
  EventManager::TriggerEvent(CommonEvent::ON_SweepRaid_ChapterFisrtOpenEffectStart);
  if (celebrates && passesSection) {  // the new chapter stands there before the wheel swings to it
    // The copy is made before the target's flags are cleared: the start keeps needTween, so the
    // new tab slides in right away, and the target does not slide it in again after the swing.
    start = target;
    start.isTriggerTween = false;
    target.needTween = target.isTriggerTween = false;
  }
  dragRoll->UpdateSelectInfoDirectore(start);
  co_await Seconds(0.08f);
  // After a win the wheel swings to a chapter that is to be greeted, or to a different one that
  // needs no greeting. Without a win, or for the next section of the same chapter, it takes the
  // smooth turn.
  const bool swings = passesSection && (celebrates || (!opensChapter && start.initPageNumbe != target.initPageNumbe));
  if (swings) {
    dragRoll->UpdateOneStatusByInteral(target, celebrates);
  } else {
    dragRoll->UpdateOneStatusByTween(target, celebrates);
  }
}

void MainCopyPanel::OpenInterruptedCall(int chapterId, int section) {
  EventManager::TriggerEvent(CommonEvent::ON_SweepRaid_ChapterFisrtOpenEffectStart);
  Status target = Status::Of(chapterId, Difficulty(Memory().curDifficulty), section);
  // With the default settings this lowers the speed of the approach from 7 to 4.2.
  target.isClickMove = true;
  dragRoll->UpdateOneStatusByTween(target, false);
}

void MainCopyPanel::OnChapterItemClick(int chapterIndex, int section) {
  if (chapterIndex >= 1 && chapterIndex != Memory().chapterShowIndex) OpenInterruptedCall(chapterIndex, section);
}

void MainCopyPanel::HardModeSelect(Difficulty mode) {
  if (mode == _curDifficultyP || !_curChapter) return;
  // Comes first because OpenInterruptedCall takes the difficulty from Memory(), which is written
  // here.
  SetDiffcultyStatus(mode);
  // If the chapter in the middle is not open at this difficulty, the wheel goes to the chapter
  // that owns the section found here; if none is found, it stays where it is.
  if (!_curChapter->GetSweepSectionChapterIsOpen(mode)) {
    const auto nearest = Role().GetNearstSectionHardSelect(mode);
    if (nearest && nearest->GetOwnChapter()) _curChapter = Role().GetChapter(nearest->GetOwnChapter()->chapterId);
  }
  OpenInterruptedCall(_curChapter->chapterId, 0);
}

// What it shows there.

void MainCopyPanel::RefreshSelection(const Status& status) {
  Memory().chapterShowIndex = status.initPageNumbe + 1;
  const auto chapter = ChapterAt(status.initPageNumbe);
  if (!chapter) return;
  _curChapter = chapter;
  RefreshMainPanel();
  hardModeSelect->SwitchAndNoCallback(status.hardMode);
  // Has to precede RefreshButton, whose callback may run at once and ends in RefreshSectionInfo,
  // which reads _curDifficultyP.
  SetDiffcultyStatus(status.hardMode);
  // The callback holds its own copy of the status, since with a new section it runs only after the
  // half second in which the tab slides in.
  huaSelectCenter->RefreshButton(*chapter, status.hardMode, status.sectionBtnCount, status.needTween, [this, status] {
    huaSelectCenter->ClickButton(status.section, status.isTriggerTween);
  });
}

void MainCopyPanel::RefreshMainPanel() {
  chapterNumber = _curChapter->showIndex;
  ChapterName = std::string(_curChapter->chapterName);
  RefreshFightTimes();
  bgImage->SetTextureType(TextureType::BG_PICTURE);
  // Changing the difficulty within a chapter keeps its picture, and leaving here spares it another
  // fade from nothing.
  if (bgImage->TextureName() == _curChapter->chapterBgIcon) return;
  bgImage = _curChapter->chapterBgIcon;
  Tweener::Begin<UGUITweenAlpha>(bgImage->node, 0.f, 1.f, 0.4f, 0, EaseMethod::Linear, Tweener::Style::Once);
}

void MainCopyPanel::SetDiffcultyStatus(Difficulty diff) {
  // The field is set before the cells are refreshed, because UpdateChapter reads it to tell which
  // of them are open. Memory() is written even if nothing changes, while the tint and the cells
  // are redone only on a change.
  const bool changes = std::exchange(_curDifficultyP, diff) != diff;
  Memory().curDifficulty = diff;
  if (!changes) return;
  HardEffect(diff == Difficulty::HARD);
  dragRoll->RefreshChapterItem();
}

void MainCopyPanel::HardEffect(bool isHard) {
  constexpr Color embers{1, 0.72f, 0.66f, 1};
  UGUITweenColor::Begin(bgImage->node, 0.4f, isHard ? embers : Color::white);
  hardEffect.SetActive(isHard);
  hardDisappear.SetActive(!isHard);
  if (!isHard) {
    Tweener::Begin<UGUITweenAlpha>(*hardDisappear, 1.f, 0.f, 0.6f, 0, EaseMethod::Linear, Tweener::Style::Once);
  }
  sweepStarPanel->PlayDownToUpTween(_curDifficultyP);
}

void MainCopyPanel::RefreshSectionInfo(int index, bool isTriggerTween) {
  Memory().sectionIndex = index;
  const std::pair shown{_curChapter->chapterId, _curDifficultyP};
  // Another section of the same chapter and difficulty only turns leaves; a change of either
  // rebuilds the book first. bookOf is empty at the beginning, which counts as a change.
  const bool isChangeChapter = bookOf != shown;
  if (isChangeChapter) InitBook();
  bookOf = shown;
  autoFlip->OnePageFlipLeftPage(index, isTriggerTween, false, isChangeChapter);
  if (Node* page = book->GetCurrentChapterSection()) RefreshSection(*page, book->currentPage);  // its stars may be new
}

void MainCopyPanel::InitBook() {
  book.SetActive(true);
  book->PagesAre<CopyChapterSectionInfo>();
  book->pageCount =
      std::max(_curChapter->GetChapterSectionCount(), _curChapter->GetChapterSectionCount(_curDifficultyP));
  book->UpdateItem = {this, &MainCopyPanel::RefreshSection};
  book->InitPages();
  book->currentPage = 0;
  book->StartInitData();
}

void MainCopyPanel::RefreshSection(Node& page, int index) {
  auto& card = page.GetOrAdd<CopyChapterSectionInfo>();
  // The callbacks are set on each fill, so a card that was just added and one that was already on
  // the page end up alike.
  card.isBusy = huaSelectCenter->isBusy;
  card.addTimes = {this, &MainCopyPanel::AddTimes};
  card.Refresh(_curChapter->GetSweepSectionData(_curDifficultyP, index));
}

void MainCopyPanel::UpdateChapter(RollCellData& cell, int page) {
  // A page without a chapter passes null on, and the cell then hides its picture.
  const auto chapter = ChapterAt(page);
  cell.Open(chapter && chapter->GetSweepSectionChapterIsOpen(_curDifficultyP), chapter);
}

// The other chapters that have opened shine with it.
void MainCopyPanel::EffectPlay(RollCellData& cell) {
  // The mark is set before the event goes out, because this cell hears the event too: it finds
  // itself marked and does not shine a second time.
  cell.MarkOpened(_curDifficultyP);
  cell.OpenPassChapterEffect();
  EventManager::TriggerEvent(CommonEvent::ON_DailyActivityPlayEffect, _curDifficultyP);
}

// Keeps the title in step with the wheel while it turns; _curChapter and the book follow only when
// a chapter is selected.
void MainCopyPanel::UpdateChapterTitle(int page) {
  const auto chapter = ChapterAt(page);
  if (!chapter) return Log::Error("the wheel shows a chapter {}, and the tables have none", page + 1);
  chapterNumber = chapter->showIndex;
  ChapterName = std::string(chapter->chapterName);
}

// Fights and company.

void MainCopyPanel::RefreshFightTimes() {
  // Replies and the return from a covering page can come before the first selection, when there is
  // no chapter to count for.
  if (!_curChapter) return;
  leftTimeLabel = fmt::format("{}/{}", _curChapter->curTimes, _curChapter->maxFightTimes);
  Node* page = book->GetCurrentChapterSection();
  if (auto* card = page ? page->Get<CopyChapterSectionInfo>() : nullptr) card->RefreshTimes();
}

void MainCopyPanel::BuyChallengeTime() {
  if (!_curChapter) return;
  if (_curChapter->curTimes >= TableConfig::SweepRaidFightCountLimit) {
    MessageBoxManager::CreateMessageBox({.title = T("Tip"), .content = T("Arean_chgCount")});
    return;
  }
  CommonMethod::BuyChallengeCount(std::to_string(TableConfig::sweepChallengeIndex), {this, &MainCopyPanel::AddTimes},
                                  msg::TimesType::SWEEP_RAID_TIMES);
}

void MainCopyPanel::AddTimes(int count) {
  // The player's data changes first, since the label and the card are redrawn from it.
  Role().AddChapterTimes(count);
  RefreshFightTimes();
}

void MainCopyPanel::ClickFormation() { CommonMethod::OpenSelfChooseFormationPage(); }

void MainCopyPanel::ClickUnionSupport() {
  const auto& switches = SwitchManager::Instance();
  // The switch is tested before anything else. After it, a player with a team goes to the team
  // page, and one without looks for a team for the remembered chapter.
  if (!switches.GetSwitchStates("Team")) return switches.SwitchConditionLimitPopTip(ModuleSwitchType::Switch_Team);
  if (TeamTools::PlayerIsInTeam()) return OpenPage("TeamPage");
  TeamTools::OpenSwiftTeam(TeamTargetType::MainCopy, Memory().chapterShowIndex);
}

template ClassInfo& ClassInfo::Of<MainCopyPanel>();
