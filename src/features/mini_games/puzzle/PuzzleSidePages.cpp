/*
 * Fills two lists beside the jigsaw: the bag of pieces and the tasks that give more of them. The
 * bag reads PuzzleData once when it opens and then only moves its selection. The task page works
 * in a circle with the server: it asks for the state, stores the answer in PuzzleData, sorts and
 * shows the rows, and sends a claim when a cell is pressed. The reply to a claim opens the reward
 * display, which is given a callback that asks for the state again.
 */
#include "features/mini_games/puzzle/PuzzleSidePages.h"

#include "features/mini_games/Events.h"
#include "features/mini_games/puzzle/GetPageParamForPuzzle.h"
#include "tables/ItemStrings.h"

static PageClass<PuzzleChipPage> puzzleChipPageEntry{"PuzzleChipPage", PopUp};
static PageClass<PuzzleTaskPage> puzzleTaskPageEntry{"PuzzleTaskPage"};

// --- the bag

void PuzzleChipCell::FillCell(int piece) {
  const auto& puzzle = PuzzleData::Instance();
  code = PuzzleData::CodeOf(piece);
  // The number shown counts spare copies, whereas the inactive mark depends on the whole amount,
  // so a piece with no spares is not marked as missing.
  num = puzzle.Spare(piece);
  inActiveIcon.SetActive(puzzle.Amount(piece) == 0);
}

void PuzzleChipPage::DoOpen() {
  QXPage::DoOpen();
  std::vector<int> order(PuzzleData::Pieces);
  std::ranges::copy(std::views::iota(0, PuzzleData::Pieces), order.begin());
  // Amounts are capped at 2, which leaves three groups: two or more, one, none. The stable sort
  // keeps the numbering within a group, so amounts 0, 3, 1, 5 for pieces 0 to 3 give the order 1,
  // 3, 2, 0.
  std::ranges::stable_sort(order, std::greater(),
                           [](int piece) { return std::min(PuzzleData::Instance().Amount(piece), 2); });
  content.Show(order, [this](PuzzleChipCell& cell, int piece, int place) {
    cell.FillCell(piece);
    // Binds the place in the sorted list and not the piece, since ClickPiece compares positions.
    cell.clicked = [this, place] { ClickPiece(place); };
  });
  ClickPiece(0);
}

void PuzzleChipPage::ClickPiece(int place) {
  const auto cells = content.Shown();
  // Goes through all the cells, so the earlier selection is cleared in the same pass.
  for (int i = 0; i < std::ssize(cells); ++i) cells[static_cast<size_t>(i)]->SetSelected(i == place);
}

// --- the tasks

void PuzzleTaskCell::SetTaskInfo(const TablePuzzleTask& task, Callback<void()> clickCallback) {
  const auto& puzzle = PuzzleData::Instance();
  onClaim = std::move(clickCallback);
  taskName = std::string(task.title);
  desc = text::Format(task.description, int{task.num});
  rewards = CommonMethod::ParseItemBase(task.reward);
  pieces = fmt::format("x{}", int{task.fragNum});
  pieces.SetActive(task.fragNum >= 1);
  jokers = fmt::format("x{}", int{task.anyFragNum});
  jokers.SetActive(task.anyFragNum >= 1);
  // Taken is tested first, so a claimed task doesn't show as ready even if it also counts as
  // finished.
  marks = puzzle.IsRewarded(task)   ? RewardState::Taken
          : puzzle.IsFinished(task) ? RewardState::Ready
                                    : RewardState::Locked;
}

void PuzzleTaskPage::DoOpen() {
  QXPage::DoOpen();
  // Both handlers are in place before the question is sent, so the answer finds them.
  On(&PuzzleTaskPage::UpdateTaskPanel);
  On(&PuzzleTaskPage::ShowRewardPanel);
  Ask(msg::CSPuzzleTaskInfo{});
}

std::vector<const TablePuzzleTask*> PuzzleTaskPage::SortTaskCells() {
  const auto rows = PuzzleRewardBlo::GetAllTablePuzzleTasks();
  std::vector<const TablePuzzleTask*> tasks(rows.begin(), rows.end());
  std::ranges::stable_sort(tasks, {}, [](const auto* task) {
    const auto& puzzle = PuzzleData::Instance();
    // Ready tasks come first, then unfinished ones, then those already claimed; equal ranks keep
    // the order of the table.
    return puzzle.IsRewarded(*task) ? 2 : puzzle.IsFinished(*task) ? 0 : 1;
  });
  return tasks;
}

void PuzzleTaskPage::UpdateTaskPanel(const msg::SCPuzzleTaskInfo& told) {
  // Must come before SortTaskCells and SetTaskInfo, which both read the progress back from
  // PuzzleData.
  PuzzleData::Instance().RecvSCPuzzleTaskInfo(told);
  content.Show(SortTaskCells(), [](PuzzleTaskCell& cell, const TablePuzzleTask* task) {
    // Copies the id alone, so the callback doesn't depend on the row pointer.
    cell.SetTaskInfo(*task, [id = task->id] { Ask(msg::CSPuzzleGetTaskReward{id}); });
  });
}

void PuzzleTaskPage::ShowRewardPanel(const msg::SCPuzzleGetTaskReward& reply) {
  const auto* task = Find(PuzzleRewardBlo::GetAllTablePuzzleTasks(), &TablePuzzleTask::id, int{reply.taskId});
  // An unknown task shows nothing and doesn't ask for the list again.
  if (!task) return;
  GetPageParamForPuzzle::Pieces got;
  for (const int piece : reply.fragIndexes) {
    // Merges repeats into counts in order of first appearance: 4, 7, 4 becomes 4 twice and 7 once.
    const auto known = std::ranges::find(got, piece, [](const auto& each) { return each.first; });
    if (known == got.end()) {
      got.emplace_back(piece, 1);
    } else {
      ++known->second;
    }
  }
  GetPageParamForPuzzle::Show(got, reply.anyFragNum, CommonMethod::ParseItemBase(task->reward),
                              [] { Ask(msg::CSPuzzleTaskInfo{}); });
}

void PuzzleTaskPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // Lets listeners catch up once the page is closed, as claims may have changed what the player
  // owns.
  EventManager::TriggerEvent(CommonEvent::ON_PUZZLEPAGE_UPDATE);
}
