/*
 * Keeps what the server tells of the mysterious sea for as long as the player is logged in, so
 * that pages can read it whenever they open. Listen ties messages to three kinds of state: a
 * friend's invitation, the voyage under way and the player's crews. The voyage is set whole by
 * SCMSeaInfo, patched by smaller messages and dropped when a new one is created or the old one is
 * settled. Crews come from the server alone; UpdateFormationItem only works out a proposal to
 * send.
 */
#include "features/mysterious_sea/MysteriousSeaCommon.h"

#include "data/player/PlayerRoleData.h"
#include "features/mysterious_sea/TableMSeaBlo.h"
#include "features/team/SeaTraderPageParam.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "queries/TableFormationPosBlo.h"
#include "render/fog/FogGridManager.h"
#include "scene/Events.h"
#include "scene/NetSceneReference.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<MysteriousSeaCommon> mysteriousSeaCommonEntry;

void MysteriousSeaCommon::Listen() {
  On(&MysteriousSeaCommon::ReceiveSCMSeaInviteFriend);
  // Arms the invitation: with the second flag false, the next scene entered opens the trader's
  // page.
  On([this](const msg::SCMSeaConfirmInvite&) {
    isInvited = true;
    isInvitedAndFirstTimeOpenSeaTraderPage = false;
  });
  On(CommonEvent::On_SceneEntered, &MysteriousSeaCommon::OnTriggerSceneEntered);
  On([this](const msg::SCCreateMSea&) {
    // The old voyage goes before the new scene is asked for, so no page can show it as the current
    // one.
    voyage = nullptr;
    NetSceneReference::SendScenePreEnter();
  });
  FollowVoyage();
  On([this](const msg::SCMSeaSettle& result) {
    voyage = nullptr;
    OpenPage("SeaArea/ExploreResult", result);
  });
  On([](const msg::SCMSeaVisualGridIds& told) {
    // Without a fog manager the ids are dropped, not kept for later.
    if (auto* fog = FogGridManager::Instance()) fog->ParseIdsIntoCmdList(told.gridIds, false);
  });
  On([this](const msg::SCMSeaFormations& told) { TakeFormations(told.formations, told.fightPowers); });
  On([this](const msg::SCMSeaUpdateFormation& told) { TakeFormations(told.formations, told.fightPowers); });
}

// The server tells of a voyage once for each scene, but its page closes for a fight, or below another page.
void MysteriousSeaCommon::FollowVoyage() {
  On(&MysteriousSeaCommon::TakeVoyage);
  On([this](const msg::SCMSeaIslandInfo& told) { islandPos = told.pos; });
  On([this](const msg::SCMSeaTreasureAppear& told) {
    // Patches need a voyage to change; while there is none, they are ignored.
    if (voyage) voyage->treasureInfo = told.treasureInfo;
  });
  On([this](const msg::SCMSeaOpenTreasureMap&) {
    if (voyage) voyage->treasureInfo = nullptr;
  });
  On([this](const msg::SCMSeaTreasureChipInfo& told) {
    if (voyage) voyage->chipInfos = told.chipInfos;
  });
  On([this](const msg::SCMSeaAddTreasureChip& told) {
    if (voyage) voyage->chipInfos.insert(voyage->chipInfos.end(), told.chipInfos.begin(), told.chipInfos.end());
  });
  // Gives null without a voyage as well as for an unknown player, so the handlers below need a
  // single check.
  const auto companion = [this](int64_t id) {
    return voyage ? Find(voyage->playerInfos, &msg::MSeaPlayerInfo::playerId, id) : nullptr;
  };
  On([companion](const msg::SCMSeaUpdatePlayerInfo& told) {
    const auto player = companion(told.playerId);
    if (!player) return;
    player->level = told.level;
    player->currHp = told.curHp;
    player->heroId = told.heroId;
  });
  On([this, companion](const msg::SCMSeaNotifyLeave& told) {
    constexpr int offline = 0, left = 1, back = 2;
    const auto player = companion(told.playerId);
    if (!player) return;
    // Whoever left is taken off the list, while whoever is offline stays on it and can come back.
    // Other states change nothing.
    if (told.state == left) std::erase(voyage->playerInfos, player);
    if (told.state == offline || told.state == back) player->online = told.state == back;
  });
}

void MysteriousSeaCommon::TakeVoyage(const msg::SCMSeaInfo& told) {
  // Time left and the moment it was told belong together: TimeLeft subtracts what has passed
  // since. With 60,000 told and 5,000 gone by, 55,000 remain.
  voyage = told;
  voyageToldAt = ServerTimerTool::CurrentUTCJavaTime();
}

int64_t MysteriousSeaCommon::TimeLeft() const {
  return voyage ? std::max<int64_t>(0, voyage->leftTime) - (ServerTimerTool::CurrentUTCJavaTime() - voyageToldAt) : 0;
}

