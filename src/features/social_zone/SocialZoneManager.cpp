#include "features/social_zone/SocialZoneManager.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "common/Requests.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameConfigData.h"
#include "data/settings/GameUserData.h"
#include "data/union/UnionData.h"
#include "features/social_zone/client/JsonMessage.h"
#include "features/social_zone/client/ZoneReply.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneTools.h"
#include "features/social_zone/writing/SocialZoneLookImagePage.h"
#include "framework/core/Singleton_Enjin.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;

static constexpr const char* zonePage = "SocialZonePage";

int64_t SocialZoneManager::GetCurrentPlayerId() { return Me().playerId; }

void SocialZoneManager::Init() {
  if (std::exchange(isInit, true)) return;
  SetHeader("Content-Type", "application/json;charset=UTF-8");
  On(ON_TESSALY_TAB_CHANGE, &SocialZoneManager::OnTessalyTabChange);
  On(ON_TESSALY_RECV_BLOG_GET_ONE_BLOG, &SocialZoneManager::OnRecvGetOneBlog);
  On(ON_TESSALY_RECV_BOARD_GET_ONE_MESSAGE, &SocialZoneManager::OnRecvGetOneMessage);
  On(ON_TESSALY_CLICK_PLAYER_NAME, &SocialZoneManager::OnClickPlayerName);
  On(ON_TESSALY_MINIMAL_INFO, &SocialZoneManager::OpenPlayerMenu);
  On(&SocialZoneManager::OnSocialFriendSendFlowerNotice);
}

void SocialZoneManager::Reset() {
  isInit = isLoggingIn = false;
  ++stay;
  Lasting().End();
  if (std::exchange(logined, false)) SetHeader("Authorization", "");
}

void SocialZoneManager::Update() {
  constexpr double idle = 600;
  if (logined && TheClock().Real() - lastSendTime > idle) SendPing();
}

// Without an address nobody is there to hear it.
void SocialZoneManager::SetHeader(const std::string& header, const std::string& value) const {
  if (socialServerUrl.empty()) return;
  Guarded("the social zone's address",
          [&] { NetworkDriver::Instance().SetJsonHttpHeader(header, value, socialServerUrl); });
}

void SocialZoneManager::SendJsonHttp(std::string_view path, std::string body, JsonHandler handler) {
  if (!logined && !isLoggingIn) SendLogin();  // it goes first
  lastSendTime = TheClock().Real();
  NetworkDriver::Instance().SendJsonHttp(socialServerUrl + std::string(path), std::move(body),
                                         [this, asked = stay, handler = std::move(handler)](const JsonReply& reply) {
                                           if (asked == stay) handler(reply);
                                         });
}

void SocialZoneManager::SendLogin() {
  if (logined) return;
  isLoggingIn = true;
  const auto captain = Role().GetCaptainHero();
  const auto& ownUnion = Data<UnionData>();
  const msg::CSLogin login{.platformID = Account().login.userName,
                           .userId = Me().playerId,
                           .token = GameConfigData::authCode,
                           .name = Me().playerName,
                           .level = Me().level,
                           .title = Me().playerTitleData.CurTitleName(),
                           .sex = Me().sex,
                           .headpic = captain ? captain->heroId : -1,
                           .friends = SocialZoneTools::FriendIds(),
                           .confraternity_name = ownUnion.unionName,
                           .confraternity_id = ownUnion.unionId};
  SendJsonHttp(JsonMessage::Url::USER_LOGIN, MessageText::ToJson(login), {this, &SocialZoneManager::OnLogin});
}

void SocialZoneManager::OnLogin(const JsonReply& reply) {
  isLoggingIn = false;
  if (!reply.success) return;
  std::string key = reply.AsText().value_or("");
  if (key.empty()) {
    const auto login = ZoneReply::Read<msg::Ref<msg::SCLogin>>(reply);
    if (!login) return;
    key = (*login)->loginKey;
    MapHttpPath = (*login)->amapUrl;
  }
  SetHeader("Authorization", key);
  logined = true;
}

