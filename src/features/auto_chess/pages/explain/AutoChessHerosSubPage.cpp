/*
 * Lists all pieces by rarity, narrows them by three filters and opens a detail panel for a pressed
 * group or skill. AllPieces turns the table rows into small records, each filter change picks from
 * those, and the rows of the scroll view read the outcome by index. At most one icon is marked at
 * a time, and while it is, the list can't be scrolled.
 */
#include "features/auto_chess/pages/explain/AutoChessHerosSubPage.h"

#include "queries/AutoChessBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/SubContentTabPage.h"

// The page has nothing of its own but its tabs, of which this is the first.
static PageClass<SubContentTabPage> chessExplainPageEntry{"Chess_ExplainPage"};
static Class<AutoChessHerosSubPage> autoChessHerosSubPageEntry{"AutoChessHerosSubPage"};

static std::vector<AutoChessHeroQueryData> AllPieces() {
  std::vector<AutoChessHeroQueryData> pieces;
  for (const auto* row : AutoChessBlo::GetAllChessHeros() | std::views::reverse) {
    AutoChessHeroQueryData piece{.heroId = row->heroId, .chessId = row->chessId, .rare = row->rare};
    for (const int id : AutoChessBlo::ParseGroups(row->acHeroGroups)) {
      const auto* group = AutoChessBlo::GetGroup(id);
      if (!group) continue;
      piece.groupId.push_back(id);
      // The filters compare the group's type number, not its id, so that is what is kept for camps
      // and jobs.
      if (group->groupType == 0) piece.camps.push_back(group->type);
      if (group->groupType == 1) piece.jobs.push_back(group->type);
    }
    pieces.push_back(std::move(piece));
  }
  // The sort is stable, so pieces of equal rarity keep the reversed table order: A(3), B(5), C(3)
  // becomes B, C, A.
  std::ranges::stable_sort(pieces, std::greater(), &AutoChessHeroQueryData::rare);
  return pieces;
}

void AutoChessHerosSubPage::OnCreate() {
  std::vector<Dropdown::Option> rares{{T("ACExplainPageHeroSubPageAllRare"), {}}};
  std::vector<Dropdown::Option> camps{{T("ACExplainPageHeroSubPageAllCamps"), {}}};
  std::vector<Dropdown::Option> jobs{{T("ACExplainPageHeroSubPageAllJobs"), {}}};
  // QueryByFilter takes the option's position as the rarity, so the rows have to come in the order
  // 1, 2, 3 and on. Camps and jobs below depend on their type numbers in the same way.
  for (const auto* row : tableAutoChessHeroRareDao) rares.push_back({std::string(row->rareDesc), {}});
  for (const auto* group : AutoChessBlo::GetAllGroups()) {
    if (group->groupType == 0) {
      camps.push_back({std::string(group->groupDesc), {}});
    } else if (group->groupType == 1) {
      jobs.push_back({std::string(group->groupSkillName), {}});
    } else {
      Log::Error("表 AutoChessGroup 中的 groupType 组类型错误！");
    }
  }
  rareDropdown->SetOptions(std::move(rares));
  campDropdown->SetOptions(std::move(camps));
  jobDropdown->SetOptions(std::move(jobs));
}

void AutoChessHerosSubPage::OnShowTab() {
  // Closes what was open before the rows are set up again, which also gives scrolling back.
  HideAllDetailPanels();
  allHeros = AllPieces();
  ShowList();
}

// Each filter's option is the rarity itself, or the number of the camp or job.
void AutoChessHerosSubPage::QueryByFilter(int& filter, int option) {
  // The reference is to one of the three members read below, so it has to be written first.
  filter = option;
  isDefaultResult = currentRare == 0 && currentCampFilterType == 0 && currentJobFilterType == 0;
  const auto passes = [](int wanted, const std::vector<int>& numbers) {
    return wanted == 0 || std::ranges::count(numbers, wanted) > 0;
  };
  // Starts from all pieces each time, not from the last result, so loosening a filter brings
  // pieces back. With rarity 4, camp 2 and job 0, a piece needs rarity 4 and a 2 among its camps,
  // whatever its jobs.
  heroQueryResult = All(allHeros, [&](const AutoChessHeroQueryData& piece) {
    return (currentRare == 0 || currentRare == piece.rare) && passes(currentCampFilterType, piece.camps) &&
           passes(currentJobFilterType, piece.jobs);
  });
  ShowList();
}

void AutoChessHerosSubPage::ShowBuffDetail(const TableAutoChessGroup& group, Node& mark) {
  // Comes before Show, because Mark hides both panels.
  Mark(mark);
  buffDetailPanel->Show(group, *mark.rect);
}

void AutoChessHerosSubPage::ShowSkillDetail(const TableSkill& skill, int starLevel, Node& mark) {
  Mark(mark);
  skillDetailPanel->Show(skill, starLevel, *mark.rect);
}

// The list stands still as long as something of it is told.
void AutoChessHerosSubPage::Mark(Node& icon) {
  // Has to come first: it puts out the old mark and turns scrolling on, which the lines below then
  // turn off.
  HideAllDetailPanels();
  (marked = icon)->SetActive(true);
  detailPanelMask.SetActive(true);
  scrollView->Scroll().StopMovement();
  scrollView->Scroll().SetVertical(false);
}

void AutoChessHerosSubPage::HideAllDetailPanels() {
  // The exchange empties the handle as well, so a second call finds nothing to put out.
  if (const auto old = std::exchange(marked, nullptr)) old->SetActive(false);
  detailPanelMask.SetActive(false);
  buffDetailPanel->Hide();
  skillDetailPanel->Hide();
  scrollView->Scroll().SetVertical(true);
}
