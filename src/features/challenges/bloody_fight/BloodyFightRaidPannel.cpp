/*
 * Fills one card for each raid and plays an unlocking effect on those the player's level has newly
 * opened. SetData derives a card's state from the event, the raid table and the player's level,
 * and raises ShowOpenEffect when the stored memory says the raid was not open before. The panel's
 * routine then goes through the flagged cards one after another, scrolling each into view before
 * its veil fades.
 */
#include "features/challenges/bloody_fight/BloodyFightRaidPannel.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "features/challenges/bloody_fight/BFMethod.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "framework/storage/DataSave.h"
#include "queries/TableBloodyFightBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/scrolling/ShowArrows.h"
#include "ui/tweens/UGUITweens.h"

static Class<UIBFRaid> uiBFRaidEntry{"UIBFRaid"};
static Class<BloodyFightRaidPannel> bloodyFightRaidPannelEntry{"BloodyFightRaidPannel"};

// "1001,212001;5,0"
static ItemList DropsOf(std::string_view shown) {
  ItemList drops;
  for (const auto entry : text::Split(shown, ";", text::Empty::Drop)) {
    const auto parts = text::Split(entry, ",");
    // The type comes first and the id second, so the example gives type 1001 with id 212001, then
    // type 5 with id 0. An entry without a comma is skipped, and a number that can't be parsed
    // counts as 0.
    if (parts.size() < 2) continue;
    drops.push_back(msg::ItemBase{.id = text::ParseOr(parts[1], 0),
                                  .type = text::ParseOr(parts[0], 0),
                                  .num = static_cast<int>(CommonIcon::NoCount)});
  }
  return drops;
}

void UIBFRaid::SetData(const msg::BloodyFightRaidData& raid, bool isOpen) {
  raidId = raid.raidId;
  const auto* row = TableBloodyFightBlo::GetBloodyFightRaidById(raidId);
  const bool isKnown = row && !row->raidName.empty();
  raidName.SetActive(isKnown);
  drops.SetActive(isKnown);
  // Without a named row there is nothing to show, so the card is closed before the row is read any
  // further.
  if (!isKnown) return SwitchRaidState(BFRaidState::None);
  raidName = T(fmt::format("BF_Raid{}", raidId));
  levelLimit = T("lv_open", row->requiredPlayerLevel);
  ShowPicture(*bgTex, TextureType::BLOODYFIGHT, BFMethod::GetRaidBgName(raidId));
  rewards = DropsOf(row->dropShowItems);
  // StateFor writes to storage, so it is asked only while the event is open. Otherwise a raid
  // reached in the meantime would be marked as seen, and its effect lost.
  SwitchRaidState(isOpen ? StateFor(row->requiredPlayerLevel) : BFRaidState::None);
}

// One that has opened since the player was here last is unlocked before their eyes.
BFRaidState UIBFRaid::StateFor(int requiredLevel) {
  const bool canEnter = Me().level >= requiredLevel;
  auto& store = DataSave::Instance();
  const std::string memory = fmt::format("BFRaidOpen{}{}", raidId, Me().playerId);
  // A raid never seen before reads as "0", so it gets the effect as well. Nothing here lowers the
  // flag again: it stays up over further calls until ShowEffect takes it.
  if (canEnter && store.GetValue(memory, "0") != "1") ShowOpenEffect = true;
  store.SetValue(memory, canEnter ? "1" : "0");
  return canEnter ? BFRaidState::CanEnter : BFRaidState::LevelNotEnough;
}

void UIBFRaid::SwitchRaidState(BFRaidState state) {
  const bool isClosed = state == BFRaidState::None;
  // A raid about to be unlocked can already be entered, yet keeps its veil until the effect
  // removes it.
  const bool isLocked = !isClosed && (state == BFRaidState::LevelNotEnough || ShowOpenEffect);
  for (auto* part : {&lvObj, &raidMask}) {
    part->SetActive(isLocked);
    // A tween of no duration puts the alpha back to 1, which an earlier ShowEffect has faded to 0.
    UGUITweenAlpha::Begin(**part, 0, 1);
  }
  notOpenMask.SetActive(isClosed);
  enterBtn.SetActive(state == BFRaidState::CanEnter);
}

Routine UIBFRaid::ShowEffect() {
  if (!std::exchange(ShowOpenEffect, false)) co_return;
  UGUITweenAlpha::Begin(*lvObj, 0.6f, 0).from = 1;
  UGUITweenAlpha::Begin(*raidMask, 1, 0).from = 1;
  co_await Seconds(1);
  lvObj.SetActive(false);
  raidMask.SetActive(false);
  BFMethod::Shake(*enterBtn->node.Parent());
  co_await Seconds(1);
}

void UIBFRaid::OnClickChooseRaid() { BloodyFight().CSBloodyFightSelectRaid(raidId); }

void BloodyFightRaidPannel::Show(bool isOpen) {
  node.SetActive(true);
  raidPrefab.Show(BloodyFight().raids,
                  [isOpen](UIBFRaid& card, const BloodyFightData::Raid& raid) { card.SetData(*raid, isOpen); });
  // The cards have just been refilled, so a routine still going through the former ones must not
  // run beside the new one.
  effects.Stop();
  effects = Run(ShowEffect());
}

Routine BloodyFightRaidPannel::ShowEffect() {
  // MoveContent measures the strip and the card, so the new cards get a few frames to be laid out.
  co_await Frames(3);
  // Goes over a copy, because the list may be refilled during the waits; a card that is gone by
  // then is skipped.
  for (const auto& card : auto(raidPrefab.Shown())) {
    if (!card || !card->ShowOpenEffect) continue;
    co_await MoveContent(card->node);
    co_await card->ShowEffect();
  }
}

Routine BloodyFightRaidPannel::MoveContent(const Node& card) {
  Rect &strip = content->Content(), &view = content->Viewport();
  const float cardEnd = view.FromWorld(card.rect->Corners()[3]).x, viewEnd = view.Area().x + view.Size().x;
  // Only a card that reaches past the right end moves the strip. If the view ends at 400 and the
  // card at 520, the strip goes 120 to the left.
  if (strip.Size().x <= view.Size().x || cardEnd <= viewEnd) co_return;
  const Vec3 place = strip.Anchored3D() - Vec3{cardEnd - viewEnd, 0, 0};
  co_await UGUITweenPosition::Begin(strip.node, 0.3f, place).Ended();
}

void BloodyFightRaidPannel::ScrollArowSet(Vec2) { ShowArrows(*content, Axis::Horizontal, *leftArrow, *rightArrow); }

template ClassInfo& ClassInfo::Of<UIBFRaid>();
template ClassInfo& ClassInfo::Of<BloodyFightRaidPannel>();
