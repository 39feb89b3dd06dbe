/*
 * Shows the notes as a shelf of books and opens the chosen one. DoOpen keeps the right to edit and
 * fills one cell for each note; a click comes back through the cell's callback to Read, which
 * checks the union's level, asks for the full note and opens the detail page. LevelToUnlock serves
 * both the look of a cell and the check in Read, so the two agree on what is locked.
 */
#include "features/union/strategies/StrongerRaidersPage.h"

#include "data/common/ChatMarkup.h"
#include "data/union/UnionData.h"
#include "features/union/strategies/RaidersDetailPage.h"
#include "queries/TableUnionInfoBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainPage.h"

static Class<RaidersCell> raidersCellEntry{"RaidersCell"};
static PageClass<StrongerRaidersPage> strongerRaidersPageEntry{"StrongerRaidersPage", {.sleeps = true}};

// A note without a row gets INT32_MAX, a level no union reaches, so it stays locked.
int RaidersCell::LevelToUnlock(int strategId) {
  return FieldOr(TableUnionInfoBlo::GetUnionTRStrategyById(strategId), &TableUnionTRStrategy::unlockUnionLev,
                 INT32_MAX);
}

void RaidersCell::InitRaiders(const Info& info, Callback<void(const Info&)> onClick) {
  simpleInfo = info;
  OnClickFunc = std::move(onClick);
  const int needed = LevelToUnlock(info->strategId);
  // With 5 needed, a union of level 4 finds the book locked and one of level 5 finds it open.
  const bool isLocked = Data<UnionData>().unionLev < needed;
  editPanel.SetActive(!isLocked);
  lockPanel.SetActive(isLocked);
  // INT32_MAX stands for a missing row here, so no level is named.
  lockText = needed < INT32_MAX ? T("Raiders_OpenLevel", needed) : "";
  SetTitle(info->title.empty() ? "Click to edit" : std::string(info->title));
  // Must follow SetTitle, which turns the name on for every note; here it goes off again where
  // isEdit is 0.
  nameText.SetActive(info->isEdit > 0);
}

void RaidersCell::SetTitle(const std::string& title) {
  nameText = ChatMarkup::OfName(title);
  nameText.SetActive(true);
}

StrongerRaidersPage::Parameter StrongerRaidersPage::Sample() {
  // Ten notes, of which the first has a title and the other nine read "Click to edit".
  Parameter shelf{.editPermission = 1};
  for (int id = 1; id <= 10; ++id) {
    shelf.infos.push_back(
        msg::UnionTRStrategySimpleInfo{.strategId = id, .title = id == 1 ? "Hold the bow" : "", .isEdit = 1});
  }
  return shelf;
}

void StrongerRaidersPage::DoOpen() {
  QXPage::DoOpen();
  const auto shelf = Param<Parameter>();
  isEdit = shelf.editPermission == 1;
  bookItem.Show(shelf.infos, [this](RaidersCell& book, const auto& info) {
    book.InitRaiders(info, {this, &StrongerRaidersPage::ClickRaiders});
  });
}

// A missing reply, or one without a note, ends this without a word.
Routine StrongerRaidersPage::Read(int strategId) {
  const auto& own = Data<UnionData>();
  if (own.unionLev < RaidersCell::LevelToUnlock(strategId)) co_return;
  const auto note = co_await Ask(msg::CSLookUnionTRStrategy{.unionId = own.unionId, .strategId = strategId});
  if (!note || !note->info) co_return;
  // A note counts as written when it has both a title and a text; with one of them missing, just
  // those who may edit can open it.
  const bool isWritten = !note->info->title.empty() && !note->info->strategyContent.empty();
  if (!isEdit && !isWritten) co_return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("NoEditPermissions");
  OpenPage<RaidersDetailPage>({.isEdit = isEdit, .obj = note});
}

// Changes the title on the shelf without asking for the notes again. SetTitle also turns the name
// on, even where InitRaiders had hidden it.
void StrongerRaidersPage::Refresh(int strategId, const std::string& title) {
  for (RaidersCell* book : bookItem.Shown()) {
    if (book->StrategId() == strategId) book->SetTitle(title);
  }
}

void StrongerRaidersPage::DescriptionBtn() { OpenPage<ExplainPage>({.type = ExplainType::StrongerRaiders}); }
