/*
 * Plays the team notice whenever it is enabled, and hides it again at once if the player is in no
 * team.
 */
#include "features/chat/strips/RedPointChatMsg.h"

#include "engine/templates/Class.h"
#include "features/team/TeamData.h"

static Class<RedPointChatMsg> redPointChatMsgEntry{"RedPointChatMsg", {{"OnPlayEnd", &RedPointChatMsg::OnPlayEnd}}};

void RedPointChatMsg::OnEnable() {
  const auto& team = Data<TeamData>().CurrentTeam();
  if (!team || team->teamId == 0) return OnPlayEnd();
  pageTween->PlayForward();
}

template ClassInfo& ClassInfo::Of<RedPointChatMsg>();
