/*
 * Shows the jigsaw board with its line and chapter rewards, draws new pieces, and exchanges spare
 * pieces and jokers. Most actions only send a request; their replies lead to CSPuzzleInfo, and its
 * answer reaches UpdatePage, which replaces the shared PuzzleData and redraws. ShowBoard compares
 * the new amounts with those last seen on this device, lets the new pieces fly in, and only
 * afterwards lights the complete lines. That memory is saved per player and also records which
 * lines have already shone.
 */
#include "features/mini_games/puzzle/PuzzlePage.h"

#include "common/BuyMissing.h"
#include "common/PageShortcuts.h"
#include "common/Sounds.h"
#include "data/common/Currencies.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "engine/device/Preferences.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "features/bag/BagLogic.h"
#include "features/mini_games/Events.h"
#include "features/mini_games/puzzle/GetPageParamForPuzzle.h"
#include "features/rewards/ShowReceived.h"
#include "protocol/MessageText.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/tweens/UGUITweens.h"

using enum PuzzleData::Line;

static PageClass<PuzzlePage> puzzlePageEntry{"PuzzlePage"};

// Serves rows and columns alike, which holds only while the board is square.
constexpr int lines = PuzzleData::MAX_ROW;
constexpr int spare = -1;  // a piece that flies to the bag

