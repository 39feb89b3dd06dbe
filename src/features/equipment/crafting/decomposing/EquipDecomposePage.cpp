/*
 * Lets the player pick equipment from the bag and break it up for coins. Opening asks the server
 * for the remaining count, and the answer fills the sorted grid. Single picks and whole classes
 * both end up in guidList, from which the selection marks, the coin total and the request are
 * derived. Decompose checks and sends; the reply runs OnDecomposed, which plays the effect, shows
 * the gains and empties the places.
 */
#include "features/equipment/crafting/decomposing/EquipDecomposePage.h"

#include "common/PageShortcuts.h"
#include "common/Sounds.h"
#include "data/items/BagExtraFunction.h"
#include "features/equipment/info/EquipInfo.h"
#include "features/rewards/ShowReceived.h"
#include "queries/TableEquipmentBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/widgets/Spawn.h"

static PageClass<EquipDecomposePage> equipDecomposePageEntry{"ResolvePage"};

void EquipDecomposePage::DoOpen() {
  QXPage::DoOpen();
  isFromLimitBuyEquip = Params().GetOr(false);
  guidList.clear();
  pieces.clear();
  // Both kinds of info message rebuild the list, but the count is taken only from the kind that
  // this page was opened for, since the two draws count separately.
  const auto hearInfo = [this](bool isOfDraw) {
    return [this, isOfDraw](const auto& info) {
      InitPage();
      if (isOfDraw == isFromLimitBuyEquip) SetDecomposeCount(info.leftDecomposeCount, info.maxDecomposeCount);
    };
  };
  On([hear = hearInfo(false)](const msg::SCExtractEquipDecomposeInfo& info) { hear(info); });
  On([hear = hearInfo(true)](const msg::SCLimitBuyEquipDecomposeInfo& info) { hear(info); });
  const auto hearResult = [this](const auto& result) {
    Run(OnDecomposed(result.gainItems, result.leftDecomposeCount, result.maxDecomposeCount));
  };
  On([hearResult](const msg::SCExtractEquipDecompose& result) { hearResult(result); });
  On([hearResult](const msg::SCLimitBuyEquipDecompose& result) { hearResult(result); });
  ShowEmptyCard();
  if (isFromLimitBuyEquip) {
    Ask(msg::CSLimitBuyEquipDecomposeInfo{});
  } else {
    Ask(msg::CSExtractEquipDecomposeInfo{});
  }
}

void EquipDecomposePage::InitPage() {
  decomposeGetNum = "x0";
  RefreshEquipScrollView();
}

void EquipDecomposePage::SetDecomposeCount(int leftDecomposeCount, int maxDecomposeCount) {
  decomposeLimitCount = leftDecomposeCount;
  decomposeLimitTxt = fmt::format("<color=#401705>{}</color>/{}", leftDecomposeCount, maxDecomposeCount);
}

// What can be broken up comes first, and of that the best.
void EquipDecomposePage::RefreshEquipScrollView() {
  constexpr size_t leastPlaces = 30, columns = 6;
  pieces = BagExtraFunction::GetAllBagEquipData(false, false);
  // Tuples compare from left to right, and false sorts before true. The negated numbers put larger
  // values first, so a piece that is identified, without gems, of higher quality or part of a suit
  // moves ahead.
  SortBy(pieces, [](const Piece& piece) {
    return std::tuple(-FieldOr(piece->dictData, &TableEquipment::isCanDecompose, 0), !piece->IsIdentify,
                      piece->IsHaveGem(), -static_cast<int>(piece->quality), piece->GetEquipSuitId() == 0,
                      -piece->useLevel, -piece->refineLevel);
  });
  // Fills up to whole rows of 6 and at least 30 places: 31 pieces get (31 + 5) / 6 * 6 = 36
  // places, while 7 pieces would need 12 and get 30.
  pieces.resize(std::max(leastPlaces, (pieces.size() + columns - 1) / columns * columns));
  scrollRect->Show(std::views::iota(0, static_cast<int>(pieces.size())), [this](EquipDecomposeItem& view, int index) {
    // Read from `pieces` whenever a cell is filled, so RefreshCells alone is enough after a
    // change. The click handler keeps its own pointer to the piece.
    const Piece piece = At(pieces, index) ? pieces[static_cast<size_t>(index)] : nullptr;
    view.SetItem(piece, {IsSelected(piece), piece && piece->equipUid == lastSelected},
                 [this, piece] { SetSelectEquip(piece); });
  });
}

void EquipDecomposePage::ShowEmptyCard() {
  lastSelected = 0;
  equipPage.SetActive(false);
  emptyEquipPage.SetActive(true);
}

void EquipDecomposePage::SetSelectEquip(Piece piece) {
  if (!BagExtraFunction::GetEquipItem(piece->equipUid, true)) return;  // it is breaking just now
  // Toggles the piece: if nothing was erased it was not selected, so it is added.
  if (std::erase(guidList, piece->equipUid) == 0) guidList.push_back(piece->equipUid);
  lastSelected = piece->equipUid;
  SetGetCoins();
  scrollRect->RefreshCells();
  equipPage.SetActive(true);
  emptyEquipPage.SetActive(false);
  // The card is spawned at the first pick and then reused for later ones.
  if (!card) card = Spawn<EquipInfo>("restobundle/Pages/EquipInfoPage", *equipPage);
  if (!card) return;
  card->node.GetOrAdd<Rect>().Stretch();
  card->HideMask();
  card->closeHost = {this, &EquipDecomposePage::RefreshEquipScrollView};  // something was done with the piece
  card->SetEquipGuid(piece->equipUid, -1, EquipPageOpenType::Page);
}

