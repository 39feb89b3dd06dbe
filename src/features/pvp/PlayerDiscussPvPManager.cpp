#include "features/pvp/PlayerDiscussPvPManager.h"

#include "base/Clock.h"
#include "battle/FightType.h"
#include "common/SettleWorld.h"
#include "data/common/ChatMarkup.h"
#include "data/settings/GameSettingData.h"
#include "features/guide/GuideManagerBase.h"
#include "features/pvp/PlayerDiscussPvpRequestAction.h"
#include "features/team/TeamTools.h"
#include "framework/actions/ActionQueueManager.h"
#include "protocol/battle.h"
#include "startup/GameMain.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"

using ActionQueueId::ACTION_QUEUE_DISCUSS_FIGHT_REQUEST;

static const LoginDataEntry<PlayerDiscussPvPManager> playerDiscussPvPManagerEntry;

static ActionQueueManager& Queues() { return ActionQueueManager::Instance(); }

void PlayerDiscussPvPManager::Listen() {
  On(&PlayerDiscussPvPManager::OnSCDiscussFightRequest);
  On([](const msg::SCDiscussFightResponse& answer) {
    if (answer.isAgree < 1) Tip(T("player_discuss_refuse_tip", ChatMarkup::OfName(answer.name)));
  });
  On([](const msg::SCDiscussFightStart&) {
    Queues().ClearQueue(ACTION_QUEUE_DISCUSS_FIGHT_REQUEST, true);  // before the battle takes the boxes away
    GameMain::ToBattle(FightType::DiscussFight);
  });
}

void PlayerDiscussPvPManager::CSDiscussFightRequest(int64_t playerId) {
  if (TeamTools::PlayerIsInTeam() || TeamTools::PlayerIsFollowingOrBacking()) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("TeamCantPK");
  }
  const double now = TheClock().Real();
  if (lastRequestTime && now - *lastRequestTime <= PLAYER_DISCUSS_REQUEST_COOL_DOWN) {
    return Tip(T("player_discuss_request_warning_tip"));
  }
  Tell(msg::CSDiscussFightRequest{.playerId = playerId});
  lastRequestTime = now;
  Tip(T("player_discuss_request"));
}

void PlayerDiscussPvPManager::CSDiscussFightResponse(bool isAgree, int64_t playerId) {
  Tell(msg::CSDiscussFightResponse{.isAgree = isAgree, .playerId = playerId});
}

static bool IsAskedAlready(int64_t playerId) {
  for (int i = 0; i < Queues().GetActionCount(ACTION_QUEUE_DISCUSS_FIGHT_REQUEST); ++i) {
    const auto action = std::dynamic_pointer_cast<PlayerDiscussPvpRequestAction>(
        Queues().GetAction(ACTION_QUEUE_DISCUSS_FIGHT_REQUEST, i));
    if (action && action->GetPlayerId() == playerId) return true;
  }
  return false;
}

void PlayerDiscussPvPManager::OnSCDiscussFightRequest(const msg::SCDiscussFightRequest& request) {
  if (!GameSettings().receiveDiscussRequest) return CSDiscussFightResponse(false, request.playerId);
  if (IsScreenTaken() || GuideManagerBase::Running() || IsAskedAlready(request.playerId)) return;
  const auto question = std::make_shared<PlayerDiscussPvpRequestAction>(
      request.playerId, ChatMarkup::OfName(request.name), PLAYER_DISCUSS_REQUEST_COOL_DOWN);
  Queues().EnqueueAction(question, ACTION_QUEUE_DISCUSS_FIGHT_REQUEST);
}
