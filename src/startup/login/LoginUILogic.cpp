#include "startup/login/LoginUILogic.h"

#include "data/settings/GameUserData.h"
#include "engine/device/Device.h"
#include "framework/log_config/GameConfig.h"
#include "framework/log_config/LanguageTool.h"
#include "network/NetworkDriver.h"
#include "protocol/account_server.h"
#include "protocol/MessageText.h"
#include "startup/stages/StageLogin.h"
#include "startup/updates/CheckVersionUILogic.h"
#include "ui/boxes/Confirm.h"

static Class<LoginUILogic> entry{"LoginUILogic"};

static std::string Word(int key) { return LanguageTool::GetTextNoUpdate(key); }

void LoginUILogic::Init(StageLogin& owner) {
  stage = &owner;
  passWord->SetHidden(true);
  checkVersion->GetOrAdd<CheckVersionUILogic>();
  RefreshVersion();
  Show({});
}

void LoginUILogic::RefreshVersion() {
  const GameConfig& config = GameConfig::Instance();
  version = fmt::format("{}({}|{})", config.AppVersion(), config.DataVersion(), config.ResVersion());
}

void LoginUILogic::Show(std::initializer_list<Node*> shown) {
  for (Node* part : {account.Get(), startGame.Get(), checkVersion.Get(), queue.Get()}) {
    part->SetActive(std::ranges::find(shown, part) != shown.end());
  }
}

CheckVersionUILogic* LoginUILogic::GetCheckVersionUILogic() const { return checkVersion->Get<CheckVersionUILogic>(); }
void LoginUILogic::ShowCheckVersionUI() { Show({checkVersion}); }
void LoginUILogic::ShowStartGameUI() { Show({startGame}); }
void LoginUILogic::OpenLoginButton() { enterGame->node.SetActive(true); }

void LoginUILogic::ShowLoginUI() {
  Show({account});
  title = Word(1039);
  error = "";
  userName = GameUserData::UserNameCache();
  passWord = GameUserData::PassWordCache();
}

void LoginUILogic::ShowLoginError(const std::string& message) { error = message.empty() ? Word(1087) : message; }

void LoginUILogic::Login() {
  if (userName->GetText().empty() || passWord->GetText().empty()) return ShowLoginError("");
  stage->ReplyGameLogin(userName->GetText(), passWord->GetText());
}

// A guest that the account server gave is used again until it is refused.
void LoginUILogic::QuickPlay() {
  const std::string name = GameUserData::QuickPlayUserNameCache(), password = GameUserData::QuickPlayPasswordCache();
  if (!name.empty() && !password.empty() && !Account().login.quickPlayCacheRejected) {
    return stage->ReplyGameLogin(name, password);
  }
  const Handle<LoginUILogic> self = *this;
  NetworkDriver::Instance().SendJsonHttp2(
      "quickPlay", MessageText::ToJson(msg::QuickPlay{.deviceId = TheDevice().id, .platform = "android"}),
      [self](const JsonReply& reply) {
        if (!self) return;
        const auto guest = reply.As<msg::QuickPlayAccount>();
        if (!reply.success) return Tip(reply.message.empty() ? "Quick Play failed, please try again." : reply.message);
        if (!guest || guest->username.empty() || (guest->password.empty() && !guest->need_password)) {
          return Tip("Quick Play response invalid.");
        }
        GameUserData::SetQuickPlayUserNameCache(guest->need_password ? "" : guest->username);
        GameUserData::SetQuickPlayPasswordCache(guest->need_password ? "" : guest->password);
        if (!guest->need_password) return self->stage->ReplyGameLogin(guest->username, guest->password);
        self->userName = guest->username;
        self->ShowLoginError(Word(1092));
      });
}

// The server where the account played last, else the recommended one, else any.
void LoginUILogic::ShowServerUI() {
  Show({startGame});
  auto& account = Account();
  const auto& login = account.login;
  if (login.allServer.empty()) return Tip(Word(1022));
  const int64_t wanted = !login.myServerInfoList.empty() ? login.myServerInfoList.front()->gid
                         : login.recommondServer >= 1    ? login.recommondServer
                                                         : login.allServer.front()->gid;
  account.ChooseServer(account.FindServer(wanted));
  RefreshCurServer();
}

void LoginUILogic::RefreshCurServer() {
  auto& login = Account().login;
  const auto& server = login.choosedServerInfo;
  if (!server) return;
  curServer = text::Format(Word(1015), server->did, server->name);
  const auto roles = Account().UsableRoles(server->gid);
  login.createPlayerflag = roles.empty();
  login.playerId = roles.empty() ? 0 : roles.front()->pid;
  role = roles.empty() ? "" : roles.front()->name;
}

void LoginUILogic::LoginGame() {
  enum State { Maintain = 2, DenyNewPlayer = 5 };
  const auto& server = Account().login.choosedServerInfo;
  if (!server) return stage->Logic().SwitchState(LoginLogicType::ServerList);
  if (server->state == Maintain) return Tip(Word(1061));
  if (server->state == DenyNewPlayer && !Account().IsOldPlayer()) return Tip(Word(1067));
  stage->ReplyGetServerList(server->gid);
  stage->ReplyEnterGame();
}

void LoginUILogic::ShowQueueUI(int ranking) {
  Show({queue});
  queueCount = fmt::to_string(ranking);
}
void LoginUILogic::CloseQueueUI() { Show({startGame}); }