// Adds or removes every matching piece that can be broken up and returns whether there was one,
// even when deselecting. Pieces for which IsImprove holds are passed over here, though a single
// click can still pick them.
bool EquipDecomposePage::Select(bool isSelect, const std::function<bool(const EquipData&)>& isMeant) {
  bool hasAny = false;
  for (const auto& piece : pieces) {
    if (!piece || !EquipDecomposeItem::CanDecompose(*piece) || piece->IsImprove() || !isMeant(*piece)) continue;
    hasAny = true;
    // Erased before it is added, so a piece already picked by hand does not get into the list
    // twice, which would inflate its size against the limit.
    std::erase(guidList, piece->equipUid);
    if (isSelect) guidList.push_back(piece->equipUid);
  }
  SetGetCoins();
  scrollRect->RefreshCells();
  return hasAny;
}

bool EquipDecomposePage::SelectNormalEquips(bool isSelect) {
  return Select(isSelect, [](const EquipData& piece) { return piece.quality == EquipQuality::Normal; });
}
bool EquipDecomposePage::SelectHeroNoSuitEquips(bool isSelect) {
  return Select(isSelect, [](const EquipData& piece) {
    return piece.quality == EquipQuality::Hero && piece.GetEquipSuitId() == 0;
  });
}
bool EquipDecomposePage::SelectHeroWithSuitEquips(bool isSelect) {
  return Select(isSelect, [](const EquipData& piece) {
    return piece.quality == EquipQuality::Hero && piece.GetEquipSuitId() > 0;
  });
}

// Adds up the titanium coins in the decompose gains of the selected pieces; two pieces worth 10
// and 15 show \"x25\". Other gains are not part of this figure, and a piece without a table row
// adds nothing.
void EquipDecomposePage::SetGetCoins() {
  int64_t coins = 0;
  for (const auto& piece : pieces) {
    if (!IsSelected(piece)) continue;
    const auto* row = TableEquipmentBlo::GetTableEquip(piece->equipId);
    const auto gain = Find(CommonMethod::ParseItemBase(FieldOr(row, &TableEquipment::decomposeGet, "")),
                           &msg::ItemBase::type, msg::ItemBaseType::TITANIUM_STEEL_COIN);
    if (gain) coins += gain->num;
  }
  decomposeGetNum = fmt::format("x{}", coins);
}

void EquipDecomposePage::ClearList() {
  guidList.clear();
  SetGetCoins();
  scrollRect->RefreshCells();
}

void EquipDecomposePage::Decompose() {
  if (guidList.empty()) return Tip(T("selectOperationEquip"));
  // cmp_greater compares the unsigned size with the signed limit by value, without the conversion
  // that would turn a negative limit into a huge one.
  if (std::cmp_greater(guidList.size(), decomposeLimitCount)) return Tip(T("countLess"));
  if (!cdCommponent->CanClick()) return;
  // The cooldown starts only after the other checks, so a press that fails them does not cost the
  // player a wait.
  cdCommponent->ResetCD();
  const bool isRefined =
      std::ranges::any_of(pieces, [this](const Piece& piece) { return IsSelected(piece) && piece->refineLevel > 0; });
  if (isRefined) {
    Run(DecomposeRefined());
  } else {
    SendDecompose();
  }
}

Routine EquipDecomposePage::DecomposeRefined() {
  // The page may have been closed while the question was open, so IsOpen is asked after the answer
  // and nothing is sent from a closed page.
  if (co_await ConfirmOnce(isRefineNaverTips, T("Tip"), T("decomposeEnsure")) && IsOpen()) SendDecompose();
}

void EquipDecomposePage::SendDecompose() {
  CommonMethod::PlayUIAudio("equipWS_crack");
  if (isFromLimitBuyEquip) {
    Ask(msg::CSLimitBuyEquipDecompose{.guids = guidList});
  } else {
    Ask(msg::CSExtractEquipDecompose{.guids = guidList});
  }
}

// Others may be picked while these break.
Routine EquipDecomposePage::OnDecomposed(ItemList gained, int left, int most) {
  // A copy of the selection as it stands when the reply arrives. Pieces picked during the wait
  // below are not in it, so they stay in the list and selected afterwards.
  const auto isGone = [gone = guidList](int64_t guid) { return std::ranges::count(gone, guid) > 0; };
  if (isGone(lastSelected)) ShowEmptyCard();
  for (int i = 0; i < std::ssize(pieces); ++i) {
    // A selected piece may have no view at the moment, for example when it is scrolled out of
    // sight; it is then removed without the effect.
    Node* view = IsSelected(pieces[static_cast<size_t>(i)]) ? scrollRect->GetItem(i) : nullptr;
    if (view) view->Get<EquipDecomposeItem>()->SetDecomposeEffect();
  }
  co_await Seconds(1);
  ShowReceived(std::move(gained));
  SetDecomposeCount(left, most);
  const size_t places = pieces.size();
  std::erase_if(pieces, [&](const Piece& piece) { return piece && isGone(piece->equipUid); });
  // Restores the former number of places so the grid keeps its size: if 4 of 36 are gone, the
  // other 32 move up and 4 empty ones follow at the end.
  pieces.resize(places);
  std::erase_if(guidList, isGone);
  SetGetCoins();
  scrollRect->RefreshCells();
}

void EquipDecomposePage::OnExplain() { CommonMethod::OpenExplainPage(ExplainType::equipDecompose); }

void EquipDecomposePage::OnQuickDecompose() {
  // Picks made by hand are dropped first, so the quick page starts from an empty selection.
  ClearList();
  OpenPage("QuickResolvePage");
}
