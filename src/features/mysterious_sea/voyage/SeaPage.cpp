/*
 * Drives the overlay of a voyage: companion cards, time left, bag, treasure map and compass.
 * SCMSeaInfo brings the full state and ReceiveSCMSeaInfo rebuilds the page from it; smaller
 * messages then alter single parts. DoOpen clears the page, subscribes, and replays the voyage
 * kept in MysteriousSeaCommon, if there is one. Companions in the same scene are pointed at from
 * OnFrame, those elsewhere by position messages. The compass and the cards share islandPosition.
 */
#include "features/mysterious_sea/voyage/SeaPage.h"

#include "base/Find.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "features/mysterious_sea/MysteriousSeaCommon.h"
#include "features/mysterious_sea/SeaClock.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/Things.h"
#include "render/fog/FogGridManager.h"
#include "scene/kinds/SceneMysteriousSea.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameShipObjManger.h"
#include "scene/PointTool.h"
#include "scene/SceneManager.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"
#include "ui/kit/Dress.h"
#include "ui/MessageBoxManager.h"

static Class<SeaLeftTimeCountDown> seaLeftTimeCountDownEntry{"SeaLeftTimeCountDown"};
static Class<TreatureMap> treatureMapEntry{"TreatureMap"};
static Class<ItemRewardTrigger> itemRewardTriggerEntry{"ItemRewardTrigger"};
static PageClass<SeaPage> seaPageEntry{"SeaArea/SeaPage", ScenePage};

void SeaLeftTimeCountDown::StartCountDown(int64_t milliseconds) {
  leftTime = std::max<int64_t>(0, milliseconds);
  startTick = ServerTimerTool::CurrentUTCJavaTime();
  timeText = SeaClock(leftTime);
}

void SeaLeftTimeCountDown::OnFrame() {
  if (leftTime < 1) return;
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // Subtracts the time since the last frame and moves startTick on. With 5000 left, startTick 1000
  // and now 1016, 4984 remain.
  leftTime = std::max<int64_t>(0, leftTime - (now - std::exchange(startTick, now)));
  timeText = SeaClock(leftTime);
}

void TreatureMap::LightMapChips(const std::vector<msg::Ref<msg::MSeaTreasureChipInfo>>& chips, bool isAll) {
  for (int piece = 0; isAll && piece < maps.Count(); ++piece) lit.insert(piece);
  for (const auto& chip : chips) {
    // chipType counts from 1, pieces from 0: type 4 lights piece 3. Types outside the map or with
    // num 0 are skipped, and lit, being a set, counts a repeated piece once.
    if (chip->num > 0 && chip->chipType >= 1 && chip->chipType <= maps.Count()) lit.insert(chip->chipType - 1);
  }
  Show();
}

void TreatureMap::Show() {
  constexpr Color unlit{1, 1, 1, 0.25f};
  for (int piece = 0; piece < maps.Count(); ++piece) maps[piece].SetColor(lit.contains(piece) ? Color::white : unlit);
  remindText = T("Map_Treasure", lit.size());
}

// Changes the texts only; the pieces are lit by LightMapChips with isAll.
void TreatureMap::GetTreature() {
  remindText.SetActive(false);
  combinedText.SetActive(true);
}

void TreatureMap::Forget() {
  lit.clear();
  remindText.SetActive(true);
  combinedText.SetActive(false);
  Show();
}

void ItemRewardTrigger::ShowReward(std::vector<msg::Ref<msg::ItemBase>> items) {
  if (items.empty()) return;
  node.SetActive(true);
  // Otherwise the former routine would go on changing the icon and hide the node in the middle of
  // the new rewards.
  showing.Stop();
  showing = Run(ShowAll(std::move(items)));
}

// Takes the items by value, for the routine outlives the call. Three items take 4.5 seconds.
Routine ItemRewardTrigger::ShowAll(std::vector<msg::Ref<msg::ItemBase>> items) {
  for (const auto& item : items) {
    icon = *item;
    itemName = CommonMethod::GetCommonName(item->id, item->type);
    co_await Seconds(1.5f);
  }
  node.SetActive(false);
}