void SocialZoneManager::OpenTessaly(int64_t userId) {
  const auto open = [](int64_t user) { PageManager::Instance().OpenPage(zonePage, user, PageLayer::UI_Normal); };
  if (!IsSocialZoneOpenning) return open(userId);
  CoroutineManager::Instance().Run([](int64_t user, auto openIt) -> Routine {
    PageManager::Instance().ClosePage(zonePage, true);
    co_await Frames(2);
    openIt(user);
  }(userId, open));
}

void SocialZoneManager::OpenPlayerMenu(const msg::Ref<msg::HeadUserInfo>& userInfo) {
  if (!userInfo || userInfo->userId == GetCurrentPlayerId()) return;
  CommonMethod::SendOtherPlayerInfoMsg(
      userInfo->gameServerID, userInfo->userId,
      {.tabType = FriendTabOpenType::MainSceneClickHero, .pageType = FriendTabPageType::black});
}

void SocialZoneManager::OpenLookImage(const std::vector<std::string>& srcUrls, int index) {
  SocialZoneLookImageParam param{.type = SocialZoneLookImageParam::LookType::Save, .index = index};
  for (const std::string& url : srcUrls) param.urls.push_back(url + "!style");
  if (!param.urls.empty()) OpenPage("SocialZoneLookImagePage", std::move(param));
}

static void AskWhetherToDelete(Callback<void()> doIt) {
  MessageBoxManager::CreateDefaultMessageBox({.title = T("Tip"),
                                              .content = T("TESSALY_DELETE_CONFIRM"),
                                              .callback = IfConfirmed(std::move(doIt)),
                                              .boxType = BoxType::TwoButtom});
}
void SocialZoneManager::DeleteBlog(int64_t blogId) {
  AskWhetherToDelete([=, this] { SendDeleteBlog(blogId); });
}
void SocialZoneManager::DeleteBoard(int64_t messageId) {
  AskWhetherToDelete([=, this] { SendBoardDeleteMessage(messageId); });
}
void SocialZoneManager::DeleteBlogReply(int64_t blogId, int64_t replyId) {
  AskWhetherToDelete([=, this] { SendBlogDeleteReply(blogId, replyId); });
}
void SocialZoneManager::DeleteBoardReply(int64_t messageId, int64_t replyId) {
  AskWhetherToDelete([=, this] { SendBoardDeleteReply(messageId, replyId); });
}

void SocialZoneManager::OnTessalyTabChange(const SocialZoneTabChangeMsg& message) {
  lastMsg = message;
  curType = message.type;
}

// One that is opened from inside another leads back to where the first came from.
void SocialZoneManager::OpenDetail(SocialZoneTabType detail, Any shown) {
  EventManager::TriggerEvent(
      ON_TESSALY_TAB_CHANGE,
      SocialZoneTabChangeMsg{detail, curType == detail ? lastMsg.oriType : curType, std::move(shown)});
}
void SocialZoneManager::OnRecvGetOneBlog(const msg::Ref<msg::Blog>& blog) {
  if (blog) OpenDetail(SocialZoneTabType::BlogDetail, blog);
}
void SocialZoneManager::OnRecvGetOneMessage(const msg::Ref<msg::BoardMessage>& message) {
  if (message) OpenDetail(SocialZoneTabType::BoardDetail, message);
}

void SocialZoneManager::OnClickPlayerName(const std::vector<std::string>& args, Node* /*clickTransform*/) {
  const auto userId = args.empty() ? std::nullopt : text::Parse<int64_t>(args[0]);
  if (userId && *userId != GetCurrentPlayerId()) SendMinimalInfo(*userId);
}

void SocialZoneManager::OnRemoveFriendSuccess(int64_t friendId) {
  if (logined) SendRemoveFriend(friendId);
}
