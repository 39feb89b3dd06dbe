#include "network/modules/ChatLinks.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "battle/BattleViewManager.h"
#include "common/MiniMap.h"
#include "common/Requests.h"
#include "data/player/PlayerData.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/Events.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/integral_arena.h"
#include "protocol/player.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/LogicBotManager.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
using Parts = std::vector<std::string_view>;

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
  CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, player, {.tabType = FriendTabOpenType::MainSceneClickHero});
}

// "IId=1001", or "eid=7#pId=5#sId=10" for a piece of equipment and its owner
void ShowItem(std::string_view param) {
  const std::string_view kind = param.substr(0, param.find('='));
  if (kind.size() == param.size()) return;
  if (kind == "IId") {
    const int item = text::ParseOr(param.substr(kind.size() + 1), 0);
    OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::NormalInfoItem, .itemId = item});
  }
  const Parts parts = text::Split(param, "#");
  if (kind != "eid" || parts.size() != 3) return;
  const auto number = [&](size_t i) {
    return text::ParseOr<int64_t>(parts[i].substr(std::min<size_t>(4, parts[i].size())), 0);
  };
  AskForEquipment(number(1), static_cast<int>(number(2)), number(0));
}

// What a link says of a place in the world.
struct Place {
  int scene = 0;
  float x = 0, y = 0;  // on the scene's small map
  int line = 0;
  int64_t guid = 0;  // of who or what is there
};

// None where the player cannot go now, or the text is not a place.
std::optional<Place> ReadPlace(std::string_view param, size_t size) {
  const auto refuse = [](const char* reason) -> std::optional<Place> {
    MessageBoxManager::CreatePopupWordTip(T(reason));
    return {};
  };
  if (LogicBotManager::bottingState()) return refuse("UnableToGoInBotting");
  if (BattleViewManager::enabled()) return refuse("chat_in_battle0");
  const Parts parts = text::Split(param, ",");
  if (parts.size() != size) return {};
  const Place place{.scene = text::ParseOr(parts[0], 0),
                    .x = text::ParseOr(parts[1], 0.f),
                    .y = text::ParseOr(parts[2], 0.f),
                    .line = text::ParseOr(parts[3], 0),
                    .guid = size > 4 ? text::ParseOr<int64_t>(parts[4], 0) : 0};
  if (place.guid && place.guid == Me().playerId) return {};
  const auto* scene = TableSceneBlo::GetTableScene(place.scene);
  const bool manor = scene && scene->type == msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR;
  if (manor && PlayerSDKNeedData::Instance().role.unionId <= 0) return refuse("ChannelChat_NotInGuild");
  return place;
}

void GoToPosition(const Place& place) {
  const Vec3 position = CommonMethod::MiniMapDisplayPosToScenePos(place.scene, {place.x, place.y});
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromPoint(place.scene, place.line, position), {},
                                       AutoPathRule::WorldMapDefaultRule);
}

void GoToGameObj(const Place& place) {
  const auto* area = TableSceneBlo::GetDefaultSceneAreaOfScene(place.scene);
  if (area)
    AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromGenericGameObj(place.guid, area->id, place.line), {},
                                         AutoPathRule::WorldMapDefaultRule);
}

void Rescue(const Place& place) {
  if (!TableSceneBlo::GetDefaultSceneAreaOfScene(place.scene)) return;
  Tell(msg::CSConfirmInviteRescue{.beRescuedId = place.guid, .confirmState = 1});
}
}

void ChatLinks::Listen() {
  On(CommonEvent::ON_FRIEND_TO_GAME_CHAT_LINK, &ChatLinks::OpenChatItemInfo);
  On(CommonEvent::ON_MINICHANNEL_CHAT_NON_LINK_CLICK_TO_GAME, &ChatLinks::OnClickMiniChannelChatNonLinkEvent);
  On(CommonEvent::ON_MINITEAM_CHAT_NON_LINK_CLICK_TO_GAME, &ChatLinks::OnClickMiniTeamChatNonLickEvent);
  On(&ChatLinks::ReciveSCGetEquipmentInfo);
}

void ChatLinks::OpenChatItemInfo(int linkType, const std::string& param) {
  switch (static_cast<ChatLinkType>(linkType)) {
    case ChatLinkType::PlayerName: return ShowPlayer(param);
    case ChatLinkType::Item: return ShowItem(param);
    case ChatLinkType::Rescue:
      if (const auto place = ReadPlace(param, 5)) Rescue(*place);
      break;
    case ChatLinkType::Replay: Ask(msg::CSLookFightProcess{.fightId = text::ParseOr<int64_t>(param, 0)}); break;
    case ChatLinkType::Position:
      if (const auto place = ReadPlace(param, 4)) GoToPosition(*place);
      break;
    case ChatLinkType::GameObj:
      if (const auto place = ReadPlace(param, 5)) GoToGameObj(*place);
      break;
    default: break;
  }
}

void ChatLinks::ReciveSCGetEquipmentInfo(const msg::SCGetEquipmentInfo& reply) {
  if (reply.equip) OpenPage("EquipInfoPage", reply.equip);
}

void ChatLinks::OnClickMiniChannelChatNonLinkEvent() { OpenPage("UIChannelPage"); }
void ChatLinks::OnClickMiniTeamChatNonLickEvent() {
  OpenPage("UIChannelPage", ChannelChatPageParam{.chatType = ChatType::Chanel_Team});
}