void SeaPage::Sample() {
  const auto companion = [](const msg::PlayerDisplayInformation& player, int64_t id, int hp) {
    return msg::MSeaPlayerInfo{.playerId = id,
                               .level = player.level,
                               .nickName = player.nickName,
                               .heroId = player.modelId,
                               .currHp = hp,
                               .online = 1};
  };
  // 580'000 milliseconds are 9 minutes 40 seconds. Chips 1 and 4 light pieces 0 and 3, and without
  // treasureInfo the map stays incomplete.
  Data<MysteriousSeaCommon>().TakeVoyage(
      {.leftTime = 580'000,
       .playerInfos = {companion(sample::Other(4), Me().playerId, 100),
                       companion(sample::Other(5), sample::Other(5).playerId, 60),
                       companion(sample::Other(6), sample::Other(6).playerId, 90)},
       .playerItemInfo = msg::MSeaPlayerItemInfo{.items = sample::Rewards(2, 4)},
       .chipInfos = {msg::MSeaTreasureChipInfo{1, 1}, msg::MSeaTreasureChipInfo{4, 2}}});
}

void SeaPage::DoOpen() {
  QXPage::DoOpen();
  itemRewardTrigger.SetActive(false);
  fightCD.SetActive(false);
  treasureCompass.TreasureInfo = nullptr;
  treatureMap->Forget();
  // An id of -1 frees a card, since CardOf counts ids of 0 and below as free.
  for (const auto& card : seaTeamInfoData) card->Take(-1);
  for (const auto& place : miniBag) place->node.SetActive(false);

  On(&SeaPage::ReceiveSCMSeaInfo);
  On(&SeaPage::ReceiveSCMSeaPosUpdateInfo);
  const auto goAshore = [this](const msg::Ref<msg::FPoint3>& island) {
    // A position that fails the check leaves the former one in place.
    islandPosition = PointTool::Checked(island).value_or(islandPosition);
    treasureCompass.CurrentIslandPos = islandPosition;
  };
  On([goAshore](const msg::SCMSeaIslandInfo& told) { goAshore(told.pos); });
  On([this](const msg::SCMSeaUpdatePlayerInfo& told) {
    if (auto* card = CardOf(told.playerId, false)) card->UpdateMemberInfo(told);
  });
  On([this](const msg::SCMSeaNotifyLeave& told) {
    constexpr int left = 1;
    auto* card = CardOf(told.playerId, false);
    if (!card) return;
    if (told.state == left) {
      // Hidden, but it keeps its id: CardOf stops at the first free card, so freeing one in the
      // middle would cut off those behind it.
      card->node.SetActive(false);
    } else {
      card->SetMemberOnlineState(told.state);
    }
  });
  On([this](const msg::SCMSeaTreasureAppear& told) { ReceiveTreasure(told.treasureInfo); });
  const auto light = [this](const auto& chips) {
    // A known treasure means a complete map, so all pieces light.
    treatureMap->LightMapChips(chips, bool(treasureCompass.TreasureInfo));
  };
  On([light](const msg::SCMSeaTreasureChipInfo& told) { light(told.chipInfos); });
  On([light](const msg::SCMSeaAddTreasureChip& told) { light(told.chipInfos); });
  On([this](const msg::SCMSeaOpenTreasureMap& told) {
    treasureCompass.EndCompass();
    itemRewardTrigger->ShowReward(told.items);
  });
  On(CommonEvent::ON_CountdownBegin, &SeaPage::OnCountdownBegin);
  On(CommonEvent::ON_CountdownEnd, &SeaPage::OnCountdownEnd);

  const auto& sea = Data<MysteriousSeaCommon>();
  goAshore(sea.islandPos);
  if (!sea.voyage) return;
  ReceiveSCMSeaInfo(*sea.voyage);
  // Must follow ReceiveSCMSeaInfo, which starts the clock with the leftTime of the stored message,
  // however old that is.
  countDownTime->StartCountDown(sea.TimeLeft());
}

void SeaPage::ReceiveSCMSeaInfo(const msg::SCMSeaInfo& told) {
  if (auto* sea = dynamic_cast<SceneMysteriousSea*>(SceneManager::Instance().currentScene.get())) {
    sea->SeaWidth = told.seaWidth;
    sea->SeaLength = told.seaLength;
  }
  countDownTime->StartCountDown(told.leftTime);
  for (const auto& player : told.playerInfos) {
    if (auto* card = CardOf(player->playerId, true)) card->SetMemberInfo(*player);
  }
  miniBag.Show(told.playerItemInfo ? told.playerItemInfo->items : std::vector<msg::Ref<msg::ItemBase>>(),
               [](CommonIcon& place, const auto& item) { place.SetMain(*item); });
  treasureCompass.EndCompass();
  // Comes before ReceiveTreasure, as it would undo the text GetTreature sets, and before
  // LightMapChips, as it empties lit.
  treatureMap->Forget();
  if (told.treasureInfo) ReceiveTreasure(told.treasureInfo);
  treatureMap->LightMapChips(told.chipInfos, bool(told.treasureInfo));
  if (auto* fog = FogGridManager::Instance()) fog->ParseIdsIntoCmdList(told.gridIds, true);
}

