#pragma once
#include "framework/events/GameEvent.h"
#include "protocol/Ref.h"

struct Node;
struct TargetTabData;
enum class AutoMatchFlag;
namespace msg {
struct PlayerDisplayInformation;
struct TeamMember;
}

namespace CommonEvent {
inline constexpr GameEvent<> ON_CREATE_TEAM{13001};
inline constexpr GameEvent<> ON_UPDATE_TARGET_TEAM_LIST{13002};
inline constexpr GameEvent<int, int, int> ON_UPDATE_MATCH_NUM{13003};
inline constexpr GameEvent<int, AutoMatchFlag> ON_UPDATE_AUTO_MATCH{13004};
inline constexpr GameEvent<> ON_UPDATE_AUTO_MATCH_UI{13005};
inline constexpr GameEvent<> ON_UPDATE_TEAM_INFO{13006};
inline constexpr GameEvent<int64_t, std::string, int64_t> ON_INVITEED_BY_TEAM{13007};
inline constexpr GameEvent<int64_t, msg::Ref<msg::TeamMember>> ON_SCTEAMMEMBER_INVITEOTHER{13008};
inline constexpr GameEvent<int> ON_SCINVITETEAM_MEMBER{13009};
inline constexpr GameEvent<> ON_SCSUMMON_FOLLOWING{13010};
inline constexpr GameEvent<int, msg::Ref<msg::TeamMember>> ON_SCFOLLOWING_TEAM{13011};
inline constexpr GameEvent<std::vector<msg::Ref<msg::PlayerDisplayInformation>>> ON_SCCHECKNEARPLAYERS{13012};
inline constexpr GameEvent<int> ON_APPLY_TEAM_LEADER_RE{13013};
inline constexpr GameEvent<int, msg::Ref<msg::TeamMember>> ON_SCMEMBER_APPLY_LEADER{13014};
inline constexpr GameEvent<int, std::vector<msg::Ref<msg::TeamMember>>> ON_SCREPLY_TEAMLEADER_TO_APPLYER{13015};
inline constexpr GameEvent<int, msg::Ref<msg::TeamMember>> ON_SCREPLY_TEAMLEADER_TOALL{13016};
inline constexpr GameEvent<> ON_TEAM_TARGET_CHANGET{13017};
inline constexpr GameEvent<std::shared_ptr<TargetTabData>> ON_TARGET_SELECT{13018};
inline constexpr GameEvent<int> ON_TEAM_Null{13020};
inline constexpr GameEvent<bool> ON_TEAM_STATE_CHANGE{13022};
inline constexpr GameEvent<> ON_JOIN_TEAM{13029};
inline constexpr GameEvent<> ON_TEAM_LEADER_CHANGE{13030};
inline constexpr GameEvent<> ON_UPDATE_APPLYLIST{13031};
inline constexpr GameEvent<Node*> ON_TARGET_TRANS{13032};
inline constexpr GameEvent<std::vector<msg::Ref<msg::TeamMember>>> ON_REQUEST_TASK_SUCCOR_ROBOT{13033};
inline constexpr GameEvent<msg::Ref<msg::TeamMember>> On_REMOVE_SUCCOR_ROBOT{13036};
inline constexpr GameEvent<> ON_DOMINATESEA_FORMATION_UPDATE{500201};
inline constexpr GameEvent<> ON_DOMINATESEA_LEVELINFO_UPDATE{500203};
}