static PuzzleData& Puzzle() { return PuzzleData::Instance(); }
static void WarnOf(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

// --- what the player has seen, kept on this device

static std::string MemoryKey() { return fmt::format("PuzzlePagePiecesAmount-{}", Me().playerId); }

static msg::PuzzleMemory BlankMemory() {
  return {.oldAmount = std::vector<int>(PuzzleData::Pieces),
          .rowShine = std::vector<int>(lines),
          .colShine = std::vector<int>(lines)};
}

// Text that is missing, cannot be read or has lists of the wrong length yields a blank memory, so
// callers can index all three lists without checking.
static msg::PuzzleMemory Memory() {
  const auto kept = MessageText::FromJson(msg::PuzzleMemory::Class, ThePreferences().Text(MemoryKey()));
  const auto* memory = kept ? kept->As<msg::PuzzleMemory>() : nullptr;
  const bool isWhole = memory && memory->oldAmount.size() == PuzzleData::Pieces && memory->rowShine.size() == lines &&
                       memory->colShine.size() == lines;
  return isWhole ? *memory : BlankMemory();
}

static void Keep(const msg::PuzzleMemory& memory) { ThePreferences().Set(MemoryKey(), MessageText::ToJson(memory)); }

void PuzzlePage::InitCacheStatic() { Keep(BlankMemory()); }

// --- its parts

void PuzzlePiece::Show(int piece, bool isThere) {
  code = PuzzleData::CodeOf(piece);
  cover.SetActive(!isThere);
  burst.SetActive(false);
}

Routine PuzzlePiece::Burst() {
  // Has to be a named local, so that it lives across the wait and until the coroutine ends.
  const ShownMeanwhile shown(*burst);
  co_await Seconds(1);
}

// A reward that parses to nothing hides the icon. The button stays usable until the reward is
// taken, since a tap before then describes the reward.
void PuzzleTreasure::SetTreasureActvie(std::string_view reward, bool isAchieved, bool isTaken) {
  const auto items = CommonMethod::ParseItemBase(reward);
  icon.SetActive(!items.empty());
  if (!items.empty()) icon->Refresh(*items.front(), items.front()->num, false, true);
  button->SetInteractable(!isTaken);
  effect.SetActive(isAchieved && !isTaken);
  got.SetActive(isTaken);
}

// --- the page

void PuzzlePage::DoOpen() {
  QXPage::DoOpen();
  On(&PuzzlePage::UpdatePage);
  On(&PuzzlePage::RecvSCGachaResult);
  On([this](const msg::SCBuyItem&) { ShowCounts(); });
  On(&PuzzlePage::RecvSCLevelReward);
  On(&PuzzlePage::RecvSCPuzzleExchangeAnyFrag);
  // The server counts lines from 1 and uses type 0 for rows, the reverse of what ShowItemInfo
  // sends: type 0 with num 3 is row 2 here.
  On([this](const msg::SCPuzzleReward& reply) { Run(UseLineReward(reply.type == 0 ? Row : Column, reply.num - 1)); });
  On([this](const msg::SCPuzzleTaskInfo& told) {
    Puzzle().RecvSCPuzzleTaskInfo(told);
    redPoint.SetActive(Puzzle().HaveTaskRewardUnTaken());
  });
  On(CommonEvent::ON_PUZZLEPAGE_UPDATE, [] { Ask(msg::CSPuzzleInfo{}); });

  // Every piece starts covered, and the reply to the request below decides what is uncovered.
  for (int i = 0; i < PuzzleData::Pieces; ++i) {
    pieces[i].Show(i, false);
    pieces[i].clicked = [this, i] { ClickPiece(i); };
  }
  for (int i = 0; i < lines; ++i) {
    rowTreasures[i].clicked = [this, i] { ShowItemInfo(Row, i); };
    colTreasures[i].clicked = [this, i] { ShowItemInfo(Column, i); };
    rowEffects[i].SetActive(false);
    colEffects[i].SetActive(false);
  }
  itemAddComp->Params = fmt::format("queryGoodIndex={}", TableConfig::PuzzleShopItemGoodIndex);
  levelTreasure->clicked = {this, &PuzzlePage::GetLevelReward};
  exchangeTab.SetActive(false);
  drawTab.SetActive(true);
  redPoint.SetActive(false);
  // Only a template that Fly copies, so it is never shown itself.
  flight->SetActive(false);
  ClickPiece(-1);
  UpdateTreasures();
  Ask(msg::CSPuzzleInfo{});
}

void PuzzlePage::UpdatePage(const msg::SCPuzzleInfo& told) {
  Puzzle().info = told;
  ShowCounts();
  UpdateTreasures();
  ShowBoard();
  // A finished chapter leaves nothing to exchange. TriggerExchangePage toggles, so calling it
  // while the tab is open returns to the drawing tab.
  if (exchangeTab->Active()) {
    if (Puzzle().HaveCurChapterPassed()) {
      TriggerExchangePage();
    } else {
      UpdateExchangeTab();
    }
  }
  Tell(msg::CSPuzzleTaskInfo{});
}

void PuzzlePage::ShowCounts() {
  const auto cost = CommonMethod::ParseItemBaseOne(TableConfig::puzzleCost);
  gachaPropNum = CommonMethod::ParseCoinNumber(Root().GetItemCountById(cost.id, cost.type));
  universalPieceNumTxt = fmt::format("x{}", int{Puzzle().info.anyFragNum});
  showChapter =
      fmt::format("<color=#AE5102FF>{}</color>/{}", int{Puzzle().info.currChapter}, PuzzleData::MaxChapterId());
  remainTimeTxt->CountTo(Puzzle().info.endTime, [](TimeSpan left) {
    return fmt::format("{} days {} hours {} minutes", left.Days(), left.Hours(), left.Minutes());
  });
  if (const auto* picture = Puzzle().Picture()) completePicture = picture->resUrl;
}

// New pieces wait until they have flown in.
void PuzzlePage::ShowBoard() {
  auto memory = Memory();
  // A later end time means a new run of the event, so what was seen in the old one no longer
  // counts.
  if (memory.endTime < Puzzle().info.endTime) memory = BlankMemory();
  std::vector<int> fresh;
  int toBag = std::max(Puzzle().info.anyFragNum - memory.universalFragNum, 0);
  for (int i = 0; i < PuzzleData::Pieces; ++i) {
    const int before = memory.oldAmount[static_cast<size_t>(i)], now = Puzzle().Amount(i);
    if (before == 0 && now > 0) fresh.push_back(i);
    // The first copy goes to the board and the rest to the bag. From 0 to 3 gives one fresh piece
    // and two for the bag; from 1 to 3 gives two for the bag; an unchanged amount gives none.
    toBag += std::max(now - std::max(before, 1), 0);
    // A fresh piece stays covered until its flight lands.
    pieces[i].Show(i, before > 0 && now > 0);
  }
  memory.oldAmount = Puzzle().info.fragNums;
  memory.universalFragNum = Puzzle().info.anyFragNum;
  memory.endTime = Puzzle().info.endTime;
  // Saved before the flights start, so closing the page midway does not make the same pieces fly
  // again.
  Keep(memory);
  // Skips the flights to the bag once after GoOn has cleared the flag, and sets it again for the
  // next update.
  if (!std::exchange(isPlayFlytoBackpack, true)) toBag = 0;
  // The earlier run ends first, so its closing redraw cannot fall among the new flights.
  flights.Stop();
  flights = Run(PlayFlyInEffect(std::move(fresh), toBag));
}

// Each flight begins halfway through the one before it.
Routine PuzzlePage::PlayFlyInEffect(std::vector<int> fresh, int toBag) {
  constexpr float speed = 1000;
  const int all = static_cast<int>(fresh.size()) + toBag;
  float seconds = 0;
  for (int i = 0; i < all; ++i) {
    // The fresh pieces fly first, then the spares.
    const int piece = i < std::ssize(fresh) ? fresh[static_cast<size_t>(i)] : spare;
    const Vec3 target = piece == spare ? backpackPoint->node.Position() : pieces[piece].node.Position();
    // The distance is measured in the template's own space, so 600 units take 0.6 seconds and the
    // next flight starts after 0.3.
    seconds = Length(flight->ToLocal(target)) / speed;
    // Started without waiting for its end, which is what lets the flights overlap.
    Run(Fly(target, piece, seconds));
    co_await Seconds(seconds / 2);
  }
  // Waits out the second half of the last flight and the one second of its burst, because the
  // redraw below hides every burst.
  if (all > 0) co_await Seconds(seconds / 2 + 1);
  // Brings all pieces in line with the amounts held, also when nothing flew.
  for (int i = 0; i < PuzzleData::Pieces; ++i) pieces[i].Show(i, Puzzle().Amount(i) > 0);
  ApplyRowColEffect();
}

Routine PuzzlePage::Fly(Vec3 target, int piece, float seconds) {
  PuzzleFlight& flying = flight.Copy();
  CommonMethod::PlayUIAudio("ui_flying");
  co_await UGUITweenPosition::Begin(flying.node, seconds, target, true).Ended();
  Destroy(&flying.node);
  // A spare ends in the bag and has no place on the board to uncover.
  if (piece == spare) co_return;
  // Show also hides the burst, so it has to come before Burst.
  pieces[piece].Show(piece, true);
  CommonMethod::PlayUIAudio("ui_pia");
  co_await pieces[piece].Burst();
}

// A complete line shines until its reward is taken, the first time with a word more.
void PuzzlePage::ApplyRowColEffect() {
  // Read again here, since ShowBoard has saved new amounts that the Keep below must not lose.
  auto memory = Memory();
  const auto shine = [](Node& effect, PuzzleData::Line line, int number, std::vector<int>& seen) {
    const bool isReady = Puzzle().HaveRewardActived(line, number) && !Puzzle().HaveRewardTaken(line, number);
    effect.SetActive(isReady);
    if (!isReady) return;
    // The word depends on whether the line was seen before, so it is set before the next step
    // marks the line as seen.
    if (Node* word = effect.FindDeep("jian_you1")) word->SetActive(seen[static_cast<size_t>(number)] == 0);
    seen[static_cast<size_t>(number)] = 1;
  };
  for (int i = 0; i < lines; ++i) {
    shine(rowEffects[i], Row, i, memory.rowShine);
    shine(colEffects[i], Column, i, memory.colShine);
  }
  Keep(memory);
  UpdateTreasures();
}

void PuzzlePage::UpdateTreasures() {
  const auto show = [](PuzzleTreasure& treasure, PuzzleData::Line line, int number) {
    const auto* row = Puzzle().Reward(line, number);
    // Without a table row the empty reward hides the icon.
    treasure.SetTreasureActvie(row ? row->reward : "", Puzzle().HaveRewardActived(line, number),
                               Puzzle().HaveRewardTaken(line, number));
  };
  for (int i = 0; i < lines; ++i) show(rowTreasures[i], Row, i), show(colTreasures[i], Column, i);
  // HaveCurChapterPassed is also true of an empty piece list, so a chapter must exist as well
  // before this reward shines.
  levelTreasure->SetTreasureActvie(FieldOr(Puzzle().Chapter(), &TablePuzzleChapter::passReward, ""),
                                   Puzzle().Chapter() && Puzzle().HaveCurChapterPassed(), Puzzle().IsPassRewardTaken());
  nextBtn->SetInteractable(Puzzle().Chapter() && Puzzle().info.currChapter < PuzzleData::MaxChapterId());
}

// --- new pieces

void PuzzlePage::Gacha(int times) {
  // With the last chapter complete there is nothing left to draw.
  if (Puzzle().info.currChapter == PuzzleData::MaxChapterId() && Puzzle().HaveCurChapterPassed())
    return WarnOf("PuzzleHasCompleteAllContent");
  const auto cost = CommonMethod::ParseItemBaseOne(TableConfig::puzzleCost);
  // Ten draws at 1 each with 4 held leave 6 missing, and the price is then 6 times PuzzlePrice. At
  // zero or below the draw is sent at once.
  const int64_t missing = times * cost.num - Root().GetItemCountById(cost.id, cost.type);
  const auto draw = [times] { Ask(msg::CSGetPuzzleFrag{times}); };
  if (missing <= 0) return draw();
  const std::string name = CommonMethod::GetCommonName(cost.id, cost.type);
  const int64_t price = missing * TableConfig::PuzzlePrice;
  Run(BuyMissing(T("BuyItemTips", name, price, T("itemBaseCoinType1"), missing, name), price,
                 TableConfig::PuzzleShopItemGoodIndex, static_cast<int>(missing), draw));
}

void PuzzlePage::RecvSCGachaResult(const msg::SCGetPuzzleFrag& reply) {
  GetPageParamForPuzzle::Pieces drawn;
  // Each drawn piece becomes an entry of its own, so a piece drawn twice shows as two icons.
  for (const int piece : reply.fragIndexes) drawn.emplace_back(piece, 1);
  // The new amounts are requested only when the reward page closes, so the pieces fly in once the
  // board can be seen again.
  GetPageParamForPuzzle::Show(drawn, reply.anyFragNum, {}, [] { Ask(msg::CSPuzzleInfo{}); });
}

// --- rewards

static void Describe(std::string_view reward) {
  const auto items = CommonMethod::ParseItemBase(reward);
  if (items.empty()) return;
  const auto& item = *items.front();
  CommonMethod::ShowDescription(item.id, TextureType::ITEM, item.type, item.num);
}

void PuzzlePage::ShowItemInfo(PuzzleData::Line line, int number) {
  const auto* row = Puzzle().Reward(line, number);
  if (!row) return;
  // Only a complete line with its reward still open sends a request; otherwise the tap just
  // describes the reward.
  if (!Puzzle().HaveRewardActived(line, number) || Puzzle().HaveRewardTaken(line, number)) return Describe(row->reward);
  Ask(msg::CSPuzzleReward{.type = int{line}, .num = number + 1});
}

// A line gives one box, which is opened at once.
Routine PuzzlePage::UseLineReward(PuzzleData::Line line, int number) {
  const auto* row = Puzzle().Reward(line, number);
  const auto items = CommonMethod::ParseItemBase(row ? row->reward : "");
  // Asked before the box is opened, so the board is refreshed even if the steps below stop early.
  Ask(msg::CSPuzzleInfo{});
  // Opening works on a single kind of item, so an empty reward or one with several is left alone.
  if (items.size() != 1) co_return;
  const auto used = co_await BagLogic::SendUseCellMessage(items.front()->id, static_cast<int>(items.front()->num));
  if (used && used->result == BagLogic::Done) ShowReceived(used->getItems);
}

void PuzzlePage::GetLevelReward() {
  if (Puzzle().HaveCurChapterPassed()) return void(Ask(msg::CSPuzzlePassReward{}));
  Describe(FieldOr(Puzzle().Chapter(), &TablePuzzleChapter::passReward, ""));
}

void PuzzlePage::RecvSCLevelReward(const msg::SCPuzzlePassReward&) {
  // The reply's content is not used: the reward shown comes from the chapter's table row, read
  // before new info can change the current chapter.
  ShowReceived(CommonMethod::ParseItemBase(FieldOr(Puzzle().Chapter(), &TablePuzzleChapter::passReward, "")));
  Ask(msg::CSPuzzleInfo{});
}

void PuzzlePage::GotoNextChapter() {
  // Rewards still waiting block the way on. An incomplete chapter does not, but GoOn then asks
  // with a different text.
  if (Puzzle().AnyActiveRewardNoTaken()) return WarnOf("PuzzleRewardUnTaken");
  if (Puzzle().HaveCurChapterPassed() && !Puzzle().IsPassRewardTaken()) return WarnOf("PuzzleChapterRewardTaken");
  Run(GoOn());
}

Routine PuzzlePage::GoOn() {
  // Becomes part of the text keys, giving "PuzzleNextChapterTitle" or
  // "PuzzleNextChapterUnCompleteTitle".
  const std::string kind = Puzzle().HaveCurChapterPassed() ? "" : "UnComplete";
  if (!co_await Confirm(MessageBox{.title = T("PuzzleNextChapter" + kind + "Title"),
                                   .content = T("PuzzleNextChapter" + kind + "Content"),
                                   .boxType = BoxType::TwoButtom}))
    co_return;
  // The next chapter reuses the same piece numbers, so amounts seen in this one must not be
  // compared with its own.
  InitCacheStatic();
  // Against the blank memory, jokers already held would look new and fly to the bag, so that
  // flight is skipped once.
  isPlayFlytoBackpack = false;
  Ask(msg::CSPuzzleNextChapter{});
}

// --- the exchange

void PuzzlePage::TriggerExchangePage() {
  const bool opens = !exchangeTab->Active();
  // Has to come before UpdateExchangeTab, because ClickPiece drops any selection while the tab is
  // hidden.
  exchangeTab.SetActive(opens);
  drawTab.SetActive(!opens);
  if (opens) {
    UpdateExchangeTab();
  } else {
    ClickPiece(-1);
  }
}

// The first piece that is missing is the one to think of.
void PuzzlePage::UpdateExchangeTab() {
  // A piece already selected stays selected. Otherwise the search stops at the last piece at the
  // latest, even if that one is held.
  int piece = std::max(curSelectFragment, 0);
  if (curSelectFragment < 0)
    while (piece < PuzzleData::Pieces - 1 && Puzzle().Amount(piece) > 0) ++piece;
  ClickPiece(piece);
}

void PuzzlePage::ClickPiece(int piece) {
  // Outside the exchange tab a tap selects nothing, and -1 clears every mark.
  if (!exchangeTab->Active()) piece = -1;
  curSelectFragment = piece;
  for (int i = 0; i < PuzzleData::Pieces; ++i) pieces[i].SetSelected(i == piece);
  if (piece >= 0)
    selectedText =
        T(Puzzle().Amount(piece) > 0 ? "PuzzleSelectedSpare" : "PuzzleSelectedMissing", Puzzle().Spare(piece));
}

void PuzzlePage::Exchange(int fragType) {
  if (curSelectFragment < 0) return;
  // Type 0 gives up spare copies of the selected piece, and the copy on the board does not count:
  // with 4 held, 3 can be used. Other types spend a joker.
  if (fragType == 0 && Puzzle().Spare(curSelectFragment) < TableConfig::puzzleExchangeRate)
    return WarnOf("PuzzleNormalFragmentNotEnough");
  if (fragType != 0 && Puzzle().info.anyFragNum < 1) return WarnOf("PuzzleUniversalFragmentNotEnough");
  Ask(msg::CSPuzzleExchangeAnyFrag{.type = fragType, .index = curSelectFragment, .anyFragNum = 1});
}

void PuzzlePage::RecvSCPuzzleExchangeAnyFrag(const msg::SCPuzzleExchangeAnyFrag& reply) {
  GetPageParamForPuzzle::Pieces got;
  if (reply.type == 1) got.emplace_back(reply.index, 1);
  // Cleared so that the next update, if the tab is still open, selects the first missing piece.
  curSelectFragment = -1;
  // Type 0 yields jokers and type 1 the piece itself, so the page shows one or the other.
  GetPageParamForPuzzle::Show(got, reply.type == 0 ? int{reply.anyFragNum} : 0, {}, [] { Ask(msg::CSPuzzleInfo{}); });
}

void PuzzlePage::OpenHelpBox() { CommonMethod::OpenExplainPage(ExplainType::PuzzleHelpContent); }
void PuzzlePage::OpenJigasawBackpackPage() { OpenPage("PuzzleChipPage"); }
void PuzzlePage::OpenJigasawTaskPage() { OpenPage("PuzzleTaskPage"); }
