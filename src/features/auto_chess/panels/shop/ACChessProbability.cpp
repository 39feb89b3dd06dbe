/*
 * Shows the chance of each rarity for a ship level and for the next one, as a pop-up that lets
 * touches through. A touch on closeMask is handed to whatever lies behind the page: a press hides
 * the chances and notes its receiver, the release goes to that same receiver, and a click closes
 * the page.
 */
#include "features/auto_chess/panels/shop/ACChessProbability.h"

#include "engine/input/Input.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "queries/AutoChessBlo.h"

static PageClass<ACChessProbability> acChessProbabilityEntry{"AutoChessProbability", PopUp};

void ACChessProbability::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_AUTOCHESS_PROBABILITY, [this] { Close(); });
  probRoot.SetActive(true);
  const auto& watched = AutoChessManager::Ins().cacheData.curPlayerData;
  // With nobody watched, the chances of level 1 are shown.
  SetProbabilityData(watched ? watched->shipLevel : 1);
}

// "1,70;2,30": a rarity and its chance. None where the row does not fit the labels.
static std::optional<std::vector<std::string>> ChancesOf(const TableautoChessLevel& row, size_t labels) {
  std::vector<std::string> chances;
  for (const std::string_view entry : text::Split(row.chessRareWeight, ";")) {
    const auto parts = text::Split(entry, ",");
    if (parts.size() != 2) return std::nullopt;
    chances.push_back(fmt::format("{}%", parts.back()));
  }
  // The labels are filled by position, so a row is taken only if it has exactly one entry for each
  // label.
  return chances.size() == labels ? std::optional(chances) : std::nullopt;
}

void ACChessProbability::SetProbabilityData(int level) {
  const auto show = [](int ofLevel, Node& root, const UiList<Text>& labels) {
    const auto* row = AutoChessBlo::GetChessLevelTable(ofLevel);
    const auto chances = row ? ChancesOf(*row, labels.size()) : std::nullopt;
    // A missing row and a malformed one differ. A level without a row, such as one past the last,
    // just hides its half; a row that does not fit stops the whole update, and the page is not
    // activated here.
    if (row && !chances) return false;
    root.SetActive(row);
    if (chances) labels.Show(*chances, [](Text& label, const std::string& chance) { label.SetText(chance); });
    return true;
  };
  if (show(level, *currentRoot, currentLevel) && show(level + 1, *nextRoot, nextLevel)) node.SetActive(true);
}

// To the foremost of those that lie below.
Node* ACChessProbability::PassOn(Call call, PointerEvent& event) {
  for (const UiHit& hit : HitAll(event.position)) {
    Node* receiver = FindReceiver(hit.node, call);
    // The page itself and its children are passed over, or the touch would come straight back
    // here.
    if (receiver && receiver != &node && !receiver->IsBelow(node)) return Deliver(receiver, call, event);
  }
  return nullptr;
}

void ACChessProbability::OnClick(PointerEvent& event) {
  if (!IsBeside(event)) return;
  PassOn(Call::OnClick, event);
  // The click passed on may already have closed this page, for instance through the probability
  // event.
  if (IsOpen()) Close();
}

void ACChessProbability::OnDown(PointerEvent& event) {
  if (!IsBeside(event)) return;
  probRoot.SetActive(false);
  // The receiver is kept because the finger may be over something else when it is lifted. OnUp
  // takes it out again, so that a press gets one release.
  pressedBelow = PassOn(Call::OnDown, event);
}

void ACChessProbability::OnUp(PointerEvent& event) { Deliver(std::exchange(pressedBelow, nullptr), Call::OnUp, event); }

void ACChessProbability::OnDrag(PointerEvent& event) {
  // Unlike the release, each drag looks for its receiver afresh at the current position.
  if (IsBeside(event)) PassOn(Call::OnDrag, event);
}