void MysteriousSeaCommon::ReceiveSCMSeaInviteFriend(const msg::SCMSeaInviteFriend& invitation) {
  // Selected before the player answers, so the friend's sea stays selected even if they decline.
  SelectedLevel = invitation.mSeaId;
  MessageBoxManager::CreateMessageBox(
      {.title = T("team_target_5"),
       .content = T("MSeaTeam_GetInvitationFromFriends", invitation.inviterName),
       .callback = [](int answer) { Tell(msg::CSMSeaConfirmInvite{.confirmState = answer}); },
       .destorySame = true,
       .boxType = BoxType::TwoButtom});
}

// They see the trader once, in the first scene that they come to. Whoever has been led elsewhere for good declines.
void MysteriousSeaCommon::OnTriggerSceneEntered() {
  constexpr const char* trader = "SeaTraderPage";
  if (!isInvited) return;
  // The exchange gives the old value: false in the first scene, which opens the trader, and true
  // from then on, which leads to the check below.
  if (!std::exchange(isInvitedAndFirstTimeOpenSeaTraderPage, true))
    return OpenPage(trader, SeaTraderPageParam{.isFromInvited = true});
  const auto& pages = PageManager::Instance();
  // A trader's page that lies in the history still counts, since the player can return to it.
  if (!pages.IsOpen(trader) && !Find(pages.History(), &PageParams::pageName, trader)) Decline();
}

void MysteriousSeaCommon::Decline() {
  // The answer 0 declines. Clearing both flags afterwards keeps later scenes from declining again.
  Tell(msg::CSMSeaConfirmInvite{.confirmState = 0});
  ClearFriendState();
}

std::string MysteriousSeaCommon::LevelName() const {
  constexpr const char* SeaLevels[] = {"MysteriouSeaLevel_Sunshine", "MysteriouSeaLevel_Storm",
                                       "MysteriouSeaLevel_Terrible", "MysteriouSeaLevel_Hell"};
  // Levels count from 1 and the array from 0, so level 2 finds the storm; a level outside 1 to 4
  // gives an empty name.
  const char* key = At(SeaLevels, SelectedLevel - 1);
  return key ? T(key) : "";
}

int MysteriousSeaCommon::LevelLimit() const {
  // An unknown sea gets the greatest int, so that its limit shuts everyone out.
  return FieldOr(TableMSeaBlo::GetTableMseaData(SelectedLevel), &TableMSea::levelLimit,
                 std::numeric_limits<int>::max());
}

int MysteriousSeaCommon::BestLevelFor(int playerLevel) {
  int best = 1;
  for (const auto* sea : tableMSeaDao) {
    // Goes by the highest id and not by table order. If seas 1 to 3 need levels 10, 20 and 30, a
    // player of level 25 gets sea 2.
    if (sea->levelLimit <= playerLevel) best = std::max(best, sea->id);
  }
  return best;
}

void MysteriousSeaCommon::TakeFormations(const std::vector<msg::Ref<msg::PlayerFormation>>& formations,
                                         const std::vector<int64_t>& powers) {
  // The two lists match by index, so they have to be replaced together.
  PlayerFormationList = formations;
  PlayerFormationFightPowerList = powers;
}

bool MysteriousSeaCommon::CheckContainsHero(int heroId) const {
  // Looks through all the crews, so a hero who serves in one isn't offered for another.
  return std::ranges::any_of(PlayerFormationList, [=](const auto& formation) {
    return bool(Find(formation->formationItems, &msg::FormationItem::heroId, heroId));
  });
}

Heroes MysteriousSeaCommon::UnGoBattleHeroes() const {
  Heroes free;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    if (!CheckContainsHero(hero->heroId)) free.push_back(hero);
  }
  return free;
}

MysteriousSeaCommon::FormationItems MysteriousSeaCommon::UpdateFormationItem(int index, int slotIndex, int formationId,
                                                                             const HeroData& hero, bool isAdd) const {
  constexpr int nowhere = -1;
  FormationItems items;
  // Works on a copy of the list: the stored crew changes only when the server sends it back. An
  // unknown crew starts out empty.
  if (const auto formation = At(PlayerFormationList, index)) items = formation->formationItems;
  const auto isTaken = [&](int place) { return bool(Find(items, &msg::FormationItem::battlePos, place)); };
  const auto places = TableFormationPosBlo::GetPosByID(formationId);
  int place = nowhere;
  if (isAdd) {
    // Takes the first free place in the table's order and ignores slotIndex: with places 1, 3 and
    // 5 and a hero on 1, the new one gets 3.
    const auto free = std::ranges::find_if_not(places, isTaken);
    if (free != places.end()) place = *free;
  } else if (const auto* chosen = At(places, slotIndex)) {
    place = *chosen;
    // Whoever stood there has to go first, or two heroes would share the place.
    std::erase_if(items, [=](const auto& item) { return item->battlePos == place; });
  }
  items.push_back(msg::FormationItem{.heroGuid = hero.heroGuid, .heroId = hero.heroId, .battlePos = place});
  return items;
}