void SeaPage::ReceiveTreasure(const msg::Ref<msg::MSeaTreasureInfo>& treasure) {
  if (!treasure) return;
  treatureMap->GetTreature();
  treasureCompass.TreasureInfo = treasure;
  treasureCompass.CurrentIslandPos = islandPosition;
  treasureCompass.StartCompass();
}

// Cards fill from the front. With ids 7, 9 and -1, 9 finds the second card; 12 takes the third if
// takesFree, else gets null. Null also comes for ids of 0 and below, and for a new id when the
// cards are full.
SeaTeamMemberInfo* SeaPage::CardOf(int64_t playerId, bool takesFree) {
  if (playerId <= 0) return nullptr;
  for (const auto& card : seaTeamInfoData) {
    if (card->PlayerID() == playerId) return card;
    if (card->PlayerID() > 0) continue;
    if (takesFree) card->Take(playerId);
    return takesFree ? card.Get() : nullptr;
  }
  return nullptr;
}

// Of one who is elsewhere. On an island the needle starts from where that lies.
void SeaPage::ReceiveSCMSeaPosUpdateInfo(const msg::SCMSeaPosUpdateInfo& told) {
  const auto place = PointTool::Checked(told.curPos);
  const Player* explorer = Explorer();
  // Checks place and explorer first, so that a message of no use takes no card.
  auto* card = place && explorer ? CardOf(told.playerId, true) : nullptr;
  if (card) card->SetCompassDirection(*place - (IfInSea() ? explorer->Position() : islandPosition));
}

void SeaPage::UpdateTeamMemberPositionInSameScene() {
  const Player* explorer = Explorer();
  if (!explorer) return;
  for (const auto& card : seaTeamInfoData) {
    const int64_t id = card->PlayerID();
    if (id <= 0 || id == Me().playerId) continue;
    // At sea the crew are looked up as ships, elsewhere as players. The card of one not found here
    // keeps its last direction.
    const Player* other = IfInSea() ? static_cast<Player*>(GameShipObjManger::Instance().FindObject(id))
                                    : GamePlayerManager::Instance().FindObject(id);
    if (other) card->SetCompassDirection(other->Position() - explorer->Position());
  }
}

void SeaPage::OnFrame() {
  // logicFrame, built with 0.1, paces the directions; the compass is updated on each frame.
  logicFrame.MoveNext({{this, &SeaPage::UpdateTeamMemberPositionInSameScene}});
  treasureCompass.UpdateCompass();
}

void SeaPage::OnCountdownBegin(const CountdownArgs& args) {
  constexpr int milliseconds = 3000;
  if (args.type != msg::CountDownType::MSEA_FIGHT) return;
  fightCD.SetActive(true);
  fightCD->SetInfoText(Fight_Monster);
  // The length is fixed at 3000 milliseconds; of args only the type is used.
  fightCD->ResetFightTipCD({}, milliseconds);
}

// Also without a fight, or its last second would stay.
void SeaPage::OnCountdownEnd(const CountdownArgs& args, CountdownEndType) {
  if (args.type == msg::CountDownType::MSEA_FIGHT) fightCD.SetActive(false);
}

// There is no way back from it.
void SeaPage::OnExitClick() {
  MessageBoxManager::CreateMessageBox({.title = dress::Caption("客户端->零时退出弹窗"),
                                       .content = dress::Caption("点击确定还是取消都退出"),
                                       .callback = [](int) { Tell(msg::CSMSeaSettle{}); },
                                       .destorySame = true});
}

// The header declares these extern, so they must be instantiated here or their users fail to link.
template ClassInfo& ClassInfo::Of<SeaLeftTimeCountDown>();
template ClassInfo& ClassInfo::Of<TreatureMap>();
template ClassInfo& ClassInfo::Of<ItemRewardTrigger>();
