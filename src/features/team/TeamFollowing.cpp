#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "features/team/TeamData.h"
#include "scene/objects/GamePlayerManager.h"

static GameObj* InScene(const msg::TeamMember& member) {
  return GamePlayerManager::Instance().FindObject(member.playerId);
}

static void StopFollowing(const msg::TeamMember& member) {
  GameObj* object = InScene(member);
  if (!object) return;
  object->StopState(MoveState_Follow);
  object->followCacheAfterTransferJump = nullptr;
}

static void Follow(GameObj& follower, int64_t followedId, bool tellsServer) {
  const auto data = std::make_shared<FollowStateData>();
  data->Guid = followedId;
  data->SendServer = tellsServer;
  if (follower.InState(MoveState_TransferJumpMove)) {
    follower.followCacheAfterTransferJump = data;
  } else {
    follower.AddState(MoveState_Follow, data);
  }
}

void TeamData::HandleTeamFollow(const msg::Ref<msg::Team>& teamUpdateInfo) {
  if (!teamUpdateInfo) return HandleFollowOnDissolve(currentTeam);
  HandleFollowOnTeamMemberExit(*teamUpdateInfo);
  HandleFollowOnTeamUpdate(*teamUpdateInfo);
}

void TeamData::HandleFollowOnDissolve(const msg::Ref<msg::Team>& lastTeamInfo) {
  if (!lastTeamInfo) return;
  for (const auto& member : lastTeamInfo->members) StopFollowing(*member);
}

void TeamData::HandleFollowOnTeamMemberExit(const msg::Team& teamUpdateInfo) {
  for (const auto& member : Members()) {
    if (!Find(teamUpdateInfo.members, &msg::TeamMember::playerId, member->playerId)) StopFollowing(*member);
  }
}

void TeamData::HandleFollowOnTeamUpdate(const msg::Team& teamUpdateInfo) {
  if (teamUpdateInfo.members.empty()) return;
  const int64_t leaderId = teamUpdateInfo.members.front()->playerId;
  int64_t followedId = leaderId;
  for (const auto& member : teamUpdateInfo.members) {
    if (member->state != msg::TeamMemberState::FOLLOWING) {
      StopFollowing(*member);
    } else if (GameObj* follower = InScene(*member)) {
      Follow(*follower, std::exchange(followedId, member->playerId), leaderId == Me().playerId);
    }
  }
}
