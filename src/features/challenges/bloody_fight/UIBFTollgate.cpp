/*
 * Draws one stage of the column with its boss, stars and chest, and plays what is new about it.
 * SetData compares the stage with its old record and holds news back: earned stars stay hidden,
 * the chest stays shut and the mask stays on. ShowPassed and Unveil then reveal these, so whoever
 * calls SetData with an old record must run them afterwards. A click on a chest that can be opened
 * sends a request, and the answer comes back through OpenChest.
 */
#include "features/challenges/bloody_fight/UIBFTollgate.h"

#include "base/Cells.h"
#include "battle/results/PopIn.h"
#include "features/challenges/bloody_fight/BFMethod.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "queries/TableBloodyFightBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/icons/SharedIcon.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/UGUITweens.h"

static Class<UIBFTreasureInfo> uiBFTreasureInfoEntry{"UIBFTreasureInfo"};
static Class<UIBFTollgate> uiBFTollgateEntry{"UIBFTollgate"};

// ---- The chest

void UIBFTreasureInfo::SetData(std::string_view info, BFChestState state) {
  itemInfo = Numbers(info);
  const auto before = std::exchange(curState, state);
  boxNormalIcon.SetActive(state != BFChestState::Opened);
  boxOpenedIcon.SetActive(state == BFChestState::Opened);
  canOpenEffect.SetActive(state == BFChestState::CanOpen);
  // Pops only when the chest is opened before the player's eyes; one already opened on first
  // display just appears.
  if (before == BFChestState::CanOpen && state == BFChestState::Opened) PopIn(*boxOpenedIcon);
}

void UIBFTreasureInfo::OnClickBox() {
  if (curState == BFChestState::CanOpen) return onOpen();
  // The numbers are type, then id: "1001,212001,2" describes item 212001 of type 1001, and the 2
  // is not shown. An opened chest ignores the click.
  if (curState == BFChestState::NotOpen && itemInfo.size() >= 2)
    CommonMethod::ShowDescription(itemInfo[1], TextureType::ITEM, itemInfo[0], CommonIcon::NoCount);
}

// ---- The stage

BFChestState UIBFTollgate::GetTollgateChestState() const {
  if (cache.state != BFTollgateData::Passed) return BFChestState::NotOpen;
  return cache.gotChestAwards ? BFChestState::Opened : BFChestState::CanOpen;
}

void UIBFTollgate::SetData(const BFTollgateData& data, const BFChangedTollgateRecord* old) {
  // Effects still running belong to the former data and would change the stars and the mask set
  // below.
  StopAll();
  cache = data;
  isNewlyPassed = old && data.state == BFTollgateData::Passed && old->state == BFTollgateData::Current;
  isNewlyOpen = old && data.state == BFTollgateData::Current && old->state == BFTollgateData::Locked;

  indexText = T("tollogateNum", data.num);
  const auto* row = TableBloodyFightBlo::GetBloodyFightTollgateById(data.tollgateId);
  const bool hasChest = row && row->isBoss == 1;
  ShowFace(*bossTex, row ? row->bossImage : "");
  ShowPicture(*bgTex, TextureType::BLOODYFIGHT, BFMethod::GetTollgateBgName(data.raidId, data.num % 2 == 1));
  isBoss.SetActive(hasChest);
  boxInfo.SetActive(hasChest);
  boxInfo->onOpen = {this, &UIBFTollgate::OpenChestCallback};
  // A newly passed boss keeps its chest shut until ShowPassed reaches its end, or it would give
  // the victory away.
  if (hasChest)
    boxInfo->SetData(row->chestAwardsShowItems, isNewlyPassed ? BFChestState::NotOpen : GetTollgateChestState());
  const int rate = BloodyFight().chestAwardRate;
  chestAwardRate.SetActive(rate != 1);
  chestAwardRate = fmt::format("X{}", rate);

  for (size_t i = 0; i < activeEffect.size(); ++i) {
    // isNewlyPassed implies an old record, so it has to be tested first. A star going from 0 to 1
    // becomes active and is hidden on the next line until it pops in.
    activeEffect[i] = isNewlyPassed && old->starProgresses[i] != data.starProgresses[i];
    stars[i].SetActive(data.starProgresses[i] == 1 && !activeEffect[i]);
  }
  clear.SetActive(data.state == BFTollgateData::Passed && !isNewlyPassed);
  ImageMask.SetActive(data.state == BFTollgateData::Locked || isNewlyOpen);
  // An earlier Unveil has left the mask at alpha 0, so it is made opaque again for the next use.
  UGUITweenAlpha::Begin(*ImageMask, 0, 1);
}

void UIBFTollgate::OpenChest(const BFTollgateData& data) {
  cache = data;
  if (const auto* row = TableBloodyFightBlo::GetBloodyFightTollgateById(data.tollgateId))
    boxInfo->SetData(row->chestAwardsShowItems, GetTollgateChestState());
}

void UIBFTollgate::OpenChestCallback() { BloodyFight().CSBloodyFightGetChestAwards(cache.tollgateId); }

Routine UIBFTollgate::ShowPassed() {
  using namespace BFEffectTimeControl;
  for (size_t i = 0; i < activeEffect.size(); ++i) {
    // A change alone isn't enough, as a star that went from 1 to 0 has nothing to show.
    if (!activeEffect[i] || cache.starProgresses[i] != 1) continue;
    PopIn(stars[i]);
    co_await Seconds(ShakeAfterStar);
    BFMethod::Shake(card->node);
    co_await Seconds(StarAfterStar);
  }
  StampIn(*clear);
  co_await Seconds(ShakeAfterClear);
  BFMethod::Shake(card->node);
  co_await Seconds(AllClear);
  // OpenChest assigns its argument to cache, so it gets a copy. With the stage passed, this turns
  // the chest from shut to ready to open, unless its awards were already taken.
  OpenChest(auto(cache));
}

Routine UIBFTollgate::Unveil() {
  // The first stage has none before it whose effects could need the pause.
  if (cache.num != 1) co_await Seconds(BFEffectTimeControl::PlayMask);
  co_await UGUITweenAlpha::Begin(*ImageMask, 0.4f, 0).Ended();
  ImageMask.SetActive(false);
}

template ClassInfo& ClassInfo::Of<UIBFTreasureInfo>();
template ClassInfo& ClassInfo::Of<UIBFTollgate>();
