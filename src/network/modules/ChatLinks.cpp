#include "network/modules/ChatLinks.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "framework/events/EventManager.h"
#include "network/modules/NetModuleManager.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/integral_arena.h"
#include "protocol/player.h"
#include "queries/TableSceneBlo.h"
#include "scene/LogicBotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"

namespace {
using Parts = std::vector<std::string_view>;

const NetModule module{NetModule::Chat, [] { ChatLinks::Instance().Listen(); },
                       [] { ChatLinks::Instance().Lasting().End(); }};

void AskForEquipment(int64_t player, int server, int64_t guid) {
  Ask(msg::CSGetEquipmentInfo{.playerId = player, .serverId = server, .equipGuid = guid});
}

// "PlayerId=5#Icon=1#Name=x#Level=3"
void ShowPlayer(std::string_view param) {
  const Parts parts = text::Split(param, "#");
  if (parts.size() != 4) return;
  int64_t player = 0;
  for (const auto part : parts) {
    const Parts entry = text::Split(part, "=");
    if (entry.size() != 2 || entry[0] != "PlayerId") continue;
    player = text::ParseOr<int64_t>(entry[1], 0);
    if (player == Me().playerId) return;
  }
  NOT_BUILT("the page of another player");
  Ask(msg::CSPlayerInformation{.serverId = Me().serverId, .otherId = player});
}

// "IId=1001", or "eid=7#pId=5#sId=10" for a piece of equipment and its owner
void ShowItem(std::string_view param) {
  const std::string_view kind = param.substr(0, param.find('='));
  if (kind.size() == param.size()) return;
  if (kind == "IId") NOT_BUILT("the card of an item");
  const Parts parts = text::Split(param, "#");
  if (kind != "eid" || parts.size() != 3) return;
  const auto number = [&](size_t i) {
    return text::ParseOr<int64_t>(parts[i].substr(std::min<size_t>(4, parts[i].size())), 0);
  };
  AskForEquipment(number(1), static_cast<int>(number(2)), number(0));
}

// A place: scene, x, y, line, and who or what is there. None, and a tip, where the player cannot go now.
std::optional<std::vector<int64_t>> ReadPlace(std::string_view param, size_t size) {
  if (LogicBotManager::bottingState()) {
    MessageBoxManager::CreatePopupWordTip(T("UnableToGoInBotting"));
    return {};
  }
  const Parts parts = text::Split(param, ",");
  if (parts.size() != size) return {};
  std::vector<int64_t> place;
  for (const auto part : parts) place.push_back(static_cast<int64_t>(text::ParseOr<double>(part, 0)));
  if (size > 4) place[4] = text::ParseOr<int64_t>(parts[4], 0);
  return place;
}

void Rescue(std::string_view param) {
  const auto place = ReadPlace(param, 5);
  if (!place || place->back() == Me().playerId) return;
  if (!TableSceneBlo::GetDefaultSceneAreaOfScene(static_cast<int>(place->front()))) return;
  Tell(msg::CSConfirmInviteRescue{.beRescuedId = place->back(), .confirmState = 1});
}
}

void ChatLinks::Listen() {
  On(CommonEvent::ON_SHOP_TO_CLICK_EQUIP, &ChatLinks::OnShopClickEquipItem);
  On(CommonEvent::ON_FRIEND_TO_GAME_CHAT_LINK, &ChatLinks::OpenChatItemInfo);
  On(CommonEvent::ON_MINICHANNEL_CHAT_NON_LINK_CLICK_TO_GAME, &ChatLinks::OnClickMiniChannelChatNonLinkEvent);
  On(CommonEvent::ON_MINITEAM_CHAT_NON_LINK_CLICK_TO_GAME, &ChatLinks::OnClickMiniTeamChatNonLickEvent);
  On(&ChatLinks::ReciveSCGetEquipmentInfo);
}

void ChatLinks::OpenChatItemInfo(int linkType, const std::string& param) {
  switch (static_cast<ChatLinkType>(linkType)) {
    case ChatLinkType::PlayerName:
      return ShowPlayer(param);
    case ChatLinkType::Item:
      return ShowItem(param);
    case ChatLinkType::Rescue:
      return Rescue(param);
    case ChatLinkType::Replay:
      Ask(msg::CSLookFightProcess{.fightId = text::ParseOr<int64_t>(param, 0)});
      break;
    case ChatLinkType::Position:
      if (ReadPlace(param, 4)) NOT_BUILT("walking to a place that the chat names");
      break;
    case ChatLinkType::GameObj:
      if (ReadPlace(param, 5)) NOT_BUILT("walking to somebody that the chat names");
      break;
    default:
      break;
  }
}

void ChatLinks::OnShopClickEquipItem(int64_t guid) { AskForEquipment(Me().playerId, Me().serverId, guid); }

void ChatLinks::ReciveSCGetEquipmentInfo(const msg::SCGetEquipmentInfo& reply) {
  if (reply.equip) NOT_BUILT("the page of a piece of equipment");
}

void ChatLinks::OnClickMiniChannelChatNonLinkEvent() { NOT_BUILT("the chat's page"); }
void ChatLinks::OnClickMiniTeamChatNonLickEvent() { NOT_BUILT("the chat's page, at the team"); }
